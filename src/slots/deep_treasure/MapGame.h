#pragma once
#include "slots/BonusGame.h"

// A map that leads to one of two games, boxes or shells. Before, everything can be doubled for chips.
class MapGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Choose(int game); // 1: boxes, 2: shells
    void Double();
    void Chosen(const Value& reply); // by the server
    void Refused() override { m_Asked = 0; }

    Ref<BonusGame> m_Boxes, m_Shells; // found by their names, "wreck" and "lagoon"
    Ref<Object> m_Offer;              // to double, with a "Price" text
    std::vector<Ref<Object>> m_Marks; // seen once it is doubled
    Ref<Object> m_Counter;            // has "Amount" and "Twice": what was won counts up, and then up to the double
    std::string m_DoubleSound;
    int m_Price = 0; // chips; 0: there is no offer
    std::function<void(int game, bool doubled)> onChoose;
    std::function<bool(int price)> onDouble; // false: he can't pay

protected:
    void OnOpen() override;

private:
    Routine CountTwice();
    int m_Asked = 0;
    bool m_Doubled = false;
};
