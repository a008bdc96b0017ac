#pragma once
#include "engine/Component.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include <vector>

// A celebrating word: its letters come in, lights and stars play around them, and it goes by itself.

class LetterCelebration : public Component {
public:
    Ref<Object> m_LettersParent;
    std::vector<Ref<Object>> m_Letters; // all children of the parent unless given
    void Start() override { StartRoutine(Play()); }

protected:
    virtual Routine Play() = 0;
    void SlideLetters(float seconds);
};

// Lights up a frame around the word, piece by piece.
class PerimeterEffectController final : public LetterCelebration {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_Cubes, m_PerimeterParent; // its children are the frame's sides, and their children the pieces

private:
    Routine Play() override;
    Routine Reveal(Ref<Object> side);
};

class EstrelaEffectController final : public LetterCelebration {
public:
    static void Register(ComponentTypes& types);
    Ref<Object> m_Stars, m_WhiteStars;

private:
    Routine Play() override;
};

// Coloured stars twinkle behind letters that light up one after another.
class DoubleLineEffectController final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Star;
    int m_StarAmount = 20;
    std::vector<float> m_Boarder{-500, 500, -200, 200}; // where stars appear: least x, greatest x, least y, greatest y
    float speed = 0.5f, delay = 0.2f, scaletime = 0.5f, fadetime = 0.3f, destroyTime = 5;
    Ref<Object> m_LettersParent;
    std::vector<Ref<Object>> m_Letters; // all children of the parent unless given

    void Start() override;

private:
    void AddStar();
    void LightUp(Object& letter, float after);
};
