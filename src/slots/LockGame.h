#pragma once
#include "core/events/Rounds.h"
#include "slots/BonusGame.h"

// Locks that hide free spins, or coins. Each further one costs more chips. Where the server tells what is in them, the player sees it
// before they are covered and shuffled; otherwise only the price of the first lock is known.
class LockGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Open(int lock); // from 0
    void Collect();      // no further locks
    std::optional<OpenedBonus> Read(const slots::BonusGame& rules, const events::ServerSpinEvent& e) override;
    bool IsBought() const override { return m_Coins; }
    void OnConnected(SlotMachine& machine) override;
    void Refused() override; // the lock that was tapped last stays shut

    std::vector<Ref<Object>> m_Locks; // each has "Spins" and a "Cover"; it may have an "Open" look and a "Tag" with the next "Price"
    Ref<Text> m_Sum, m_Price;
    Ref<Object> m_Offer; // the sum, the next price, and the button that collects
    Ref<Object> m_Start; // the button that collects: a hand points at it when nothing can be bought
    Ref<Object> m_Hand;  // points at a lock if nothing happens
    bool m_Shuffles = true;
    bool m_Coins = false;     // there are coins in them, not free spins
    bool m_PriceStays = true; // a reply without a price means the last one; otherwise the next lock is free
    std::string m_OpenSound;
    std::string m_PriceText = "slots_next_lock";                         // a text's key
    std::string m_Command = "open_lock", m_PriceKey = "next_lock_price"; // words of the server
    std::string m_Action = "UnlockFreeSpin"; // the name of this purchase, which the shop hears when chips are short

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    void Opened(const Value& reply); // the server has opened a lock
    Routine Shuffle();
    void BeReady();
    void ShowOffer();
    void ShowTags(); // shows the next price at every lock that can be bought
    void Point(const Object& at);
    void Cover(bool covered);
    Ref<SlotMachine> m_Machine;
    int m_Asked = -1;                  // the lock that the server was asked to open; -1: none
    bool m_Leaves = false;             // he has collected before the server's answer
    int m_NextPrice = 0;               // chips
    double m_Inside = 0;               // what is in all open locks together
    int m_FirstPrice = 0, m_Spins = 0; // of an offer that hasn't opened yet: chips; free spins that the reels have brought
    bool m_Ready = false;
    std::vector<bool> m_Open;
    std::vector<Vec2> m_Places;
};
