#include "bingo/themes/LetterWords.h"
#include "bingo/engine/BingoBoard.h"
#include "core/EffectManager.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void LetterWord::Start()
{
    Events::Instance().AddListener(*this, &LetterWord::onNext);
    Events::Instance().AddListener(*this, &LetterWord::onCollected);
    Events::Instance().AddListener(*this, &LetterWord::onSpin);
}

void LetterWord::ShowCollected(int letter)
{
    if (auto& text = m_Letters[std::size_t(letter)]) {
        text->SetColor(m_Collected);
        PunchScale(text->object(), {0.4f, 0.4f}, 0.4f, 3);
    }
}

void LetterWord::onNext(const events::GPPachinkoLetterToCollectChanged& e)
{
    int next = e.letter;
    for (int i = 0; i < int(m_Letters.size()); ++i)
        if (auto& text = m_Letters[std::size_t(i)]) text->SetColor(i < next ? m_Collected : i == next ? m_Next : m_ToCome);
    OnNext(next);
}

void LetterWord::onCollected(const events::GPPachinkoLetterCollected& e)
{
    int letter = e.letter, count = int(m_Letters.size());
    if (letter < 0 || letter >= count) return;
    if (letter + 1 < count) return ShowLetter(letter);
    ShowCollected(letter);
    ShowWord();
}

// Jumping

void Rozivedi3Word::Register(ComponentTypes& types)
{
    types.Add<Rozivedi3Word>("Rozivedi3Word")
        .Field("letters", &Rozivedi3Word::m_Letters)
        .Field("collected", &Rozivedi3Word::m_Collected)
        .Field("next", &Rozivedi3Word::m_Next)
        .Field("toCome", &Rozivedi3Word::m_ToCome)
        .Field("copy", &Rozivedi3Word::animationLetter)
        .Field("jumpsTo", &Rozivedi3Word::animationBounceTargetPosition)
        .Field("size", &Rozivedi3Word::animationBounceTargetScale)
        .Field("seconds", &Rozivedi3Word::animationBounceDuration)
        .Field("times", &Rozivedi3Word::animationBounces)
        .Field("win", &Rozivedi3Word::winNumber)
        .Field("coins", &Rozivedi3Word::m_Coins);
}

void Rozivedi3Word::Bounce(Component& from, const std::string& text, bool word)
{
    Finish();
    if (!animationLetter || !animationBounceTargetPosition) return;
    Object& copy = animationLetter->object();
    animationLetter->SetText(text);
    copy.SetActive(true);
    copy.SetScale(1);
    Vec2 home = from.object().WorldPosition();
    copy.SetWorldPosition(home);
    m_Jumping = true;
    m_IsWord = word;
    float half = animationBounceDuration / 2;
    Sequence bounce(*this);
    bounce.Append(MoveWorldTo(copy, animationBounceTargetPosition->WorldPosition(), half))
        .Join(ScaleTo(copy, animationBounceTargetScale, half))
        .Append(MoveWorldTo(copy, home, half))
        .Join(ScaleTo(copy, 1, half));
    m_Bounce = bounce.SetLoops(animationBounces).OnComplete([this] { Finish(); });
}

void Rozivedi3Word::ShowLetter(int letter)
{
    Text& text = *m_Letters[std::size_t(letter)];
    Bounce(text, text.GetText(), false);
}

void Rozivedi3Word::ShowWord()
{
    std::string word;
    for (auto& letter : m_Letters) word += letter->GetText();
    Bounce(*this, word, true);
}

void Rozivedi3Word::Finish()
{
    if (!std::exchange(m_Jumping, false)) return;
    m_Bounce.Kill();
    animationLetter->object().SetActive(false);
    if (!m_IsWord) return;
    EffectManager::Instance().Add(m_Coins, EffectManager::eEffectLayer::NormalEffect);
    ShowWin(true);
}

void Rozivedi3Word::ShowWin(bool show)
{
    if (!winNumber || winNumber->object().ActiveSelf() == show) return;
    for (auto& letter : m_Letters) letter->object().SetActive(!show);
    winNumber->object().SetActive(show);
    auto* cards = dynamic_cast<LetterCards*>(BingoBoard::Of(*this).Cards());
    winNumber->SetText(show && cards ? Utils::FormatBalance(cards->WordPrize()) : "");
}

// Walking

void ZovuzAzazWords::Register(ComponentTypes& types)
{
    types.Add<ZovuzAzazWords>("ZovuzAzazWords")
        .Field("letters", &ZovuzAzazWords::m_Letters)
        .Field("collected", &ZovuzAzazWords::m_Collected)
        .Field("next", &ZovuzAzazWords::m_Next)
        .Field("toCome", &ZovuzAzazWords::m_ToCome)
        .Field("places", &ZovuzAzazWords::animationLetters)
        .Field("flying", &ZovuzAzazWords::m_Flying)
        .Field("fliesTo", &ZovuzAzazWords::letterFlyDestination)
        .Field("show", &ZovuzAzazWords::m_Show)
        .Field("promise", &ZovuzAzazWords::m_Promise);
}

Routine ZovuzAzazWords::showLetterOneByOne(int letterToAnimate)
{
    std::string letter = m_Letters[std::size_t(letterToAnimate)]->GetText();
    if (m_Promise) m_Promise->SetActive(false);
    if (m_Flying && letterFlyDestination) {
        Object& flying = m_Flying->object();
        Vec2 start = flying.LocalPosition();
        m_Flying->SetText(letter);
        flying.SetActive(true);
        flying.SetScale(2.4f);
        ScaleTo(flying, 1, 1);
        co_await Finished(MoveWorldTo(flying, letterFlyDestination->WorldPosition(), 1));
        flying.SetActive(false);
        flying.SetLocalPosition(start);
    }
    for (int place = int(animationLetters.size()) - 1; place >= letterToAnimate; --place) {
        auto& shown = animationLetters[std::size_t(place)];
        shown->SetText(letter);
        shown->object().SetActive(true);
        co_await Seconds(0.3f);
        shown->object().SetActive(false);
    }
    if (m_Promise) m_Promise->SetActive(true);
    ShowCollected(letterToAnimate);
}

void ZovuzAzazWords::ShowWord()
{
    MachineSounds::Say(*this, "win_all_letters");
    if (m_Show) m_Show->SetActive(true);
    if (auto* animator = m_Show ? m_Show->Get<Animator>() : nullptr) animator->Play("Show");
}
