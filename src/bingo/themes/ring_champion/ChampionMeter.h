#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/bingo/SpendMeter.h"

class BingoMachine;

// Shows how much was spent at the present bet. It fills with each draw and drains while the player rests. While it is green the
// champion may come.
class ChampionMeter final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Image> m_SterySliderImage;
    Ref<Text> m_SterySliderText; // 33.33%
    Ref<Object> m_Ripe;          // shown while the champion may come
    float m_SterySpeed = 0.8f;   // seconds in which it moves to a new value
    Color m_RedColor = Color::Hex(0xDF3127), m_GreenColor = Color::Hex(0x3BDF27);

private:
    template<class E> void onDraw(const E& e);
    void onLogin(const events::ServerLoginEvent& e);
    void onBetChange(const events::GBBetChangeEvent&) { InitSteryUI(); }
    void ReadLevels(const Value& levels);
    void Rest();    // a second later it begins to drain
    void TimeOut(); // another second is over
    void InitSteryUI();
    void Show(double spent, double max);
    BingoMachine& Machine() const;

    bingo::SpendMeter m_MisterChampionData;
    Tween stery;
};
