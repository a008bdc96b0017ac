#include "bingo/engine/BingoBall.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BingoBallsManager.h"
#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/PlayEvents.h"

const Fields<BallColorRange>& FieldsOf(BallColorRange*)
{
    static const Fields<BallColorRange> fields =
        Fields<BallColorRange>()
            .Required("from", &BallColorRange::from)
            .Required("to", &BallColorRange::to)
            .Add("text", &BallColorRange::textColor)
            .Add("color", &BallColorRange::spriteColor)
            .Add("face", &BallColorRange::newSprite)
            .Add("letter", &BallColorRange::letter);
    return fields;
}

const Fields<BallColors>& FieldsOf(BallColors*)
{
    static const Fields<BallColors> fields = Fields<BallColors>().Add("ball", &BallColors::ranges);
    return fields;
}

std::optional<Color> BallColors::Of(int number) const
{
    std::optional<Color> color;
    for (const BallColorRange& range : ranges)
        if (number >= range.from && number <= range.to) color = range.spriteColor;
    return color;
}

// If two ranges contain the number, the later one counts.
void DrawNumber(const BallColors* colors, int number, Image* face, std::span<const Ref<Text>> texts)
{
    std::string written = std::to_string(number);
    auto write = [&](const std::string& text) {
        for (auto& label : texts)
            if (label) label->SetText(text);
    };
    write(written);
    if (!colors) return;
    for (const BallColorRange& range : colors->ranges) {
        if (number < range.from || number > range.to) continue;
        write(range.letter.empty() ? written : "<size=60%>" + range.letter + "<br><size=100%>" + written);
        for (auto& label : texts)
            if (label) label->SetColor(range.textColor);
        if (face && range.newSprite) face->SetSprite(range.newSprite);
        else if (face && range.spriteColor) face->SetColor(*range.spriteColor);
    }
}

const Fields<BallFlight>& FieldsOf(BallFlight*)
{
    static const Fields<BallFlight> fields =
        Fields<BallFlight>()
            .Add("seconds", &BallFlight::seconds)
            .Add("extraSeconds", &BallFlight::extraSeconds)
            .Add("ease", &BallFlight::ease)
            .Add("anySpeed", &BallFlight::anySpeed)
            .Add("extraAnySpeed", &BallFlight::extraAnySpeed)
            .Add("spin", &BallFlight::spin)
            .Add("extraSpin", &BallFlight::extraSpin)
            .Add("soundAt", &BallFlight::soundAt)
            .Add("forceSound", &BallFlight::forceSound)
            .Add("hidesSiblings", &BallFlight::hidesSiblings)
            .Add("grows", &BallFlight::grows)
            .Add("extraSize", &BallFlight::extraSize)
            .Add("speedUp", &BallFlight::speedUp)
            .Add("extraSoundAt", &BallFlight::extraSoundAt)
            .Add("quietWhenStopped", &BallFlight::quietWhenStopped);
    return fields;
}

void BingoBall::Register(ComponentTypes& types)
{
    types.Add<BingoBall>("BingoBall")
        .Field("flight", &BingoBall::m_Flight)
        .Field("colors", &BingoBall::m_SpriteNumbers)
        .Field("numbers", &BingoBall::m_TextNumberReference)
        .Field("face", &BingoBall::m_ImageNumberBackgroundReference)
        .Field("body", &BingoBall::m_ImageBackgroundReference)
        .Field("magic", &BingoBall::m_MagicIcon)
        .Field("chosen", &BingoBall::m_MagicMarkIcon)
        .Field("cross", &BingoBall::cross)
        .Field("startEffect", &BingoBall::spawnEffect)
        .Field("sound", &BingoBall::m_NormalACKey)
        .Field("extraSound", &BingoBall::m_ExtraBallACKey)
        .Field("freeSound", &BingoBall::m_FreeExtraBallACKey);
}

void BingoBall::setNumber(int number, bool extra, bool isFreeBall)
{
    m_BallNumber = number;
    isExtra = extra;
    isFree = isFreeBall;
    m_Flourish = nullptr;
    for (auto& icon : {m_MagicIcon, m_MagicMarkIcon})
        if (icon) icon->SetActive(false);
    setVisible(true);
    DrawNumber(m_SpriteNumbers.get(), number, m_ImageNumberBackgroundReference.Get(), m_TextNumberReference);
}

void BingoBall::BelongTo(BingoBallsManager& manager) { m_Manager = manager; }

void BingoBall::setVisible(bool visible)
{
    if (m_ImageBackgroundReference) m_ImageBackgroundReference->SetActive(visible);
}

void BingoBall::SetMissed(bool missed)
{
    isMissed = missed;
    if (cross) cross->SetActive(missed);
}

void BingoBall::ShowMagicIcon()
{
    if (m_MagicIcon) m_MagicIcon->SetActive(true);
}

void BingoBall::ShowMagicMarkIcon()
{
    if (m_MagicIcon) m_MagicIcon->SetActive(false);
    if (m_MagicMarkIcon) m_MagicMarkIcon->SetActive(true);
}

template<class E> void BingoBall::Tell() { Events::Instance().Raise(E(Ref<BingoBall>(this))); }

