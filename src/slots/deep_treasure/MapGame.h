#pragma once
#include "slots/BonusGame.h"

// A map on which the player chooses one of two games, boxes or shells. Before that he may double their prizes for chips.
class MapGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Choose(int game); // 1: boxes, 2: shells
    void Double();
    void Chosen(const Value& reply); // the server's answer to the choice
    void Refused() override { m_Asked = 0; }

    Ref<BonusGame> m_Boxes, m_Shells; // the games "wreck" and "lagoon"
    Ref<Object> m_Offer;              // to double the prizes; has a "Price" text
    std::vector<Ref<Object>> m_Marks; // shown when the prizes are doubled
    Ref<Object> m_Counter;            // has "Amount", which counts the coins and then doubles them, and "Twice"
    std::string m_DoubleSound;
    int m_Price = 0; // chips; 0: there is no offer
    std::function<void(int game, bool doubled)> onChoose;
    std::function<bool(int price)> onDouble; // false: the player has too few

protected:
    void OnOpen() override;

private:
    Routine CountTwice();
    int m_Asked = 0; // the game that the server was asked for; 0: none
    bool m_Doubled = false;
};
