#include "ui/effects/CoinsEffect.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include <numbers>

const Fields<FlightStyle>& FieldsOf(FlightStyle*)
{
    static const Fields<FlightStyle> fields =
        Fields<FlightStyle>()
            .Add("allAtOnce", &FlightStyle::allAtOnce)
            .Add("fades", &FlightStyle::fades)
            .Add("shrinks", &FlightStyle::shrinks)
            .Add("looksAhead", &FlightStyle::looksAhead)
            .Add("pulses", &FlightStyle::pulses)
            .Add("scale", &FlightStyle::scale)
            .Add("late", &FlightStyle::late)
            .Add("jitter", &FlightStyle::jitter)
            .Add("bow", &FlightStyle::bow)
            .Add("ease", &FlightStyle::ease);
    return fields;
}

namespace {
Vec2 Middle(const Object& object) { return object.ToWorld(object.LocalRect().Center()); }
}

void CoinsEffect::Register(ComponentTypes& types)
{
    types.Add<CoinsEffect>("CoinsEffect")
        .Field("startTag", &CoinsEffect::m_StartObjectLabel)
        .Field("startAtStart", &CoinsEffect::m_StartAtStartObject)
        .Field("ignorePathList", &CoinsEffect::m_IgnorePathList)
        .Field("pathList", &CoinsEffect::m_PathList)
        .Field("coin", &CoinsEffect::m_Coin)
        .Field("sprites", &CoinsEffect::m_ChipSprites)
        .Field("amount", &CoinsEffect::m_Amount)
        .Field("findLabel", &CoinsEffect::m_FindCoinLabel)
        .Field("labelTag", &CoinsEffect::k_CoinBalanceTag)
        .Field("seconds", &CoinsEffect::m_AnimTime)
        .Field("step", &CoinsEffect::m_AnimInsertJumpTime)
        .Field("style", &CoinsEffect::m_Style)
        .Field("landing", &CoinsEffect::m_Landing)
        .Field("sound", &CoinsEffect::m_FlyingCoinsSound)
        .Field("tells", &CoinsEffect::m_Tells)
        .Field("onFirstCoinArrive", &CoinsEffect::onFirstCoinArrive)
        .Field("playAtOnce", &CoinsEffect::m_PlayAtOnce)
        .Call("Play", &CoinsEffect::Play);
}

void CoinsEffect::Init(Vec2 start, Vec2 end, float animationTime)
{
    m_StartPos = start;
    m_EndPos = end;
    m_AnimTime = animationTime;
    m_AnimInsertJumpTime = animationTime / float(std::max(m_Amount, 1));
}

void CoinsEffect::Play()
{
    m_MusicSource = object().GetOrAdd<VOSource>();
    m_MusicSource->PlayVO(m_FlyingCoinsSound, {.force = true, .delay = 0.3f});
    MakePath();
    StartRoutine(Animate());
}

void CoinsEffect::MakePath()
{
    m_Path.clear();
    auto add = [&](Object* place) {
        if (place) m_Path.push_back(Middle(*place));
    };
    Scene& scene = object().scene();
    if (m_StartPos) m_Path.push_back(*m_StartPos);
    if (!m_StartObjectLabel.empty()) add(scene.FindTag(m_StartObjectLabel));
    if (!m_IgnorePathList)
        for (const auto& place : m_PathList) add(place.Get());
    if (Object* label = m_FindCoinLabel ? scene.FindTag(k_CoinBalanceTag) : nullptr) {
        add(label);
        m_Label = label;
    }
    if (m_EndPos) m_Path.push_back(*m_EndPos);
    if (float aside = m_Style.jitter; aside > 0 && m_Path.size() > 2)
        m_Path[m_Path.size() / 2] += {app().random.Between(-aside, aside), app().random.Between(-aside, aside)};
}

// In another view the coins would miss the balance.
void CoinsEffect::Update()
{
    if (m_Label && (!*m_Label || !(*m_Label)->Active())) object().Destroy();
}

