#pragma once
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/poker/Machine.h"

// A card on the table. It turns, can be held for the next deal, and lights up when it belongs to a winning hand.
class PokerCardCon final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Close(); // shows its back
    void Open(const PokerCardInfo& card);
    void Finish(); // ends the turning at once

    void Hold(bool held);
    void GrayLock(bool gray);                                          // grey: it is held only after the player has bought the lock
    void SetChangeable(bool changeable) { m_Changeable = changeable; } // by the player
    bool GetIsLock() const { return m_IsLocked && !m_Gray; }
    bool Locked() const { return m_IsLocked; }
    void ShowWin(bool wins);
    void OnClick();

    void Awake() override;

    Ref<Object> m_Turner, m_Back, m_WinBox, m_HoldSign, m_PaidSign; // one of these signs marks a held card
    Ref<Image> m_Card;

private:
    void Turn(std::function<void()> halfway);
    void ShowHold();
    Tween m_Turn;
    bool m_IsLocked = false, m_Gray = false, m_Changeable = false;
};

// The five cards on the table. With a new deal the cards that aren't held turn over one after another.
class PokerCards final : public Component {
public:
    static void Register(ComponentTypes& types);
    Routine Show(std::vector<PokerCardInfo> hand); // ends when all cards are open
    void Hurry();                                  // shows all cards at once
    void Clear();                                  // shows the backs of all cards

    void Mark(const std::vector<int>& winners);
    void Suggest(const std::vector<int>& places); // holds these cards in place of the last suggestion; an empty list changes nothing
    void LockAll(poker::Machine::Holds holds);    // tells what holding a card costs after this deal
    void ReleaseAll();                            // no card can be held until the next deal
    std::vector<int> Held() const;                // without those whose lock isn't paid
    std::vector<int> TakeHeld();                  // for the next deal; releases the cards whose lock isn't paid
    bool AllHeld() const { return Held().size() == m_PokerList.size(); }

    std::vector<Ref<PokerCardCon>> m_PokerList;

private:
    Wait Pause(float seconds);
    std::vector<int> m_Suggested;
    bool m_FaceUp = false, m_Hurries = false;
};
