#pragma once
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/paris/ParisBasket.h"
#include "multibingo/paris/ParisCard.h"
#include "multibingo/paris/ParisFinale.h"
#include "multibingo/paris/ParisSteps.h"

// Paris Live: a room with a market. While a round runs the player buys things, which ParisBasket puts on his cards. When all bingos are
// gone, ParisFinale begins.
//
// The server confirms each mark, made by the player or by something that he has bought. A confirmed mark takes what lies on its cell.
class Paris final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Update() override;

    // ---- For ParisBasket and ParisFinale
    ParisBasket& Basket() const { return *object().Get<ParisBasket>(); }
    ParisFinale& Finale() const { return *object().Get<ParisFinale>(); }
    using BingoRoom::Level;
    double CardPrice() const;
    void ShowPrizes();
    void Give(const std::string& uuid, rooms::Mask cells); // marks these cells for something that was bought
    void TakeTreats();                                     // takes what lies on marked cells
    void CheckCard(RoomCard& card);
    bool HasLine(const RoomCard& card) const; // also with called numbers that the player has overlooked
    ParisSteps steps;

    Ref<PatternCycler> m_InfoView;
    Ref<ParisBingoUsersView> m_BingoUsersView;
    Ref<Text> m_TreasureHuntPrizeText;

private:
    void OnLevel() override { ShowPrizes(); }
    void OnJoined() override;
    void OnEnter(GameState state) override;
    void OnRoundStart() override;
    void OnBall(int number, int count) override;
    void OnGrid(const events::UIClickGrid& event) override;
    void OnReplayed(RoomCard& card) override { CheckCard(card); }
    bool PointsAtMissed() const override { return BingoRoom::PointsAtMissed() && !Finale().IsHunt(); }
    bool PlaysAtOnce() const override { return true; }
    bool IsNews(const events::MultiplayerResponseBingo& event) const override { return !event.isFake; }
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;

    double BingoPrize() const;
    void OnFactors(const events::ParisServerRoomUpdateEvent& event);
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnLineIsBack(const events::ServerConnectionResumeEvent&);
    void TakeTreats(RoomCard& card, int cell);
};
