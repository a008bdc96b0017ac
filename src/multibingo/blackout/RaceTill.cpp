#include "multibingo/blackout/RaceTill.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "multibingo/BingoRoom.h"

using namespace events;

namespace {
constexpr float Patience = 12, MatchingPatience = 40; // seconds
}

void RaceTill::Register(ComponentTypes& types)
{
    types.Add<RaceTill, RoomTill>("RaceTill")
        .Field("view", &RaceTill::m_View)
        .Field("seeks", &RaceTill::m_Seeks)
        .Field("seats", &RaceTill::m_Seats);
}

void RaceTill::Awake()
{
    RoomTill::Awake();
    m_Seeks->SetActive(false);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &RaceTill::OnZone);
    bus.AddListener(*this, &RaceTill::OnPreBuy);
    bus.AddListener(*this, &RaceTill::OnMatching);
    bus.AddListener(*this, &RaceTill::OnRound);
    bus.AddListener(*this, &RaceTill::OnRefused);
}

void RaceTill::OnZone(const ServerZoneJoinEvent& event)
{
    QA::Log("server zone join!");
    Refresh();
    m_View->ShowHistory(event.reply["past_joined_rooms"]);
    Events::Instance().Raise(MultiplayerRoomInit());
}

BuyPanel::Offer RaceTill::Offer() const
{
    return {m_Prices, [this](int level) { return FreeCards(level); }, int(m_View->m_BuyCardButtons.size())};
}

void RaceTill::Refresh() { m_View->Init(m_Prices, FreeCards(1)); }

void RaceTill::Close()
{
    Seek(false);
    m_View->object().SetActive(false);
}

// A seat

void RaceTill::Buy(int amount, int level)
{
    if (m_IsSeeking || m_Busy) return;
    m_Busy.emplace();
    Invoke("GiveUp", Patience, [this] { m_Busy.reset(); });
    Room().Server().PreBuyCard(amount, level);
}

void RaceTill::StopWaiting()
{
    m_Busy.reset();
    CancelInvoke("GiveUp");
}

void RaceTill::OnPreBuy(const MultiplayerResponsePreBuyCard& event)
{
    bool mine = event.userID == std::string(Storage::Instance().UserID);
    if (mine) StopWaiting();
    if (event.isSuccess && mine && Room().State() == BingoRoom::GameState::Ready) Seek(true);
    if (!m_IsSeeking) return;
    const std::size_t seats = event.seats > 0 ? std::size_t(event.seats) : m_Seats.size(); // 0: the server doesn't tell
    for (std::size_t i = 0; i < m_Seats.size(); ++i) {
        WaitUser& seat = *m_Seats[i];
        seat.object().SetActive(i < seats);
        if (i < event.waitUsers.size()) seat.SetUserInfo(event.waitUsers[i]);
        else if (i < seats) seat.SetWait();
    }
    if (!mine) Room().Sound("seat", false);
}

void RaceTill::Seek(bool seeks)
{
    m_IsSeeking = seeks;
    m_Seeks->SetActive(seeks);
    m_View->object().SetActive(!seeks);
    CancelInvoke("Seek");
    if (seeks) Invoke("Seek", MatchingPatience, [this] { Seek(false); });
}

void RaceTill::OnMatching(const ServerMatchingEvent& event)
{
    QA::Log("on matching!");
    if (event.result && Room().State() == BingoRoom::GameState::Ready) {
        Seek(true); // the player may have given up waiting, but he has a seat
        return Room().Server().CallJoinRoom(event.roomName);
    }
    if (!m_IsSeeking) return;
    QA::Log("matching failed: " + event.error);
    if (Room().Server().GetRoom()) Room().Server().CallExitRoom();
    Seek(false);
}

void RaceTill::OnRound(const MultiplayerCurrentRoundUpdate& event) { m_View->UpdateHistory(event.round, Room().Server().IsPlaying()); }
