#include "multibingo/classic/HallTill.h"
#include "engine/ComponentTypes.h"
#include "multibingo/BingoRoom.h"

void HallTill::Register(ComponentTypes& types)
{
    types.Add<HallTill, RoomTill>("HallTill").Field("multiples", &HallTill::m_Multiples).Field("mostCards", &HallTill::m_MostCards);
}

double HallTill::CardPrice(int level) const { return int(m_PlayerFactor * Room().Detail().m_CardPrice * Multiple(level)); }

void HallTill::Refresh()
{
    m_PlayerFactor = Room().Server().GetLevelMultiplier();
    RoomTill::Refresh();
}

BuyPanel::Offer HallTill::Offer() const
{
    BuyPanel::Offer offer{.freeCards = [this](int level) { return FreeCards(level); }, .levels = int(m_Multiples.size())};
    for (int level = 1; level <= offer.levels; ++level)
        for (int cards = 1; cards <= m_MostCards; ++cards)
            offer.prices.push_back({level, cards, rooms::CardPrice::coin, CardPrice(level) * cards});
    return offer;
}
