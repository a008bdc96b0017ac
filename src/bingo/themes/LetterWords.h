#pragma once
#include "bingo/themes/LetterCards.h"
#include "engine/Tween.h"
#include "gameshell/Presses.h"
#include <functional>

class Text;

// Shows the letters of a word that is collected, in different colours: those that the player has, the next one, and the others.
class LetterWord : public Component {
public:
    void Start() override;

    std::vector<Ref<Text>> m_Letters; // in their order
    Color m_Collected, m_Next, m_ToCome;

protected:
    virtual void ShowLetter(int letter) = 0; // this letter was just won
    virtual void ShowWord() = 0;             // it was the last one
    virtual void OnNext(int) {}
    virtual void OnSpin() {}
    void ShowCollected(int letter); // gives it the colour of collected letters

private:
    void onNext(const events::GPPachinkoLetterToCollectChanged& e);
    void onCollected(const events::GPPachinkoLetterCollected& e);
    void onSpin(const events::UISpinClicked&) { OnSpin(); }
};

// A large copy of the new letter jumps out of the word and back. After the last letter the win takes the place of the word.
class Rozivedi3Word final : public LetterWord {
public:
    static void Register(ComponentTypes& types);
    float animationBounceDuration = 1, animationBounceTargetScale = 3;
    int animationBounces = 3;
    Ref<Object> animationBounceTargetPosition; // the copy jumps to this place
    Ref<Text> animationLetter;                 // the copy; hidden until it jumps
    Ref<Text> winNumber;                       // the win of the word; hidden until the word is complete
    TemplateRef m_Coins;                       // over the screen when the word is complete

protected:
    void ShowLetter(int letter) override;
    void ShowWord() override;
    void OnNext(int) override { ShowWin(false); }
    void OnSpin() override { Finish(); }

private:
    void Bounce(Component& from, const std::string& text, bool word);
    void Finish(); // ends the jump
    void ShowWin(bool show);
    Tween m_Bounce;
    bool m_Jumping = false, m_IsWord = false; // isWord: the whole word jumps, not a letter
};

// The new letter flies in from its card and walks from place to place until it stands in the word. The complete word is celebrated.
class ZovuzAzazWords final : public LetterWord {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Text>> animationLetters; // the places along the way, hidden until a letter comes
    Ref<Text> m_Flying;                      // the letter that flies; it starts where it lies
    Ref<Object> letterFlyDestination;
    Ref<Object> m_Show;    // celebrates the word; has an Animator with the state "Show"
    Ref<Object> m_Promise; // lies on the places while no letter walks there

protected:
    void ShowLetter(int letter) override // once, if several cards win it
    {
        if (!m_Walking) m_Walking = StartRoutine(showLetterOneByOne(letter));
    }
    void ShowWord() override;

private:
    Routine showLetterOneByOne(int letterToAnimate);
    RoutineHandle m_Walking;
};
