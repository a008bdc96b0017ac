#pragma once
#include "core/VOSource.h"
#include "engine/Animator.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/poker/Machine.h"

// A card on the table: it turns, can be held for the next deal, and shows that it belongs to the hand that wins.
class PokerCardCon final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Close(); // its back comes up
    void Open(const PokerCardInfo& card);
    void Finish(); // of whatever turns it

    void Hold(bool held);
    void GrayLock(bool gray);                                          // a hold that only counts once the lock is bought
    void SetChangeable(bool changeable) { m_Changeable = changeable; } // by the player
    bool GetIsLock() const { return m_IsLocked && !m_Gray; }
    bool Locked() const { return m_IsLocked; }
    void ShowWin(bool wins);
    void OnClick();

    void Awake() override;

    Ref<Object> m_Turner, m_Back, m_WinBox, m_HoldSign, m_PaidSign; // a hold shows one of the signs
    Ref<Image> m_Card;

private:
    void Turn(std::function<void()> halfway);
    void ShowHold();
    void PlayVo(const char* key) const;
    Tween m_Turn;
    bool m_IsLocked = false, m_Gray = false, m_Changeable = false;
};

// The five cards. What is held stays; the others turn over one after another.
class PokerCards final : public Component {
public:
    static void Register(ComponentTypes& types);
    Routine Show(std::vector<PokerCardInfo> hand); // ends when all lie open
    void Hurry();                                  // the player doesn't want to watch
    void Clear();                                  // all backs up, as at the beginning

    void Mark(const std::vector<int>& winners);
    void Suggest(const std::vector<int>& places); // instead of what was suggested before; none: everything stays held
    void LockAll(poker::Machine::Holds holds);    // what holding means after this deal
    void ReleaseAll();                            // and nothing can be held until the next deal
    std::vector<int> Held() const;                // that count
    std::vector<int> TakeHeld();                  // a deal comes: what wasn't paid for falls
    bool AllHeld() const { return Held().size() == m_PokerList.size(); }

    std::vector<Ref<PokerCardCon>> m_PokerList;
    float m_CardStep = 0.07f, m_TurnSeconds = 0.24f;

private:
    Wait Pause(float seconds);
    std::vector<int> m_Suggested;
    bool m_FaceUp = false, m_Hurries = false;
};
