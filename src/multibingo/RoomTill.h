#pragma once
#include "core/events/FreeGames.h"
#include "multibingo/BuyPanel.h"

class BingoRoom;

// Sells a room's cards for the next round, at the price level that the player has chosen. The server tells the prices; a room that
// reckons them itself, or sells in another way, derives from this.
class RoomTill : public Component {
public:
    static void Register(ComponentTypes& types);
    int Level() const { return m_Panel ? m_Panel->Level() : 1; }
    // The price of one card; null: there is no such level.
    const rooms::CardPrice* Price(int level) const { return rooms::FindPrice(m_Prices, level, 1); }
    virtual int Multiple(int level) const { return level; } // the server's name for this price level
    int LevelOf(int multiple) const;                        // the price level that the server calls so

    // ---- Called by the room
    virtual void Refresh();                      // the prices may have changed
    virtual void Open();                         // the next round is for sale
    virtual void Close();                        // the player has his cards
    void RoundStarts();                          // a round starts without the player
    bool HasCards() const { return m_HasCards; } // the player has bought cards that are still to be dealt

    void Awake() override;

    Ref<BuyPanel> m_Panel;

protected:
    virtual BuyPanel::Offer Offer() const;
    virtual void Buy(int amount, int level); // called when the player can pay for them
    virtual int FreeCards(int level) const;
    BingoRoom& Room() const;

    std::vector<rooms::CardPrice> m_Prices; // as the server has told them

private:
    bool m_HasCards = false;
    void OnPrices(const events::CardPricesUpdateEvent& event);
    void OnFreeCards(const events::UIObtainFreeGameNumEvent&);
    void OnCountDown(const events::MultiplayerCountDown& event);
    void OnBuy(const events::UIClickBuyCard& event);
    void OnBought(const events::MultiplayerResponseBuyCard& event);
    void OnHasCards(const events::MultiplayerExistCard& event);
    void OnCancel(const events::UIClickCancelBuyCard&);
    void OnCancelled(const events::MultiplayerResponseCancelBuyCard& event);
};
