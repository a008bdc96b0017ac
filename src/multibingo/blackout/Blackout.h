#pragma once
#include "core/Busy.h"
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/PowerUps.h"
#include "multibingo/blackout/BlackoutEndView.h"
#include "multibingo/blackout/RaceTill.h"

// Blackout: two to five players race on the same card, each with a clock of his own. The server judges each tap. Marks bring energy,
// energy brings power-ups, and everybody sees the points of all.
class Blackout final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Bingo();       // claims all complete patterns
    void SwitchBoard(); // shows or hides the numbers that were called

    RaceTill& Till() const { return *object().Get<RaceTill>(); }

    Ref<Object> m_WaitEndView; // shown when the player's time is up and others still race
    Ref<BlackoutEndView> m_EndScreen;
    std::vector<Ref<PartnerUI>> m_Partners; // the first one is the player himself
    Ref<RaceClock> m_Timer;
    Ref<Text> m_TextScore;
    TemplateRef m_ScoreChange;
    Ref<Button> m_BingoBtn;
    Ref<Object> m_BingoLight; // shown while there is something to claim
    Sprite m_BingoIcon;       // on the cells of claimed patterns
    Ref<Object> m_BallMarkView;
    std::vector<Ref<BallMarkUI>> m_BallMarks;
    Ref<Image> m_ChargeBar;
    Ref<Object> m_ChargeFull; // shown while the player has as many power-ups as he can hold
    Ref<Object> m_PowerupPanel;
    TemplateRef m_PowerupButton;
    std::shared_ptr<const multibingo::PowerUpList> m_PowerUpsData;
    Ref<Object> m_Marker;                       // shown while a marker waits for a cell
    Ref<Object> m_Frost;                        // shown while the clock is frozen
    Ref<Object> m_Fire;                         // shown while points are doubled
    Ref<Object> m_GoldView, m_GoldSelectView;   // shown while a gold ball is used; while the player chooses its number
    std::vector<Ref<BlackoutBall>> m_GoldBalls; // the player chooses one of them as the next ball
    Ref<BlackoutBall> m_GoldBall;               // the chosen one
    Ref<Text> m_TextAddTime;
    TemplateRef m_Stamp;   // falls on a cell that a marker marks
    TemplateRef m_Victory; // shown when the player has won the race
    Color m_Calm;          // of the clock
    Color m_Alarm;         // of its last seconds, and of lost points

private:
    // A power-up at work.
    struct BlackoutPowerup {
        std::string ID;
        multibingo::PowerupType Type;
        float Left; // seconds
    };
    struct PowerupRule;
    static const PowerupRule* RuleOf(multibingo::PowerupType type);

    // ---- The room
    std::vector<int> Called() const override { return Server().GetPersonalSpinBalls(); }
    bool IsExpected() const override { return Server().HasRoom(); } // each room is a race; his card may still be on its way
    bool PointsAtMissed() const override { return false; }          // racers have to look themselves
    bool AwaitsBalls() const override { return BingoRoom::AwaitsBalls() && Standstill() <= 0; }
    void OnEnter(GameState state) override;
    void OnBall(int number, int count) override;
    void OnGrid(const events::UIClickGrid& event) override;
    void ExpectWins() override {} // the prizes of races wait in the list of rounds
    void Replay(RoomCard& card) override;
    void OnReplayed(RoomCard& card) override;
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;
    void Update() override;
    void OnPause(bool paused, double secondsAway) override;

    void OnSeat(const events::ServerRoomJoinEvent& event);
    void OnPartner(const events::MultiplayerUserEnterGame& event);
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnPowerUp(const events::MultiplayerResponsePowerUp& event);
    void OnTriggered(const events::MultiplayerResponseTriggerPowerUp& event);
    void OnSelectBall(const events::UISelectBall& event);
    void OnRefused(const events::MultiplayerRefused&);
    void OnPersonalOver(const events::MultiplayerPersonalRoundOver& event);
    void OnCollect(const events::UICollectReward& event);

    void ShowPartners();
    void ShowResults();
    void ShowPlaces();
    PartnerUI* Partner(const std::string& user) const; // null: this user takes no part
    void ShowScore(int points, int change);
    void CheckCard(RoomCard& card, int cell);
    void ShowMissing(RoomCard& card); // cells that alone are missing for a pattern
    void ShowClaimed(RoomCard& card, rooms::Mask won);
    void OfferBingo(bool offers);

    // ---- Power-ups
    void Award(const events::MultiplayerResponseSelectNumber& event);
    void UsePowerup(PowerupButton& button);
    BlackoutPowerup* Active(multibingo::PowerupType type);
    void End(multibingo::PowerupType type); // ends the oldest one of this kind
    void EndPowerups();
    void ShowCharge();
    float Standstill() const; // seconds that the clock and the balls still wait
    void HoldClock();         // lets the clock wait for Standstill()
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
    std::pair<std::string, int> m_Chosen; // card and cell that a marker is to mark
    bool m_ChangeView = false;            // a freeze has opened the board
};