void BingoBall::PlaySound(BallFlight::SoundAt now)
{
    if (isMissed || now != (isExtra ? m_Flight.extraSoundAt.value_or(m_Flight.soundAt) : m_Flight.soundAt)) return;
    const std::string& key = !isExtra ? m_NormalACKey : isFree && !m_FreeExtraBallACKey.empty() ? m_FreeExtraBallACKey : m_ExtraBallACKey;
    if (Clip sound = MachineSounds::Find(key).clip) object().GetOrAdd<VOSource>().PlayVO(sound, {.force = m_Flight.forceSound});
}

void BingoBall::ShowSiblings(bool show)
{
    Object* parent = object().Parent();
    if (!m_Flight.hidesSiblings || !parent) return;
    for (Object* sibling : parent->Children())
        if (sibling != &object()) sibling->SetActive(show);
}

void BingoBall::move(std::vector<Vec2> path, float speed, bool isLast, bool announced)
{
    isLastBall = isLast;
    m_AnnouncesItself = announced;
    m_Announced = m_Landed = false;
    m_BallTween.Kill();
    m_BallSpin.Kill();
    if (m_Flight.quietWhenStopped) object().GetOrAdd<VOSource>().Mute(false);
    object().SetRotation(0);
    float size = isExtra ? m_Flight.extraSize : 1;
    object().SetScale(size);
    if (path.empty()) {
        PlaySound(BallFlight::SoundAt::Points);
        onStart();
        return onComplete();
    }
    object().SetWorldPosition(path.front());
    float seconds = isExtra ? m_Flight.extraSeconds : m_Flight.seconds;
    if (!(isExtra ? m_Flight.extraAnySpeed : m_Flight.anySpeed)) seconds /= std::max(0.01f, speed);
    m_BallTween = Fly(std::move(path), seconds).SetOwner(*this).OnComplete([this] { onComplete(); });
    m_BallTween.OnPoint([this](int) { PlaySound(BallFlight::SoundAt::Points); });
    float spin = isExtra ? m_Flight.extraSpin : m_Flight.spin;
    if (spin != 0) m_BallSpin = RotateTo(object(), spin, seconds).SetEase(Ease::OutQuad);
    if (m_Flight.grows != 1 && !isMissed) {
        object().SetScale(m_Flight.grows);
        ScaleTo(object(), size, seconds * 0.6f);
    }
    onStart();
}

Tween BingoBall::Fly(std::vector<Vec2> path, float seconds)
{
    return PathWorldTo(object(), std::move(path), seconds, PathKind::Straight).SetEase(m_Flight.ease);
}

void BingoBall::onStart()
{
    PlaySound(BallFlight::SoundAt::Start);
    ShowSiblings(false);
    if (spawnEffect) spawnEffect.Create(&object());
    if (!isMissed && m_AnnouncesItself && !(m_Flourish && m_Flourish->marksAfter)) Announce();
}

void BingoBall::Announce()
{
    if (std::exchange(m_Announced, true)) return;
    Ref<BingoBall> alive = this;
    Tell<events::GPBallMoveEvent>();
    if (alive && m_Landed) Arrive();
}

void BingoBall::onComplete()
{
    PlaySound(BallFlight::SoundAt::Landing);
    if (isMissed || std::exchange(m_Landed, true)) return;
    bool marksLater = m_Flourish && m_Flourish->marksAfter && m_AnnouncesItself;
    if (m_Flourish) PlayEffectAnimation();
    if (marksLater) return;
    if (m_Announced) Arrive();
    else if (m_Manager) m_Manager->Landed(*this);
}

void BingoBall::PlayEffectAnimation()
{
    const BallFlourish& flourish = *std::exchange(m_Flourish, nullptr);
    if (flourish.effect) flourish.effect.Create(&object());
    MachineSounds::Say(*this, flourish.startSound);
    Invoke("Flourish", flourish.seconds, [this, end = flourish.stopSound, marks = flourish.marksAfter && m_AnnouncesItself] {
        MachineSounds::Say(*this, end);
        if (marks) Announce();
    });
}

void BingoBall::Arrive()
{
    Ref<BingoBall> alive = this;
    Tell<events::GPBallArrivedEvent>();
    if (isExtra && alive) Tell<events::GPEBArrivedEvent>();
    if (!alive || !isLastBall) return;
    if (m_Manager && m_Manager->Guides()) m_Manager->FlyToCards();
    else Tell<events::GPLastBallArrivedEvent>();
}

void BingoBall::Stop()
{
    if (m_Flight.quietWhenStopped) object().GetOrAdd<VOSource>().Mute(!isLastBall);
    m_BallSpin.Complete();
    m_BallTween.Complete();
}

void BingoBall::SpeedUp()
{
    if (m_Flight.speedUp <= 0) return Stop();
    m_BallSpin.SetTimeScale(m_Flight.speedUp);
    m_BallTween.SetTimeScale(m_Flight.speedUp);
}

void LastBingoBall::Start()
{
    Events::Instance().AddListener(*this, &LastBingoBall::onBallMove);
    Events::Instance().AddListener(*this, &LastBingoBall::onLastBall);
    Hide();
}

void LastBingoBall::Hide()
{
    if (auto* ball = object().Get<BingoBall>()) ball->setVisible(false);
}

void LastBingoBall::onBallMove(const events::GPBallMoveEvent& e)
{
    BingoBall* moving = e.bingoBall.Get();
    if (auto* ball = object().Get<BingoBall>(); ball && moving) ball->setNumber(moving->Number(), false, false);
}
