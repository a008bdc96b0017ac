#pragma once
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/paris/ParisBasket.h"
#include "multibingo/paris/ParisCard.h"
#include "multibingo/paris/ParisFinale.h"
#include "multibingo/paris/ParisSteps.h"

// Paris Live: a room with a market. What the player buys there in mid-round is in his basket; when all bingos are gone, the finale begins.
//
// The server decides everything and confirms each mark, whoever made it; a mark that is confirmed takes what lies on its cell.
class Paris final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Update() override;

    // ---- For the basket and the finale, which stand beside it
    ParisBasket& Basket() const { return *object().Get<ParisBasket>(); }
    ParisFinale& Finale() const { return *object().Get<ParisFinale>(); }
    using BingoRoom::Level;
    double CardPrice() const;
    void ShowPrizes();
    void Give(const std::string& uuid, rooms::Mask cells); // marked by a power-up
    void TakeTreats();                                     // on all that is marked
    void CheckCard(RoomCard& card);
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
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;

    double BingoPrize() const;
    void ShowFactors(const Value& factors); // of the first bingos
    void OnFactors(const events::ParisServerRoomUpdateEvent& event)
    {
        if (event["multiArray"]) ShowFactors(event["multiArray"]);
    }
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnLineIsBack(const events::ServerConnectionResumeEvent&);
    void TakeTreats(RoomCard& card, int cell);
    void OnCall(const events::UIClickBingo& event);
};
