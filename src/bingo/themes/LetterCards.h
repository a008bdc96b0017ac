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
struct GPPachinkoLetterToCollectChanged : GameEvent {
    explicit GPPachinkoLetterToCollectChanged(int letter) : letter(letter) {}
    int letter; // of the word, from 0: the next one to collect
};
struct GPPachinkoLetterCollected : GameEvent {
    explicit GPPachinkoLetterCollected(int letter) : letter(letter) {}
    int letter; // of the word, from 0
};
}

// Cards that also collect a word. One letter at a time can be won by its pattern. The server counts the letters for each bet.
class LetterCards final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    std::string Letter() const;                        // the letter that can be won now
    double WordPrize() const;                          // coins that the last letter pays at the present bet
    void UpdateLettersCollected(int lettersCollected); // at the present bet

    void Start() override;
    std::string m_Word; // its letters are the texts "<word>_0", "<word>_1"...

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    void Announce(); // tells which letter can be won at the present bet
    void onLogin(const events::ServerLoginEvent& e);
    void onBet(const events::GBBetChangeEvent&) { Announce(); }
    void onRoundOver(const events::ServerRoundOverResponseEvent& e);
    void onWin(const events::GPCardWinEvent& e);
    const bingo::Letters& Letters() const;

    mutable std::optional<bingo::Letters> m_Letters;
    PerBet<int> m_Collected;
};

// Shows what the last letter of the word brings at the present bet.
class WordPrize final : public Component {
public:
    void Start() override;

private:
    void Show(const events::GPPachinkoLetterToCollectChanged&);
};

// Shows the letter that can be won now.
class CurrentLetter final : public Component {
public:
    void Awake() override;
};
