#pragma once
#include "SignedIn.h"
#include "backend/LevelEvents.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/engine/PickGameView.h"
#include "core/Utils.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Animator.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "gameserver/LineEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/Presses.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"
#include <bit>
#include <gmock/gmock.h>

// The video bingo machines as they are played: over the line to the practice server, with cards, balls and bar.
struct VideoBingo : SignedIn {
    VideoBingo() : VideoBingo(PracticeServer::Settings(), TestApp::Headless()) {}
    VideoBingo(const PracticeServer::Settings& server, const App::Settings& game) : SignedIn(server, game)
    {
        Events::Instance().AddListener(*this, &VideoBingo::OnCardWin);
        Events::Instance().AddListener(*this, &VideoBingo::OnRoundOver);
        Events::Instance().AddListener(*this, &VideoBingo::OnOffer);
        Events::Instance().AddListener(*this, &VideoBingo::OnDraw);
        Events::Instance().AddListener(*this, &VideoBingo::OnExtraBall);
        Events::Instance().AddListener(*this, &VideoBingo::OnError);
        Events::Instance().AddListener(*this, &VideoBingo::OnMagicBall);
        Events::Instance().AddListener(*this, &VideoBingo::OnBetSteps);
    }
    void Enter(const std::string& view)
    {
        Ref<Object> before;
        if (Machine()) before = &Machine()->object(); // it may be the same game
        knowsBets = false;
        SocialEngine::Instance().loadView(view);
        ASSERT_TRUE(Await([&] { return !before && Machine() && app.Shows(view) && Number(0, 0) > 0; }));
        Await([&] { return knowsBets; }, 5); // else the bet could change in the first round. Players see a loading screen until then
        app.Step(1);
        PopupManager::Instance().closeAll(); // it is explained the first time
    }

    BingoMachine* Machine() const { return BingoMachine::GetInstance(); }
    const std::vector<Ref<BasicBingoCard>>& Cards() const { return Machine()->Board().Cards()->CardList(); }
    int Number(int card, int cell) const
    {
        return Cards().empty() ? 0 : Cards()[std::size_t(card)]->GetNumbers()[std::size_t(cell)]->getNumber();
    }

    // Scripts a draw of these balls, filled up with numbers of other cards that don't lie on this one.
    void Draw(const std::vector<int>& balls, int onCard = 0, const List& extra = {})
    {
        const bingo::Machine& rules = Machine()->Board().Rules();
        List drawn(balls.begin(), balls.end());
        for (int card = 0; card < int(Cards().size()); ++card) {
            if (card == onCard) continue;
            for (int cell = 0; cell < rules.CellCount() && int(drawn.size()) < rules.balls; ++cell)
                if (!Cards()[std::size_t(onCard)]->GetGridNumber(Number(card, cell))) drawn.push_back(Number(card, cell));
        }
        practice.Script(WriteJson(Table{{"result", Table{{"balls", drawn}, {"extra", extra}}}}));
    }

    void Press(const std::string& name) // if it is there, whatever lies over it
    {
        Object* target = app.Find(name);
        if (!target) return;
        app.input.Down(1, target->ToWorld(target->LocalRect().Center()));
        app.input.Up(1);
    }
    void Stop()
    {
        Events::Instance().Raise(events::UIStopClicked());
        Events::Instance().Raise(events::GBStop());
    }

    // The buttons that lead through the games of single machines.
    static constexpr const char* OwnGames[] = {"Dice Board/Roll", "Result/Take", "Choice/Boat 0", "Race/Go", "Pick", "Plates/Plate 0",
        "Plates/Plate 1", "Plates/Plate 2", "Pizza Page/Knife", "Row/Box 0", "Row/Box 1", "Fruit Reels/Turn", "Game Call",
        "Pinata Game/Hit", "Disco Wheel/Turn"};

    void PressOwnGames()
    {
        for (const char* button : OwnGames) Press(button);
        for (auto* game : Machine() ? Machine()->object().GetAllBelow<PickGameView>() : std::vector<PickGameView*>())
            for (Object* thing : game->Things()) {
                app.input.Down(1, thing->ToWorld(thing->LocalRect().Center()));
                app.input.Up(1);
            }
    }

    // Whatever stands before the next ball: takes what is offered, and begins the round that waited for it.
    void PlayOn()
    {
        if (framesUntilCut >= 0 && framesUntilCut-- == 0) practice.Script(R"({"cut": true})");
        auto* games = Machine()->object().Get<PatternGames>();
        if ((Machine()->Status().phase == Phase::Held || (games && games->Playing())) && PopupManager::Instance().HasPopup())
            PopupManager::Instance().closeAll();
        PressOwnGames();
        if (Machine()->Status().phase == Phase::Idle && !flying && paid < 0) Machine()->CallSpin();
    }

    // One round to its end: buys the given number of the offered balls, then collects.
    void Play(int buys = 0, bool stop = false)
    {
        won.clear();
        paid = -1;
        atRest = false;
        ASSERT_TRUE(Machine()->CallSpin());
        if (stop) {
            ASSERT_TRUE(Await([&] {
                PlayOn();
                return flying;
            }, 300));
            Stop();
        }
        while (paid < 0) {
            ASSERT_TRUE(Await([&] {
                PlayOn();
                return paid >= 0 || atRest;
            }, 300));
            if (!std::exchange(atRest, false)) continue;
            ASSERT_TRUE(Await(
                [&] {
                PlayOn();
                return paid >= 0 || Machine()->Status().phase == Phase::Offered;
            }, 300))
                << "a wheel or so may turn first";
            if (buys-- <= 0) Machine()->OnUIEBCollect();
            else if (Machine()->IsMBRound()) Machine()->CallMegaBall();
            else Machine()->CallExtraBall();
        }
    }

    void OnBetSteps(const events::SocialMachineBetStepsUpdate&) { knowsBets = true; }
    void OnCardWin(const events::GPCardWinEvent& e) { won.push_back(e.paytable->pattern.name); }
    void OnOffer(const events::GPPenddingEBEvent&) { atRest = true; }
    void OnError(const events::ServerInternalError&) { ++errors; }
    void OnDraw(const events::ServerSpinEvent& e)
    {
        flying = true;
        drawn = e.numbers;
    }
    void OnExtraBall(const events::ServerEBEvent&) // which may come covered
    {
        Events::Instance().Raise(events::UIPeekClicked(true, false), 0.5f);
    }
    void OnMagicBall(const events::OnMagicBallMoved&)
    {
        if (letsBallsBe) Events::Instance().Raise(events::OnSelectMagicNumber(-1), 0.5f);
    }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        flying = false;
        paid = e.totalWin;
        shown = Machine()->Board().Cards()->GetCardsTotalPrize();
    }

    std::vector<int> drawn;
    std::vector<std::string> won; // patterns, by their names
    double paid = -1, shown = -1; // by the server, on the cards
    bool atRest = false, flying = false, knowsBets = false;
    int errors = 0;
    bool letsBallsBe = true; // balls whose number could be chosen keep their own
    int framesUntilCut = -1; // of the round that is played; then the line breaks
};
