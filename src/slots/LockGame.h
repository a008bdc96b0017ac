#pragma once
#include "slots/BonusGame.h"

// Locks that hide free spins, or coins, each further one for more chips. What is in them may be seen, covered and shuffled before; or
// all that is known
// is the price of the first.
class LockGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Offer(int spins, int price);              // before it opens: those that are there already; chips for the first lock
    void Open(int lock);                           // from 0
    void Collect();                                // enough: the spins are played
    void Opened(int inside, bool more, int price); // by the server
    void Refused() override;                       // what was tapped last stays shut

    std::vector<Ref<Object>> m_Locks; // each has "Spins" and a "Cover", and an "Open" look if it likes
    Ref<Text> m_Sum, m_Price;
    Ref<Object> m_Offer; // the sum, the next price, and the button that collects
    Ref<Object> m_Start; // that button: the hand points at it when nothing can be bought
    Ref<Object> m_Hand;  // points at a lock if nothing happens
    bool m_Shuffles = true;
    bool m_Coins = false; // are in them
    std::string m_OpenSound;
    std::string m_PriceText = "slots_next_lock";                         // a text's key
    std::string m_Command = "open_lock", m_PriceKey = "next_lock_price"; // as the server calls them
    std::string m_Action = "UnlockFreeSpin";                             // what the shop hears when chips are short
    std::function<bool(int price)> onAsk;                                // false: he can't pay

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    Routine Shuffle();
    void BeReady();
    void ShowOffer();
    void Point(const Object& at);
    void Cover(bool covered);
    int m_Asked = -1, m_NextPrice = 0;
    double m_Inside = 0; // of all that he has opened
    int m_Spins = 0, m_FirstPrice = 0;
    bool m_Ready = false;
    std::vector<bool> m_Open;
    std::vector<Vec2> m_Places;
};
