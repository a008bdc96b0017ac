#include "multibingo/RoomTill.h"
#include "core/FreeGameManager.h"
#include "core/events/LowBalance.h"
#include "engine/ComponentTypes.h"
#include "multibingo/BingoRoom.h"
#include <algorithm>

using namespace events;

void RoomTill::Register(ComponentTypes& types) { types.Add<RoomTill>("RoomTill").Field("panel", &RoomTill::m_Panel); }

BingoRoom& RoomTill::Room() const { return *object().Get<BingoRoom>(); }

void RoomTill::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &RoomTill::OnPrices);
    bus.AddListener(*this, &RoomTill::OnFreeCards);
    bus.AddListener(*this, &RoomTill::OnCountDown);
    bus.AddListener(*this, &RoomTill::OnBuy);
    bus.AddListener(*this, &RoomTill::OnBought);
    bus.AddListener(*this, &RoomTill::OnHasCards);
    bus.AddListener(*this, &RoomTill::OnCancel);
    bus.AddListener(*this, &RoomTill::OnCancelled);
}

// What is for sale

int RoomTill::FreeCards(int level) const
{
    auto status = FreeGameManager::Instance().FreeCardData.GetGameSpinStatus(eUIState::MultiplayerGame, Room().m_GameID, level);
    return status.isFree ? status.num : 0;
}

BuyPanel::Offer RoomTill::Offer() const
{
    int levels = 0;
    for (const auto& price : m_Prices) levels = std::max(levels, price.Level);
    return {m_Prices, [this](int level) { return FreeCards(level); }, levels};
}

int RoomTill::LevelOf(int multiple) const
{
    int level = 1;
    for (int levels = Offer().levels; level < levels && Multiple(level) != multiple;) ++level;
    return level;
}

void RoomTill::Refresh() { m_Panel->Init(Offer(), Room().Server().IsPlaying()); }

void RoomTill::OnPrices(const CardPricesUpdateEvent& event)
{
    m_Prices = event.cardPrices;
    if (!m_Panel) Refresh();
    else if (Room().IsIn()) m_Panel->SetOffer(Offer());
}

void RoomTill::OnFreeCards(const UIObtainFreeGameNumEvent&)
{
    if (m_Panel) m_Panel->Refresh();
    else Refresh();
}

// The round

void RoomTill::Open() { m_Panel->Show(Room().Server().IsPlaying()); }
void RoomTill::Close()
{
    m_HasCards = false;
    if (m_Panel) m_Panel->Hide();
}

void RoomTill::RoundStarts()
{
    if (m_Panel) m_Panel->RoundStarts();
}

void RoomTill::OnCountDown(const MultiplayerCountDown& event)
{
    if (m_Panel) m_Panel->UpdateTimer(event.seconds);
}

// Buying

void RoomTill::OnBuy(const UIClickBuyCard& event)
{
    int level = event.priceLevel ? event.priceLevel : Level();
    BuyPanel::Offer offer = Offer();
    const rooms::CardPrice* price = rooms::FindPrice(offer.prices, level, event.cardAmount);
    if (Room().State() != BingoRoom::GameState::Ready || !price) return;
    double due = rooms::ToPay(price->Price, event.cardAmount, FreeCards(level));
    const Storage& storage = Storage::Instance();
    bool chips = price->Type == rooms::CardPrice::chip;
    if ((chips ? storage.Chips : storage.Coins) < due) {
        Events::Instance().Raise(UILowBalanceSpinEvent(chips ? "chip" : "coin", "buyCard", Room().m_GameID));
        if (m_Panel) m_Panel->Bought(false);
        return;
    }
    Buy(event.cardAmount, level);
}

void RoomTill::Buy(int amount, int level)
{
    m_Panel->Buying(amount);
    Room().Server().BuyCard(amount, Multiple(level));
}

// After a late answer he may have pressed twice: the second purchase is refused because he has cards.
void RoomTill::OnBought(const MultiplayerResponseBuyCard& event)
{
    const bool success = event.isSuccess || m_HasCards;
    m_HasCards = success && Room().State() == BingoRoom::GameState::Ready; // else they have been dealt already
    if (!m_Panel) return;
    m_Panel->Bought(success);
    Room().OnCards(m_Panel->Amount());
}

// The player comes back and has bought cards before.
void RoomTill::OnHasCards(const MultiplayerExistCard& event)
{
    if (Room().State() != BingoRoom::GameState::Ready || !m_Panel) return;
    m_HasCards = true;
    m_Panel->AlreadyBuyCard(event.amount, LevelOf(event.multiplier));
    Room().OnCards(event.amount);
}

void RoomTill::OnCancel(const UIClickCancelBuyCard&) { Room().Server().CancelBuyCard(); }

void RoomTill::OnCancelled(const MultiplayerResponseCancelBuyCard& event)
{
    if (event.isSuccess) m_HasCards = false;
    if (!m_Panel) return;
    m_Panel->Cancelled(event.isSuccess);
    Room().OnCards(m_Panel->Amount());
}
