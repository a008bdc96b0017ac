#pragma once
#include "bingo/themes/LetterCards.h"
#include "engine/Tween.h"
#include "gameshell/Presses.h"
#include <functional>

class Text;

// A word whose letters are collected: those that the player has, the next one, those to come.
class LetterWord : public Component {
public:
    void Start() override;

    std::vector<Ref<Text>> m_Letters; // in their order
    Color m_Collected, m_Next, m_ToCome;

protected:
    virtual void ShowLetter(int letter) = 0; // it has just been collected
    virtual void ShowWord() = 0;             // that was the last one
    virtual void OnNext(int) {}
    virtual void OnSpin() {}
    void Have(int letter);

private:
    void onNext(const events::GPPachinkoLetterToCollectChanged& e);
    void onCollected(const events::GPPachinkoLetterCollected& e);
    void onSpin(const events::UISpinClicked&) { OnSpin(); }
};

// A large copy of what was collected jumps out of the word and back; after the last letter the word's win stands in its place.
class Rozivedi3Word final : public LetterWord {
public:
    static void Register(ComponentTypes& types);
    float animationBounceDuration = 1, animationBounceTargetScale = 3;
    int animationBounces = 3;
    Ref<Object> animationBounceTargetPosition; // where it jumps to
    Ref<Text> animationLetter, winNumber;      // the copy; both are hidden until then
    TemplateRef m_Coins;                       // over the screen, for the whole word

protected:
    void ShowLetter(int letter) override;
    void ShowWord() override;
    void OnNext(int) override { ShowWin(false); }
    void OnSpin() override { Finish(); }

private:
    void Bounce(Component& from, const std::string& text, bool word);
    void Finish(); // whatever jumps
    void ShowWin(bool show);
    Tween m_Bounce;
    bool m_Jumping = false, m_Whole = false;
};

// The letter flies in from its card and walks along its places until it stands in the word. The whole word has a title and lights.
class ZovuzAzazWords final : public LetterWord {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Text>> animationLetters; // the places, hidden until a letter walks by
    Ref<Text> m_Flying;                      // the letter that flies; where it lies is where it starts
    Ref<Object> letterFlyDestination;
    Ref<Object> m_Show;    // title and lights: an Animator with the state "Show"
    Ref<Object> m_Promise; // stands in the places while nobody walks there

protected:
    void ShowLetter(int letter) override { StartRoutine(showLetterOneByOne(letter)); }
    void ShowWord() override;

private:
    Routine showLetterOneByOne(int letterToAnimate);
};
