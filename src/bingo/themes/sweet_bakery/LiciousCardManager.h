#pragma once
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/JackpotEvents.h"
#include "gameshell/BarCommands.h"

// The cards of Sweet Bakery. A full card is celebrated after the game with the cakes.
class LiciousCardManager final : public CardManager {
public:
    void Awake() override;

protected:
    bool MayTell(const Paytable& paytable) const override;

private:
    void onBonusGame(const events::UIBonusGame& e)
    {
        if (!e.m_Active) Wins().Tell();
    }
};

// Celebrates a full card once in a round, and then the jackpot if the round has won it. The round waits until this is over.
class LiciousCardBingoEffect final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Object> m_Party; // has an Animator with the states "Bingo" and "Jackpot"
    float m_BingoSeconds = 3, m_JackpotSeconds = 4;
    std::string m_BingoSound = "card_bingo", m_JackpotSound = "card_jackpot";

private:
    void Play(const char* state, const std::string& sound, float seconds);
    void HideEffect();
    void CloseBingo();
    void onCardWin(const events::GPCardWinEvent& e);
    void onSpin(const events::ServerSpinEvent&);
    void onChangeNumber(const events::ServerChangeNumberEvent&) { HideEffect(); }

    bool CanPlay = true; // no full card was celebrated in this round yet
    bool m_HasShownJackpot = false;
};
