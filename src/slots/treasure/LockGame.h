#pragma once
#include "slots/BonusGame.h"

// Locks that hide free spins. They are shown, covered and shuffled; the first is opened for nothing, further ones for chips.
class LockGame final : public BonusGame {
public:
    void Open(int lock);                                           // from 0
    void Collect();                                                // enough: the spins are played
    void Opened(int spins, bool more, int price);                  // by the server
    void Refused();                                                // what was tapped last stays shut

    std::vector<Ref<Object>> m_Locks;                              // each has "Spins" and a "Cover"
    Ref<Text> m_Sum, m_Price;
    Ref<Object> m_Offer;                                           // the sum, the next price, and the button that collects
    Ref<Object> m_Hand;                                            // points at a lock if nothing happens
    std::string m_OpenSound;
    std::function<bool(int price)> onAsk;                          // false: he can't pay

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    Routine Shuffle();
    void Cover(bool covered);
    int m_Asked = -1, m_Won = 0, m_NextPrice = 0;
    bool m_Ready = false;
    std::vector<bool> m_Open;
    std::vector<Vec2> m_Places;
};
