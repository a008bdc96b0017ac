#pragma once
#include "multibingo/BingoRoom.h"
#include "multibingo/PatternCycler.h"
#include "multibingo/paris/ParisCard.h"
#include "multibingo/paris/ParisViews.h"
#include "ui/RollingAmount.h"

// Paris Live: a room with a shop. What is bought in mid-round marks numbers, pays, brings balls or other cards. When all bingos are gone,
// cards that had one hunt for a treasure; who had none guesses a lucky number.
//
// The server decides everything and confirms each mark, whoever made it; a mark that is confirmed takes what lies on its cell.
class Paris final : public BingoRoom {
public:
    void Start() override;
    void Update() override;
    void ChooseCard(RoomCard& card);                               // for the power-up that is being bought

    Ref<PatternCycler> m_InfoView;
    Ref<ParisBingoUsersView> m_BingoUsersView;
    Ref<ParisPowerUpsManager> m_PowerUpView;
    Ref<ParisMiniGameController> m_MiniGameController;
    Ref<Text> m_TreasureHuntPrizeText;
    Ref<Object> m_TreasureHuntView, m_Fogs, m_Host;                // there while it is hunted; where fog comes up; in the shop's place between the rounds
    Ref<UIUserImage> m_Winner;                                     // who has found it
    TemplateRef m_Fog, m_TreasureHuntWin, m_CellPrize;
    std::shared_ptr<const ParisPowerUpList> m_PowerUpDatas;

private:
    using Type = rooms::ParisPowerupType;
    void OnLevel() override { ShowPrizes(); }
    void OnJoined() override;
    void OnEnter(GameState state) override;
    void OnRoundStart() override;
    void OnFirstVisit(const events::UIEnterGame&);
    void OnBall(int number, int count) override;
    void OnGrid(const events::UIClickGrid& event) override;
    void OnReplayed(RoomCard& card) override;
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;

    // Prizes
    int Level() const { return State() == GameState::Ready ? PriceLevel() : BoughtMultiple(); }
    double CardPrice() const;
    double BingoPrize() const;
    void ShowPrizes();
    void OnRoomUpdate(const events::ParisServerRoomUpdateEvent& event);

    // Marks
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnLineIsBack(const events::ServerConnectionResumeEvent&);
    void Give(const std::string& uuid, rooms::Mask cells);         // marked by a power-up
    void TakeTreats(RoomCard& card, int cell);
    void TakeTreats();                                             // on all that is marked
    void CheckCard(RoomCard& card);
    void OnCall(const events::UIClickBingo& event);

    // Power-ups
    void BuyPowerUp(const ParisPowerUp& item);
    void AskCards(bool ask);
    void OnAvailable(const events::ParisAvailablePowerUpsUpdateEvent& event);
    void OnBought(const events::ParisServerBuyPowerUpResponseEvent& event);
    void Use(Type type, const Value& told);
    void Lay(Type type, const Value& told);
    void PlaceCroissant(const Value& told);
    void SetPicking(bool picking);
    void OnTriggered(const events::MultiplayerResponseTriggerPowerUp& event);
    void OnNewCards(const events::MultiplayerGiveCard& event);
    void ChangeCard(const std::string& uuid, rooms::CardVO dealt);

    // The end of the round
    void OnCount(const events::MultiplayerCountBingo& event);
    void StartHunt();
    void InitTreasureHunt();
    void OnResumeHunt(const events::ParisServerResumeTreasureHuntEvent& event);
    void OnLuckyNumbers(const events::ParisServerUpdateLucksNumbersEvent& event);
    void OnResumeLuckyNumbers(const events::ParisServerResumeLuckNumbersEvent& event);
    void InitMiniGame(const std::vector<int>& numbers, int picked = 0);
    void Fog();

    // What follows a show: in the order in which it was set, at the latest when the round ends, and at once for who comes back.
    void Later(float seconds, std::function<void()> call);
    void RunSteps(float seconds);
    void FinishSteps();
    struct Step { float left; std::function<void()> call; };
    std::vector<Step> m_Steps;

    ParisCard& More(const RoomCard& card) const { return *card.object().Get<ParisCard>(); }
    const ParisPowerUpData& Look(Type type) const { return m_PowerUpDatas->Find(type); }

    rooms::Mask m_TreasureHuntPattern = rooms::Pattern::FULL;
    double m_TreasureHunterPrize = 0;                              // in prices of a card
    std::map<Type, Value> m_Laid;                                  // what lies on the cards of this round, as the server has told it
    std::string m_SandwichCardUUID;
    Type m_Choosing = Type::None;                                  // the player picks a card for it
    bool m_IsBingo = false, m_IsTreasureHunt = false, m_IsPicking = false, m_IsBack = false;           // back: he sees what was, without shows
};
