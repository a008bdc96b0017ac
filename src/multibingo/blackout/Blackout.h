#pragma once
#include "core/Busy.h"
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/PowerUps.h"
#include "multibingo/blackout/BlackoutEndView.h"
#include "multibingo/blackout/RaceTill.h"

// Blackout: two to five race on one card, each with a clock of his own. Taps are judged by the server, marks bring energy, energy
// power-ups, and everybody sees the others' points all the time.
class Blackout final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Bingo();       // he claims what is complete
    void SwitchBoard(); // shows or hides the numbers that were called

    RaceTill& Till() const { return *object().Get<RaceTill>(); }

    Ref<Object> m_WaitEndView; // there when his time is up and others still race
    Ref<BlackoutEndView> m_EndScreen;
    std::vector<Ref<PartnerUI>> m_Partners; // he is the first
    Ref<RaceClock> m_Timer;
    Ref<Text> m_TextScore;
    TemplateRef m_ScoreChange;
    Ref<Button> m_BingoBtn;
    Ref<Object> m_BingoLight; // there while there is something to claim
    Sprite m_BingoIcon;       // on the cells of what he has claimed
    Ref<Object> m_BallMarkView;
    std::vector<Ref<BallMarkUI>> m_BallMarks;
    Ref<Image> m_ChargeBar;
    Ref<Object> m_ChargeFull; // there while he holds so many power-ups that he gets no more
    Ref<Object> m_PowerupPanel;
    TemplateRef m_PowerupButton;
    std::shared_ptr<const multibingo::PowerUpList> m_PowerUpsData;
    // while a marker waits for its cell, it is frozen, points are doubled, a gold ball
    Ref<Object> m_Marker, m_Frost, m_Fire, m_GoldView, m_GoldSelectView;
    std::vector<Ref<BlackoutBall>> m_GoldBalls; // to choose from
    Ref<BlackoutBall> m_GoldBall;               // that was chosen
    Ref<Text> m_TextAddTime;
    TemplateRef m_Stamp;   // falls on the cell that a marker marks
    TemplateRef m_Victory; // he was the first
    Color m_Calm, m_Alarm; // of the clock; of its last seconds, and of points that are lost

private:
    // A power-up at work.
    struct BlackoutPowerup {
        std::string ID;
        multibingo::PowerupType Type;
        float Left;
    }; // left: seconds
    struct PowerupRule;
    static const PowerupRule* RuleOf(multibingo::PowerupType type);

    // ---- The room
    std::vector<int> Called() const override { return Server().GetPersonalSpinBalls(); }
    bool AwaitsBalls() const override { return BingoRoom::AwaitsBalls() && Standstill() <= 0; }
    void OnEnter(GameState state) override;
    void OnBall(int number, int count) override;
    void OnGrid(const events::UIClickGrid& event) override;
    void OnLeave(const events::ServerDisconnectEvent&) override {} // an award waits in the list of rounds
    void Replay(RoomCard& card) override;
    void OnReplayed(RoomCard& card) override;
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;
    void Update() override;

    void OnSeat(const events::ServerRoomJoinEvent& event);
    void OnPartner(const events::MultiplayerUserEnterGame& event);
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnPowerUp(const events::MultiplayerResponsePowerUp& event);
    void OnTriggered(const events::MultiplayerResponseTriggerPowerUp& event);
    void OnSelectBall(const events::UISelectBall& event);
    void OnPersonalOver(const events::MultiplayerPersonalRoundOver& event);
    void OnCollect(const events::UICollectReward& event);

    void ShowPartners();
    void ShowPlaces();
    PartnerUI* Partner(const std::string& user) const; // none: nobody shows him
    void ShowScore(int points, int change);
    void CheckCard(RoomCard& card, int cell);
    void ShowClaimed(RoomCard& card, rooms::Mask won);
    void OfferBingo(bool offers);

    // ---- Power-ups
    void Award(const events::MultiplayerResponseSelectNumber& event);
    void UsePowerup(PowerupButton& button);
    BlackoutPowerup* Active(multibingo::PowerupType type);
    void End(multibingo::PowerupType type); // the first of this kind
    void EndPowerups();
    void ShowCharge();
    float Standstill() const; // seconds for which his clock and balls wait
    void HoldClock();
    void BeginMarker(const Value&) { m_Marker->SetActive(true); }
    void EndMarker() { m_Marker->SetActive(false); }
    void BeginGold(const Value& keys);
    void EndGold() { m_GoldView->SetActive(false); }
    void BeginDouble(const Value&) { m_Fire->SetActive(true); }
    void EndDouble() { m_Fire->SetActive(false); }
    void BeginFreeze(const Value&);
    void EndFreeze();
    void BeginMoreTime(const Value& keys);

    std::vector<Ref<PowerupButton>> m_PowerupButtons;
    std::vector<BlackoutPowerup> m_Powerups;
    bool m_ChangeView = false; // a freeze has opened the board
};
