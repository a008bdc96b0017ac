#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"

// Cards whose wins can be multiplied: all cards in gold rounds, and one card by the lucky factor.
class ZAVCardManager final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    void Shine(bool gold);
    void Applaud(bool gold); // the round is over: cards with a win get applause

    TemplateRef m_Applause, m_GoldApplause;

protected:
    void OnRound(const events::ServerSpinEvent& e) override;
};

class ZAVBingoCard final : public BasicBingoCard {
public:
    static void Register(ComponentTypes& types);
    void Shine(bool gold);
    void ShowFactor(int factor); // 1: none

    Ref<Object> m_Gold;
    Ref<Text> m_MultiplierText;
};