Routine CoinsEffect::Animate()
{
    for (int i = 0; i < m_Amount; ++i) {
        Object* coin = MakeCoin(i);
        if (!coin) break;
        if (i == m_Amount - 1) {
            StartRoutine(FlyLastCoin(coin, i));
            co_return;
        }
        Fly(*coin, i).OnComplete([this, i, coin = Ref<Object>(coin)] {
            Land(i);
            if (i == 0) {
                onFirstCoinArrive.Tell(*this);
                OnFirstCoinComplete();
            }
            if (coin) coin->Destroy();
        });
        if (!m_Style.allAtOnce) co_await NextFrame();
    }
    object().Destroy(); // nothing flies
}

// Makes a coin at the first place of the way, or else at the tagged object. It always stays part of the effect, as the tagged
// object may belong to a popup that closes meanwhile.
Object* CoinsEffect::MakeCoin(int index)
{
    Object* place = !m_PathList.empty() ? m_PathList[0].Get() : nullptr;
    Object* coin = m_Coin.Create(place ? place : &object());
    if (!coin) return nullptr;
    coin->SetActive(false);
    Random& random = app().random;
    if (place) coin->SetWorldPosition(place->WorldPosition());
    else if (!m_Path.empty()) coin->SetWorldPosition(m_Path[0]);
    coin->SetRotation(coin->Rotation() + random.Between(0.0f, 361.0f));

    float scale = random.Between(m_Style.scale.x, m_Style.scale.y), alpha = random.Between(0.8f, 1.0f);
    if (int tail = index - (m_Amount - 6); m_Style.fades && tail > 0) alpha = 0.6f - 0.1f * float(tail);
    if (int tail = index - (m_Amount - 3); m_Style.shrinks && tail > 0) scale = 1 - 0.1f * float(tail);
    coin->SetScale(scale);
    coin->GetOrAdd<CanvasGroup>().SetAlpha(alpha);
    if (auto* image = coin->GetBelow<Image>(Inactive::Include); image && !m_ChipSprites.empty())
        image->SetSprite(m_ChipSprites[std::size_t(index) % m_ChipSprites.size()]);
    if (m_StartAtStartObject && !m_Path.empty()) coin->SetWorldPosition(m_Path[0]);
    return coin;
}

Tween CoinsEffect::Fly(Object& coin, int index)
{
    Random& random = app().random;
    std::vector<Vec2> way = m_Path;
    if (way.empty()) way.push_back(coin.WorldPosition());
    if (m_Style.bow != Vec2{}) {
        Vec2 from = way.size() > 1 ? way[way.size() - 2] : coin.WorldPosition(), along = way.back() - from;
        Vec2 bend = from + along * 0.4f + Vec2{-along.y, along.x} * random.Between(m_Style.bow.x, m_Style.bow.y),
             edge = coin.scene().Canvas() * 0.46f;
        way.insert(way.end() - 1, {std::clamp(bend.x, -edge.x, edge.x), std::clamp(bend.y, -edge.y, edge.y)}); // never out of sight
    }
    Ref<Object> flying = coin;
    Vec2 end = way.back();
    Tween flight =
        PathWorldTo(coin, std::move(way), m_AnimTime)
            .SetOwner(*this)
            .SetEase(m_Style.ease)
            .SetDelay(m_AnimInsertJumpTime * float(index) * random.Between(m_Style.late.x, m_Style.late.y))
            .OnStart([this, flying] {
        flying->SetActive(true);
        if (m_Style.pulses) ScaleTo(*flying, 1, m_AnimTime / 2).SetLoops(2, Loop::BackAndForth);
    });
    if (m_Style.looksAhead)
        flight.OnUpdate([flying, end] {
            Vec2 ahead = end - flying->WorldPosition();
            if (ahead.Length() > 1) flying->SetRotation(std::atan2(ahead.y, ahead.x) * 180 / std::numbers::pi_v<float>);
        });
    return flight;
}

