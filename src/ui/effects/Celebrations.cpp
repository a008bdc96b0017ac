#include "ui/effects/Celebrations.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Palette.h"
#include "engine/Random.h"
#include <array>

namespace {
// Those that a LetterRow made.
std::vector<Ref<Object>> LettersOf(const Ref<Object>& word)
{
    std::vector<Ref<Object>> letters;
    if (word)
        for (Object* letter : word->Children()) letters.push_back(letter);
    return letters;
}
}

void LetterCelebration::SlideLetters(float seconds)
{
    if (m_LettersParent) m_LettersParent->SetActive(true);
    if (m_Letters.empty()) m_Letters = LettersOf(m_LettersParent);
    for (auto& letter : m_Letters)
        if (letter) MoveLocalTo(*letter, {letter->LocalPosition().x - 100, 0}, seconds);
}

void PerimeterEffectController::Register(ComponentTypes& types)
{
    types.Add<PerimeterEffectController>("PerimeterEffectController")
        .Field("letters", &PerimeterEffectController::m_Letters)
        .Field("word", &PerimeterEffectController::m_LettersParent)
        .Field("cubes", &PerimeterEffectController::m_Cubes)
        .Field("frame", &PerimeterEffectController::m_PerimeterParent);
}

Routine PerimeterEffectController::Play()
{
    if (m_Cubes) m_Cubes->SetActive(true);
    co_await Seconds(2);
    SlideLetters(2);
    co_await Seconds(2);
    if (m_PerimeterParent)
        for (Object* side : m_PerimeterParent->Children()) {
            side->SetActive(true);
            StartRoutine(Reveal(side));
            co_await Seconds(0.2f);
        }
    object().Destroy(1);
}

Routine PerimeterEffectController::Reveal(Ref<Object> side)
{
    for (Object* piece : side->Children()) {
        piece->SetActive(true);
        co_await Seconds(0.1f);
    }
}

void EstrelaEffectController::Register(ComponentTypes& types)
{
    types.Add<EstrelaEffectController>("EstrelaEffectController")
        .Field("letters", &EstrelaEffectController::m_Letters)
        .Field("word", &EstrelaEffectController::m_LettersParent)
        .Field("stars", &EstrelaEffectController::m_Stars)
        .Field("whiteStars", &EstrelaEffectController::m_WhiteStars);
}

Routine EstrelaEffectController::Play()
{
    if (m_Stars) m_Stars->SetActive(true);
    co_await Seconds(2);
    SlideLetters(1);
    co_await Seconds(1);
    if (m_WhiteStars) m_WhiteStars->SetActive(true);
    co_await Seconds(1.3f);
    object().Destroy();
}

void DoubleLineEffectController::Register(ComponentTypes& types)
{
    types.Add<DoubleLineEffectController>("DoubleLineEffectController")
        .Field("letters", &DoubleLineEffectController::m_Letters)
        .Field("word", &DoubleLineEffectController::m_LettersParent)
        .Field("star", &DoubleLineEffectController::m_Star)
        .Field("stars", &DoubleLineEffectController::m_StarAmount)
        .Field("area", &DoubleLineEffectController::m_Boarder)
        .Field("speed", &DoubleLineEffectController::speed)
        .Field("delay", &DoubleLineEffectController::delay)
        .Field("scaleTime", &DoubleLineEffectController::scaletime)
        .Field("fadeTime", &DoubleLineEffectController::fadetime)
        .Field("seconds", &DoubleLineEffectController::destroyTime);
}

void DoubleLineEffectController::Start()
{
    for (int i = 0; i < m_StarAmount; ++i) AddStar();
    if (m_Letters.empty()) m_Letters = LettersOf(m_LettersParent);
    for (std::size_t i = 0; i < m_Letters.size(); ++i)
        if (m_Letters[i]) LightUp(*m_Letters[i], delay * float(i));
    object().Destroy(destroyTime);
}

void DoubleLineEffectController::AddStar()
{
    Object* star = m_Star.Create(&object());
    if (!star || m_Boarder.size() < 4) return;
    static constexpr std::array colors = {"sky", "go", "stop", "paper", "gold"};
    Random& random = app().random;
    star->MoveFirst();
    star->SetScale(0.1f);
    star->SetLocalPosition({random.Between(m_Boarder[0], m_Boarder[1]), random.Between(m_Boarder[2], m_Boarder[3])});
    if (auto* image = star->GetBelow<Image>(Inactive::Include)) image->SetColor(Palette::Now().Find(random.Pick(colors)).value_or(Color{}));
    auto& group = star->GetOrAdd<CanvasGroup>();
    group.SetAlpha(0);
    Sequence(*this)
        .Append(FadeTo(group, 1, speed))
        .Join(ScaleTo(*star, 1, speed))
        .Append(FadeTo(group, 0, speed))
        .Join(ScaleTo(*star, 0.1f, speed))
        .SetLoops(3)
        .SetDelay(random.Between(0.0f, 1.5f));
}

void DoubleLineEffectController::LightUp(Object& letter, float after)
{
    Ref<CanvasGroup> group = letter.GetOrAdd<CanvasGroup>();
    Sequence(*this)
        .AppendCall([group] {
        if (group) group->SetAlpha(0.2f);
    })
        .Append(ScaleTo(letter, 1, scaletime))
        .Append(FadeTo(*group, 1, fadetime).SetEase(Ease::OutExpo))
        .SetDelay(after);
}
