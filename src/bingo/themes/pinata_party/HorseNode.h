#pragma once
#include "bingo/engine/BonusSpinEvent.h"
#include "bingo/engine/PatternGames.h"
#include "bingo/themes/pinata_party/ZazizaDevidPowerSlider.h"
#include "engine/Sprite.h"
#include "gameserver/LineEvents.h"

class Animator;
class RollingAmount;

// The paper donkey: a tap stops the bar and hits as hard as it says. Sweets fly out, each with what it is worth, until it breaks. Nobody
// knows before what it holds: the server tells it hit by hit.
//
//   swings -> hit, the server is asked -> sweets fall -> swings again, or lies in pieces
class HorseNode final : public PatternGame {
public:
    static void Register(ComponentTypes& types);
    std::optional<double> Take(const Value& reply) override;
    void Play() override;
    void Hit();

    void Awake() override;

    Ref<ZazizaDevidPowerSlider> m_PowerSlider;
    Ref<Animator> m_Animator; // "HorseIdle", "HorseHit", "HorseDrop"
    Ref<Animator> m_Bat;      // "Swing"
    Ref<Object> m_Hint;       // shown while it can be hit
    Ref<Object> m_Sweets;     // they fly out of its middle
    TemplateRef m_Candy;      // with an image, and "Score"
    std::vector<Sprite> m_CandySprites;
    Ref<RollingAmount> m_Sum;               // so far
    Ref<Object> m_End;                      // shown in the end, with...
    Ref<RollingAmount> m_Total, m_RoundWin; // ...all that it has brought, and the round with it
    float m_Stays = 5;                      // seconds

private:
    void onHit(const events::BonusSpinDataEvent& e);
    void onError(const events::ServerInternalError&);
    void Wait(bool waits);
    Routine AfterGetResponse(std::vector<double> scores, bool over);
    void GenerateCandy(double score, int place, int places);

    std::vector<Ref<Object>> m_Candys;
    double m_Won = 0;
    bool m_Interactable = false, m_Asked = false; // the server, for a hit
};