Routine CoinsEffect::FlyLastCoin(Ref<Object> coin, int index)
{
    m_FinalTween = Fly(*coin, index).OnComplete([this, coin, index] {
        Land(index);
        coin->Destroy();
    });
    co_await Finished(m_FinalTween);
    object().Destroy();
}

// The landing stays when the effect has gone.
void CoinsEffect::Land(int index)
{
    if (!m_Landing || m_Path.empty()) return;
    Object* landing = m_Landing.Create(object().Parent());
    if (!landing) return;
    landing->SetWorldPosition(m_Path.back());
    if (auto* sound = landing->GetBelow<SoundSource>()) sound->SetPitch(1 + 0.5f * float(index) / float(m_Amount));
    Object* label = m_FindCoinLabel ? object().scene().FindTag(k_CoinBalanceTag) : nullptr;
    if (label && !app().tweens.IsTweening(*label)) PunchScale(*label, {0.25f, 0.25f}, 0.25f, 4);
}

void CoinsEffect::OnFirstCoinComplete()
{
    auto raise = [](const GameEvent& event) { Events::Instance().Raise(event); };
    for (Arrival each : m_Tells) switch (each) {
        case Arrival::CoinsOnPopupCloseAnimationStarted: raise(events::CoinsOnPopupCloseAnimationStarted()); break;
        case Arrival::CoinsOnHourlyAnimationStarted: raise(events::CoinsOnHourlyAnimationStarted()); break;
        case Arrival::CoinOnLevelUpAnimation: raise(events::CoinOnLevelUpAnimation()); break;
        case Arrival::WelComeCoinPopupCloseEvent: raise(events::WelComeCoinPopupCloseEvent()); break;
        case Arrival::Daily25CoinPopupCloseEvent: raise(events::Daily25CoinPopupCloseEvent()); break;
        case Arrival::UIPurchaseCoinsCollect: raise(events::UIPurchaseCoinsCollect()); break;
        case Arrival::ServerUserUpdateEvent: raise(events::ServerUserUpdateEvent()); break;
        }
}

void FlyIcon::Register(ComponentTypes& types)
{
    types.Add<FlyIcon>("FlyIcon")
        .Field("tag", &FlyIcon::m_TagName)
        .Field("icon", &FlyIcon::m_Icon)
        .Field("playAtOnce", &FlyIcon::m_PlayAtOnce)
        .Call("Fly", &FlyIcon::Fly);
}

// Without an object of this tag it fades at its place.
void FlyIcon::Fly()
{
    if (!m_Icon) m_Icon = object().Get<Image>();
    if (!m_Icon) return object().Destroy();
    Object& icon = m_Icon->object();
    Object* place = object().scene().FindTag(m_TagName);
    Sequence flight(*this);
    flight.Append(MoveWorldTo(icon, place ? Middle(*place) : icon.WorldPosition(), 0.7f))
        .Join(ScaleTo(icon, 0.5f, 0.7f))
        .Append(FadeTo(*m_Icon, 0, 0.3f));
    flight.OnComplete([this] { object().Destroy(); });
}

void WinCoins::Register(ComponentTypes& types) { types.Add<WinCoins>("WinCoins").Field("effect", &WinCoins::m_Effect); }

void WinCoins::Start() { Events::Instance().AddListener(*this, &WinCoins::onRoundOver); }

void WinCoins::onRoundOver(const events::ServerRoundOverResponseEvent& event)
{
    if (event.totalWin >= 1 && object().Active()) FlyRewards(m_Effect, object(), EffectManager::eEffectLayer::NormalEffect);
}

CoinsEffect* FlyRewards(const std::string& effect, const Object& from, EffectManager::eEffectLayer layer)
{
    Object* added = EffectManager::Instance().Add(effect, layer);
    auto* flight = added ? added->Get<CoinsEffect>() : nullptr;
    if (flight && !flight->m_PathList.empty()) flight->m_PathList[0]->SetWorldPosition(Middle(from));
    else if (flight) flight->m_StartPos = Middle(from);
    return flight;
}
