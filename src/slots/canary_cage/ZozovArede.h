#pragma once
#include "core/events/Rounds.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include "slots/SlotMachine.h"

class BingoBoard;
class CardManager;

// Canary Cage: a reel that shows a ball gets a cage. The player opens the cages, and the balls in them count on his bingo card. The card
// plays only with all lines.
class ZozovArede final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    double GetTotalPrize() const override;
    void Draw(int cage); // opens this cage, from 0

    void Awake() override;
    void Start() override;

    std::vector<Ref<Object>> m_Cages; // one for each reel; their animations are "Rolls", "Waits" and "Draws"
    Ref<Object> m_Mouth;              // balls fly from here; it moves to the cage that opens
    Ref<Object> m_Hand;
    std::vector<Ref<Object>> m_MachineBottom; // folds down while cages wait, as no line can be changed then

protected:
    void OnConnected() override;
    void OnReelLanded(int reel) override;
    void OnReelsRest() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;

private:
    enum class Cage { Hidden, Shut, Waits, Drawn };
    int CageRow(std::size_t reel) const; // the row where this reel shows a ball; -1: none
    void SetCage(std::size_t cage, Cage state);
    void Fold(bool down);
    void PointAtCage(); // after some seconds a hand points at a cage that can be opened
    void HideHand();
    void CheckLines(); // the card is open while all lines are played
    Routine DrawAll();
    Routine FlyBalls(std::size_t cage, std::vector<int> balls);
    void onLogin(const events::ServerLoginEvent& e);
    void onLines(const events::UIBetChange& e);
    void onNumbers(const events::UIChangeNumberEvent&);
    void onBallsLanded(const events::GPLastBallArrivedEvent& e);
    void onStopped(const events::UIStopClicked&);

    BingoBoard& Board() const;
    std::vector<Cage> m_States;
    std::vector<std::vector<int>> m_Batches; // the first cage that is opened gets the first balls
    std::size_t m_Drawn = 0, m_Landed = 0;   // batches
    bool m_Stopped = false;                  // the player has pressed Stop: all cages open by themselves
};
