#pragma once
#include "bingo/engine/BonusSpinEvent.h"
#include "bingo/engine/PatternGames.h"
#include "bingo/themes/pinata_party/ZazizaDevidPowerSlider.h"
#include "engine/Sprite.h"
#include "gameserver/LineEvents.h"

class Animator;

// The paper donkey. A tap stops the bar, which says how strong the hit is. Sweets fly out, each with its worth, until the donkey breaks.
// The server tells hit by hit what falls out.
//
//   the bar swings -> a tap asks the server -> sweets fall -> the bar swings again, or the donkey is broken
class HorseNode final : public PatternGame {
public:
    static void Register(ComponentTypes& types);
    std::optional<double> Take(const Value& reply) override;
    void Play() override;
    void Hit();

    void Awake() override;

    Ref<ZazizaDevidPowerSlider> m_PowerSlider;
    Ref<Animator> m_Animator; // has the states "HorseIdle", "HorseHit" and "HorseDrop"
    Ref<Animator> m_Bat;      // "Swing"
    Ref<Object> m_Hint;       // shown while the donkey can be hit
    Ref<Object> m_Sweets;     // sweets fly out of the middle of this object
    TemplateRef m_Candy;      // with an image, and "Score"
    std::vector<Sprite> m_CandySprites;
    Ref<RollingAmount> m_Sum; // what was won so far
    float m_Stays = 5;        // seconds that the end is shown

private:
    void onHit(const events::BonusSpinDataEvent& e);
    void onError(const events::ServerInternalError&);
    void Wait(bool waits);
    Routine AfterGetResponse(std::vector<double> scores, bool over);
    void GenerateCandy(double score, int place, int places);

    std::vector<Ref<Object>> m_Candys;
    double m_Won = 0;
    bool m_Interactable = false; // the player can hit
    bool m_Asked = false;        // the server has yet to answer a hit
};
