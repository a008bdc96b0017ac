#pragma once
#include "multibingo/RoomTill.h"

// Bingo Hall tells one price; the till multiplies it by the player's own factor and by the price level that he has chosen.
class HallTill final : public RoomTill {
public:
    static void Register(ComponentTypes& types);
    int Multiple(int level) const override { return m_Multiples[std::size_t(level - 1)]; }
    double CardPrice(int level) const;
    double PlayerFactor() const { return m_PlayerFactor; }
    void Refresh() override;

    std::vector<int> m_Multiples{1, 2, 5, 10}; // by which each price level multiplies the price; data/rooms/classic.json has the same
    int m_MostCards = 4;

private:
    BuyPanel::Offer Offer() const override;
    double m_PlayerFactor = 1;
};
