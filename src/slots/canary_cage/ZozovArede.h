#pragma once
#include "core/events/GamePlay.h"
#include "core/events/UI.h"
#include "slots/SlotMachine.h"

class BingoBoard;
class CardManager;

// Canary Cage: a reel that shows a ball opens its cage. The player lets the balls out, cage after cage, and they play on his bingo card,
// which is open as long as all lines are.
class ZozovArede final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    double GetTotalPrize() const override;
    void Draw(int cage); // from 0: lets the next balls out

    void Awake() override;
    void Start() override;

    std::vector<Ref<Object>> m_Cages; // one for each reel; their animations are "Rolls", "Waits" and "Draws"
    Ref<Object> m_Mouth;              // from which balls fly: moves to the cage that is drawn
    Ref<Object> m_Hand;

protected:
    void OnConnected() override;
    void OnReelLanded(int reel) override;
    void OnReelsRest() override;
    void onServerSpin(const events::ServerSpinEvent& e) override;

private:
    enum class Cage { Hidden, Shut, Waits, Drawn };
    int CageRow(std::size_t reel) const; // where it lies; -1: it shows none
    void SetCage(std::size_t cage, Cage state);
    void PointAtCage(); // in a while
    void CheckLines();  // whether the card plays
    Routine DrawAll();
    Routine FlyBalls(std::size_t cage, std::vector<int> balls);
    void onLogin(const events::ServerLoginEvent& e);
    void onLines(const events::UIBetChange& e);
    void onNumbers(const events::UIChangeNumberEvent&);
    void onBallsLanded(const events::GPLastBallArrivedEvent& e);
    void onStopped(const events::UIStopClicked&);

    BingoBoard& Board() const;
    std::vector<Cage> m_States;
    std::vector<std::vector<int>> m_Batches; // in the order in which they are drawn, whichever cage is opened
    std::size_t m_Drawn = 0, m_Landed = 0;
    bool m_Stopped = false; // the player doesn't wait
};
