#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include "gameserver/RoundOverEvent.h"

// Coloured stars that flare up around a banner.
struct StarBurst {
    TemplateRef m_StarTemplate;
    int m_StarAmount = 20, flares = 5;
    float left = -600, right = 600, bottom = -200, top = 200; // the area in which they appear
    float speed = 0.5f;                                       // seconds in which a star grows; it fades as quickly
    float latest = 2;                                         // seconds until the last one appears
    void Play(Component& owner) const;
};
const Fields<StarBurst>& FieldsOf(StarBurst*);

// "Bingo!" rises over the game with stars around it, blinks and leaves.
class BingoEffectController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_MainEffectBody;
    StarBurst m_Stars;
    int m_Blinks = 5;
    float m_Stays = 4; // seconds after it has blinked
};

// A banner that appears, gets stars around it, and goes after a while.
class HEffectController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    Ref<Object> m_H;
    StarBurst m_Stars{.flares = 3, .latest = 1.5f};
    float destroyTime = 5;
private:
    void finish();
};

// Announces a bonus game with a text that grows and shrinks. While the funny face is shown, it waits.
class BonusEnterEffectController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void OnDisable() override;
    Ref<Object> Block, Text;
    float ScaleMultiplier = 2, Duration = 1;
private:
    Routine ShowText();
    Tween m_Tween;
};

// A face that pops up, and goes at the end of the round.
class FunnyFaceController final : public Component {
public:
    void Start() override;
    void OnEnable() override;
private:
    void onRoundOver(const events::ServerRoundOverResponseEvent&) { Destroy(); }
};
