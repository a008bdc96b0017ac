#include "bingo/engine/displays/Banners.h"
#include "core/EffectManager.h"
#include "core/Events.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Palette.h"
#include "engine/Random.h"

const Fields<StarBurst>& FieldsOf(StarBurst*)
{
    static const Fields<StarBurst> fields =
        Fields<StarBurst>()
            .Add("star", &StarBurst::m_StarTemplate)
            .Add("count", &StarBurst::m_StarAmount)
            .Add("left", &StarBurst::left)
            .Add("right", &StarBurst::right)
            .Add("bottom", &StarBurst::bottom)
            .Add("top", &StarBurst::top)
            .Add("speed", &StarBurst::speed);
    return fields;
}

void StarBurst::Play(Component& owner) const
{
    Random& random = owner.app().random;
    for (int i = 0; i < m_StarAmount; ++i) {
        Object* star = m_StarTemplate.Create(&owner.object());
        auto* image = star ? star->GetBelow<Image>() : nullptr;
        if (!image) return;
        auto& group = star->GetOrAdd<CanvasGroup>();
        group.SetAlpha(0);
        star->SetScale(0.1f);
        star->SetLocalPosition({random.Between(left, right), random.Between(bottom, top)});
        constexpr const char* colors[] = {"sky", "go", "stop", "paper", "gold"};
        image->SetColor(*Palette::Now().Find(colors[random.Below(5)]));
        Sequence flare(owner);
        flare.Append(FadeTo(group, 1, speed))
            .Join(ScaleTo(*star, 0.5f, speed))
            .Append(FadeTo(group, 0, speed))
            .Join(ScaleTo(*star, 0.1f, speed));
        flare.SetLoops(flares).SetDelay(random.Between(0.f, latest));
    }
}

void BingoEffectController::Register(ComponentTypes& types)
{
    types.Add<BingoEffectController>("BingoEffectController")
        .Field("body", &BingoEffectController::m_MainEffectBody)
        .Field("stars", &BingoEffectController::m_Stars)
        .Field("blinks", &BingoEffectController::m_Blinks)
        .Field("stays", &BingoEffectController::m_Stays);
}

void BingoEffectController::Start()
{
    m_Stars.Play(*this);
    if (!m_MainEffectBody) return Destroy();
    auto& group = m_MainEffectBody->GetOrAdd<CanvasGroup>();
    group.SetAlpha(0);
    Sequence banner(*this);
    banner.Append(MoveYTo(*m_MainEffectBody, 300, 0.8f))
        .Join(FadeTo(group, 1, 0.5f).SetEase(Ease::Linear))
        .AppendInterval(1)
        .Append(FadeTo(group, 0, 0.2f).SetLoops(2 * m_Blinks, Loop::BackAndForth))
        .AppendInterval(m_Stays)
        .Append(FadeTo(group, 0, 0.3f).SetEase(Ease::Linear))
        .Join(MoveYTo(*m_MainEffectBody, 490, 0.3f))
        .AppendCall([this] { object().Destroy(); });
}

void HEffectController::Register(ComponentTypes& types)
{
    types.Add<HEffectController>("HEffectController")
        .Field("body", &HEffectController::m_H)
        .Field("stars", &HEffectController::m_Stars)
        .Field("seconds", &HEffectController::destroyTime);
}

void HEffectController::Start()
{
    if (!m_H) return object().Destroy();
    auto& group = m_H->GetOrAdd<CanvasGroup>();
    group.SetAlpha(0);
    FadeTo(group, 1, 0.5f).SetEase(Ease::Linear).SetOwner(*this).OnComplete([this] { m_Stars.Play(*this); });
    Invoke("finish", destroyTime, [this] { finish(); });
}

void HEffectController::finish()
{
    FadeTo(m_H->GetOrAdd<CanvasGroup>(), 0, 0.5f).SetEase(Ease::Linear).SetOwner(*this).OnComplete([this] { object().Destroy(); });
}

void BonusEnterEffectController::Register(ComponentTypes& types)
{
    types.Add<BonusEnterEffectController>("BonusEnterEffectController")
        .Field("block", &BonusEnterEffectController::Block)
        .Field("text", &BonusEnterEffectController::Text)
        .Field("scale", &BonusEnterEffectController::ScaleMultiplier)
        .Field("seconds", &BonusEnterEffectController::Duration);
}

void BonusEnterEffectController::OnEnable()
{
    if (Block) Block->SetActive(true);
    if (Text) Text->SetActive(false);
    StartRoutine(ShowText());
}

Routine BonusEnterEffectController::ShowText()
{
    while (EffectManager::Instance().IsEffectActive("Effect_funnyface")) co_await NextFrame();
    if (!Text) co_return;
    Text->SetActive(true);
    m_Tween = ScaleTo(*Text, ScaleMultiplier, Duration).SetLoops(-1, Loop::BackAndForth);
}

void BonusEnterEffectController::OnDisable()
{
    m_Tween.Kill();
    if (Block) Block->SetActive(false);
    if (!Text) return;
    Text->SetScale(1);
    Text->SetActive(false);
}

void FunnyFaceController::Start() { Events::Instance().AddListener(*this, &FunnyFaceController::onRoundOver); }

void FunnyFaceController::OnEnable()
{
    Vec2 full = object().Scale();
    object().SetScale(full * 0.6f);
    ScaleTo(object(), full, 0.5f).SetEase(Ease::OutBack);
}
