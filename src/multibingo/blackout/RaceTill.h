#pragma once
#include "gameserver/LineEvents.h"
#include "multibingo/RoomTill.h"
#include "multibingo/blackout/BlackoutBuyView.h"
#include "multibingo/blackout/Racers.h"

// Before a race: the player chooses what it costs, a seat is reserved, and the player sees how the others are taken. Then the
// server names the room of the race, and the player pays on entering it.
class RaceTill final : public RoomTill {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void Open() override { m_View->object().SetActive(true); }
    void Close() override;

    void Awake() override;

    Ref<BlackoutBuyView> m_View; // shows prices and the last rounds
    Ref<Object> m_Seeks;         // shown while seats are being taken
    std::vector<Ref<WaitUser>> m_Seats;

private:
    BuyPanel::Offer Offer() const override;
    void Buy(int amount, int level) override;
    int FreeCards(int level) const override { return level == 1 ? RoomTill::FreeCards(level) : 0; }
    void Seek(bool seeks);
    void StopWaiting();

    void OnZone(const events::ServerZoneJoinEvent& event);
    void OnPreBuy(const events::MultiplayerResponsePreBuyCard& event);
    void OnMatching(const events::ServerMatchingEvent& event);
    void OnRound(const events::MultiplayerCurrentRoundUpdate& event);
    void OnRefused(const events::MultiplayerRefused&) { StopWaiting(); }

    std::optional<Busy> m_Busy; // while the server reserves a seat
    bool m_IsSeeking = false;
};
