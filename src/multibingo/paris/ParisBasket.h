#pragma once
#include "multibingo/BingoRoom.h"
#include "multibingo/paris/ParisPowerUps.h"

class Paris;

// What the player buys in Paris while a round runs, and what it does to his cards.
class ParisBasket final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnter(BingoRoom::GameState state);  // the room has entered this state
    void Close();                              // nothing more is sold in this round
    void ChooseCard(RoomCard& card);           // for the thing that is being bought
    void Pick(const RoomCard& card, int cell); // asks the server to put a croissant there if the player has bought one

    void Start() override;

    Ref<ParisPowerUpsManager> m_PowerUpView;
    Ref<Object> m_Host;              // takes the place of the shop between two rounds
    TemplateRef m_CellPrize, m_Ball; // ball: flies in from Lafayette
    std::shared_ptr<const ParisPowerUpList> m_PowerUpDatas;

private:
    using Type = rooms::ParisPowerupType;
    Paris& Room() const;
    const std::vector<Ref<RoomCard>>& Cards() const;
    bool IsBack() const; // the player comes back into a round: everything is shown at once
    void Later(float seconds, std::function<void()> call);
    const ParisPowerUpData& Look(Type type) const { return m_PowerUpDatas->Find(type); }

    void Buy(const ParisPowerUp& item);
    void AskCards(bool ask); // lets the player choose a card
    void OnAvailable(const events::ParisAvailablePowerUpsUpdateEvent& event);
    void OnBought(const events::ParisServerBuyPowerUpResponseEvent& event);
    void Use(Type type, const Value& told);
    void Paint(const Value& cellsOf); // cellsOf: cells by card
    void SendBalls(const std::vector<int>& numbers);
    void FlyBall(int number);
    void PutSandwich();
    void Lay(Type type, const Value& told);
    void PlaceCroissant(const Value& told);
    void SetPicking(bool picking);
    void OnTriggered(const events::MultiplayerResponseTriggerPowerUp& event);
    void OnRefused(const events::MultiplayerRefused&);
    void OnNewCards(const events::MultiplayerGiveCard& event);
    void ChangeCard(const std::string& uuid, rooms::CardVO dealt);

    std::map<Type, Value> m_Laid; // replies that tell what lies on the cards of this round
    std::string m_SandwichCardUUID;
    Type m_Choosing = Type::None; // the player chooses a card for this
    bool m_IsPicking = false;     // the player picks a number for a croissant
    bool m_IsPlacing = false;     // the server was asked to put it there
};
