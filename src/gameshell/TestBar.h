#pragma once
#include "backend/TestBackend.h"
#include "core/Events.h"
#include "gameshell/GameUIController.h"
#include "gameshell/IMachine.h"
#include "gameshell/OpenGame.h"
#include <string>
#include <vector>

// A game that does nothing but note what its bar asks of it, and hears of bets.
template<class Game> class TestGame : public Game, public Tracked {
public:
    TestGame() { Events::Instance().AddListener(*this, &TestGame::onBet); }

    int GameID() const override { return 39; }
    int CurrentBet() const override { return bet; }
    void SetCurrentBet(int newBet) override { bet = newBet; }
    bool AutoMode() const override { return autoMode; }
    void SetAutoMode(bool on) override
    {
        if (on) Events::Instance().Raise(events::GBAutoPlay());
        autoMode = on;
    }
    bool CallSpin() override { return Note("spin"); }
    void Disconnect() override { Note("disconnect"); }

    int bet = 1, units = 4;
    bool autoMode = false, affords = true;
    std::vector<std::string> Asked() { return std::exchange(m_Asked, {}); }       // since the last time

protected:
    bool Note(const char* what)
    {
        if (affords) m_Asked.push_back(what);
        else Events::Instance().Raise(events::UILowBalanceSpinEvent(Table{{"type", "coin"}, {"action", what}, {"game_id", GameID()}}));
        return affords;
    }

private:
    void onBet(const events::GBBetChangeEvent& event) { bet = event["bet"].Int(); }
    std::vector<std::string> m_Asked;
};

class TestReels final : public TestGame<IGame> {
public:
    int Units() const override { return units; }
};

class TestMachine final : public TestGame<IMachine> {
public:
    int OpenCardAmount() const override { return units; }
    bool IsEBRound() const override { return extra || mega; }
    bool IsMBRound() const override { return mega; }
    double getCurrentEBPrice() const override { return price; }
    bool CallExtraBall() override { return Note("extra ball"); }
    bool CallMegaBall() override { return Note("mega ball"); }
    void CallEBWithSavings() override { Note("savings"); }
    void OnUIEBCollect() override { Note("collect"); }
    void OnUIChangeNumber() override { Note("numbers"); }
    double GetTotalPrize() const override { return prize; }
    double GetTotalPossible() const override { return possible; }
    std::vector<CardWin> CardWins() const override { return wins; }
    bool LowBalance(double) const override { return !affords; }
    bool LowChips(double) const override { return !affords; }
    bool GetIsRoundStart() const override { return running; }
    Clip GetSoundByKey(std::string_view) const override { return {}; }
    void FlagDestroy() override {}

    bool extra = false, mega = false, running = false;
    double price = 0, prize = 0, possible = 0;
    std::vector<CardWin> wins;
};

// A signed-in player at a game with its bar.
struct TestBar {
    explicit TestBar(const char* bar = "gameshell/GameUserBar", std::string login = {});
    void Bind(IGame& game);                                        // and shows the bar, whose bet steps have come
    template<class Event> void Tell(Table table = {}) { Events::Instance().Raise(Event(Value(std::move(table)))); }
    void RoundOver(double win = 0, Table more = {});
    void Offer(TestMachine& machine, bool extra, bool mega = false);       // the last ball has landed

    TestApp app;
    TestBackend backend;
    std::string template_;
    Ref<GameUIController> bar;
};
