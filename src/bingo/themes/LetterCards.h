#pragma once
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "rules/PerBet.h"
#include "rules/bingo/Letters.h"
#include <optional>

namespace events {
struct GPPachinkoLetterToCollectChanged : TableEvent {
    using TableEvent::TableEvent;
}; // letter_to_collect
struct GPPachinkoLetterCollected : TableEvent {
    using TableEvent::TableEvent;
}; // letter_collected
}

// Cards that play for a word besides: one letter at a time has a pattern. The server counts the letters, for each bet by itself.
class LetterCards final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    std::string Letter() const;                        // to collect now
    double WordPrize() const;                          // coins for the last one
    void UpdateLettersCollected(int lettersCollected); // of the present bet

    void Start() override;
    std::string m_Word;

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    void Announce(); // the letter of the present bet
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent&) { Announce(); }
    void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    void onWin(const events::GPCardWinEvent& e);
    const bingo::Letters& Letters() const;

    mutable std::optional<bingo::Letters> m_Letters;
    PerBet<int> m_Collected;
};

// What the last letter of the word brings, for the present bet.
class WordPrize final : public Component {
public:
    void Start() override;

private:
    void Show(const events::GPPachinkoLetterToCollectChanged&);
};

// Writes the letter that is to be collected.
class CurrentLetter final : public Component {
public:
    void Awake() override;
};
