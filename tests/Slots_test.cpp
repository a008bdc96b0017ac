#include "SignedIn.h"
#include "core/events/Rounds.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include "slots/SlotMachine.h"
#include "slots/deep_treasure/ShellGame.h"
#include "slots/penguin_pop/LaunchGame.h"
#include "ui/PopupManager.h"
#include <sstream>

// The slot machines as they are played: over the line to the practice server, with reels, lever and bar.
namespace {

struct Slots : SignedIn {
    explicit Slots(const PracticeServer::Settings& server = {.strict = true}) : SignedIn(server, TestApp::Headless())
    {
        Events::Instance().AddListener(*this, &Slots::OnSpin);
        Events::Instance().AddListener(*this, &Slots::OnRoundOver);
        Events::Instance().AddListener(*this, &Slots::OnLowBalance);
        Events::Instance().AddListener(*this, &Slots::OnJackpot);
    }
    SlotMachine* Machine() const { return dynamic_cast<SlotMachine*>(OpenGame::Game()); }
    void Enter(const std::string& view)
    {
        Ref<Object> before;
        if (Machine()) before = &Machine()->object();
        SocialEngine::Instance().loadView(view);
        ASSERT_TRUE(Await([&] {
            return !before && Machine() && Machine()->Status().phase == Phase::Idle && app.Shows("Play Buttons/Play") &&
                Machine()->CurrentBet() > 1;
        }));
        app.Step(1);
    }
    void OnSpin(const events::ServerSpinEvent& e)
    {
        ++begun;
        told = e.win + e.ganhoBonus;
    }
    void OnRoundOver(const events::ServerRoundOverResponseEvent& e)
    {
        ++ended;
        paid = e.totalWin;
        shown = Machine()->GetTotalPrize();
        if (!lies) EXPECT_EQ(shown, paid);
        won += paid;
    }
    void OnLowBalance(const events::UILowBalanceSpinEvent& e) { lacks = e.m_Type; }
    void OnJackpot(const events::ServerJackpotUpdateEvent& e) { jackpots.push_back(e.jackpot); }
    void Hold(const char* name, float seconds)
    {
        Object* target = app.Find(name);
        app.input.Down(1, target->ToWorld(target->LocalRect().Center()));
        if (seconds > 0) app.Step(seconds);
        app.input.Up(1);
    }
    // Plays whatever the reels have opened, collects, and looks at no celebration for long.
    bool Over()
    {
        for (const char* name : {"Start", "Go On", "Pick 1", "Pick 2", "Pick 3", "Pick 4", "Pick 5", "Pick 6", "Pick 7", "Pick 8", "Pick 9",
                 "Pick 10", "Stop Wheel", "Die 2", "Spin Wheels", "Medal 3", "Lock 1", "Collect Spins", "Box 1", "Box 2", "Box 3", "Accept",
                 "Cage 1", "Cage 2", "Cage 3", "Cage 4", "Cage 5", "Wreck", "Shell 1", "Coin 1", "Coin 2", "Coin 3", "Coin 4", "Coin 5",
                 "Coin 6", "Coin 7", "Coin 8", "Coin 9", "Coin 10", "Coin 11", "Coin 12", "Content/Collect", "Close", "Confirm", "Veil"})
            if (app.Shows(name)) Hold(name, 0);
        for (const char* name : {"Kick", "Throw"})
            if (app.Shows(name)) Hold(name, 0.2f);
        return Machine()->Status().phase == Phase::Idle;
    }

    void BeginANewLine()
    {
        for (int refusals = 0; refusals < 2; ++refusals) {
            practice.Script(R"({"do": "refuse", "on": "solicitajogada"})");
            ASSERT_TRUE(Machine()->CallSpin());
            ASSERT_TRUE(Await([&] { return Over(); }));
        }
    }

    int begun = 0, ended = 0;
    double paid = -1, shown = -1, won = 0, told = 0;
    bool lies = false;            // a script tells another win than the server pays
    std::string lacks;            // "coin" or "chip": what the player was told to be short of
    std::vector<double> jackpots; // as the player was told them
};

const std::vector<std::string>& Views()
{
    static const auto views = [] {
        std::vector<std::string> names;
        for (const auto& [id, machine] : slots::ReadMachines(Files(ProjectData, ""))) names.push_back(machine.name);
        return names;
    }();
    return views;
}

// By hand, with the reels stopped at any moment: what is shown is what is paid, and each round ends once.
TEST_F(Slots, ShowWhatTheServerPays)
{
    Random player(3);
    for (const std::string& view : Views()) {
        Enter(view);
        won = 0;
        for (int round = 1; round <= 30; ++round) {
            begun = ended = 0; // more than one with free spins
            ASSERT_TRUE(Machine()->CallSpin()) << view << ", round " << round;
            if (player.Chance(0.8)) {
                Await([&, frames = player.Below(30)]() mutable {
                    return ended || (Machine()->Status().phase != Phase::Asked && frames-- <= 0);
                });
                Events::Instance().Raise(events::UIStopClicked());
            }
            ASSERT_TRUE(Await([&] { return Over(); })) << view << ", round " << round;
            ASSERT_EQ(ended, begun);
        }
        EXPECT_GT(won, 0);
        EXPECT_TRUE(Agree()) << view;
    }
}

// Another server: its lines and pays have numbers and texts of their own, and it leaves out what needn't be said.
struct SlotsElsewhere : Slots {
    SlotsElsewhere() : Slots({.strict = true, .speaksOtherwise = true})
    {
        Events::Instance().AddListener(*this, &SlotsElsewhere::OnLogin);
        Events::Instance().AddListener(*this, &SlotsElsewhere::OnReply);
        Events::Instance().AddListener(*this, &SlotsElsewhere::OnEnd);
    }
    void OnLogin(const events::ServerLoginEvent& e) { login = e.reply; }
    void OnReply(const events::ServerSpinEvent& e)
    {
        spin = e.reply;
        lit = 0;
    }
    bool NamesLines() const { return Machine()->Rules().dialect == slots::Machine::Dialect::Base && Machine()->Rules().lines.size() > 1; }
    void OnEnd(const events::ServerRoundOverResponseEvent&)
    {
        if (!NamesLines()) return;
        slots::CellSet named = Named(), openers = Machine()->Rules().Openers(spin["icons"].As<std::vector<int>>().value());
        wins += named != 0;
        EXPECT_EQ(lit | Lit() | openers, named | openers) << WriteJson(spin);
    }
    slots::CellSet Named() const
    {
        slots::CellSet cells = 0;
        const Value &won = spin["won_pattern_index_bye_line"], &pays = login["patterns"];
        auto lines = login["line_position"].As<std::vector<std::vector<int>>>().value_or(Machine()->Rules().lines);
        for (std::size_t i = 0; i < won.Size(); ++i)
            for (std::size_t pay = 0; pay < pays.Size(); ++pay) {
                if (pays[pay]["id"].Int() != won[i]["pattern_id"].Int()) continue;
                std::istringstream icons(pays[pay]["pattern"].Text());
                std::string icon;
                for (int cell : lines.at(std::size_t(won[i]["line"].Int() - 1)))
                    if (std::getline(icons, icon, 'i') && icon != "0") cells |= 1u << cell;
            }
        return cells;
    }
    slots::CellSet Lit() const
    {
        slots::CellSet cells = 0;
        const auto& reels = Machine()->m_Reels;
        for (std::size_t reel = 0; reel < reels.size(); ++reel)
            for (int row = 0; row < Machine()->Rules().rows; ++row)
                for (Object* tile : reels[reel]->m_Tiles->Children())
                    if (Object* marker = tile->Child("Marker");
                        marker && marker->Active() && std::abs(tile->WorldPosition().y - reels[reel]->PlaceOf(row).y) < 5)
                        cells |= 1u << (std::size_t(row) * reels.size() + reel);
        return cells;
    }
    Value login, spin;
    slots::CellSet lit = 0; // since the reels have begun to turn: first all lines, then one by one
    int wins = 0;
};

TEST_F(SlotsElsewhere, LightWhatTheServerNames)
{
    for (const std::string& view : Views()) {
        Enter(view);
        for (int round = wins = 0; round < 30; ++round) {
            begun = ended = 0;
            ASSERT_TRUE(Machine()->CallSpin()) << view << ", round " << round;
            bool over = Await([&] {
                lit |= Lit();
                return Over() && ended == begun;
            });
            ASSERT_TRUE(over) << view << ", round " << round;
        }
        EXPECT_TRUE(wins > 0 || !NamesLines()) << view;
        EXPECT_TRUE(Agree()) << view;
    }
}

// Each game that the reels can open is played to its end, brings what the server says, and is paid once: by hand, when auto play has
// opened it, when the line breaks in its middle, and on a new line, which begins after two refusals.
TEST_F(Slots, PlayEveryBonusGameInEachWay)
{
    enum Way { ByHand, InAutoPlay, WithACutLine, OnANewLine };
    for (const std::string& view : Views()) {
        Enter(view);
        const slots::Machine& rules = Machine()->Rules();
        for (const auto& bonus : rules.bonuses) {
            Table result{{"bonus", bonus.name}};
            // a game that no line of icons opens comes with free spins, or when the meter is full
            if (!bonus.icon && !std::ranges::count(rules.pays, bonus.name, &slots::Pay::bonus))
                result = {{"free spins", 2}, {"meter", 1000}};
            for (Way way : {ByHand, InAutoPlay, WithACutLine, OnANewLine}) {
                SCOPED_TRACE(view + ", " + bonus.name + ", way " + std::to_string(way));
                if (way == OnANewLine) BeginANewLine();
                practice.Script(WriteJson(Table{{"result", result}}));
                begun = ended = 0;
                Machine()->SetAutoMode(way == InAutoPlay);
                ASSERT_TRUE(Machine()->CallSpin());
                if (way == WithACutLine) {
                    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Held; }));
                    app.Step(2);
                    practice.Script(R"({"cut": true})");
                }
                ASSERT_TRUE(Await([&] {
                    if (ended) Machine()->SetAutoMode(false);
                    return Over() && ended > 0;
                }));
                EXPECT_EQ(ended, begun);
                EXPECT_EQ(shown, paid);
                EXPECT_TRUE(Agree());
            }
        }
    }
}

// A player who goes home in the middle of one gets what it was worth, once.
TEST_F(Slots, OweABonusGameToAPlayerWhoLeavesIt)
{
    for (const std::string& view : Views()) {
        Enter(view);
        std::vector<std::string> names;
        for (const auto& bonus : Machine()->Rules().bonuses)
            if (std::ranges::count(Machine()->Rules().pays, bonus.name, &slots::Pay::bonus)) names.push_back(bonus.name);
        for (const std::string& name : names) {
            SCOPED_TRACE(view + ", " + name);
            if (!Machine()) Enter(view);
            practice.Script(WriteJson(Table{{"result", Table{{"bonus", name}}}}));
            double price = Machine()->CurrentBet() * Machine()->Units(), before = ServersCoins();
            ASSERT_TRUE(Machine()->CallSpin());
            ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Held; }));
            app.Step(2);
            SocialEngine::Instance().loadView("Lobby");
            bool welcomed = false;
            Await([&] {
                if (app.Shows("popup_daily/Close")) { // these coins aren't the round's
                    Hold("popup_daily/Close", 0);
                    return false;
                }
                welcomed = welcomed || app.Shows("Collect");
                for (const char* button : {"Collect", "Close"})
                    if (app.Shows(button)) Hold(button, 0); // others greet him too
                return welcomed && !app.Shows("Collect");
            }, 60);
            Await([] { return false; }, 20);
            EXPECT_TRUE(welcomed || told == 0);
            if (told > 0) EXPECT_EQ(ServersCoins(), before - price + told); // otherwise it depended on the player
            EXPECT_EQ(Storage::Instance().Coins, ServersCoins());
        }
    }
}

// The machine plays them by itself, each shown and paid like any other round, and the purse may be empty.
TEST_F(Slots, PlayFreeSpinsToTheirEnd)
{
    Enter("Kingdom");
    practice.Script(R"({"result": {"free spins": 3}})");
    ended = 0;
    ASSERT_TRUE(Machine()->CallSpin());
    double sum = 0;
    for (int round = 1; round <= 4; ++round) {
        ASSERT_TRUE(Await([&] {
            Over();
            return ended == round;
        })) << round;
        EXPECT_EQ(shown, paid);
        if (round < 4) EXPECT_NE(Machine()->Status().phase, Phase::Idle) << "nobody may spin in between";
        if (round == 1) practice.Script(R"({"coins": 0})");
        if (round < 4) practice.Script(R"({"result": {"free spins": 0}})");
        sum += round > 1 ? paid : 0;
    }
    EXPECT_TRUE(Await([&] { return Over(); }));
    EXPECT_TRUE(Await([&] { return Storage::Instance().Coins == sum; }));
}

// Also those that lay in locks.
TEST_F(Slots, CountDownFreeSpins)
{
    Enter("VuvuzivUredez");
    practice.Script(R"({"result": {"bonus": "locks"}})");
    begun = 0;
    ASSERT_TRUE(Machine()->CallSpin());
    for (int spin : {2, 3}) {
        ASSERT_TRUE(Await([&] {
            Over();
            return begun == spin;
        }));
        EXPECT_EQ(app.TextOf("Panel/Left/Count"), std::to_string(Machine()->Series().Left()));
    }
}

// An error while the player still looks at his win: the next round isn't touched.
TEST_F(Slots, CloseEachRoundOnce)
{
    Enter(Views().front());
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Closing; }));
    practice.Script(R"({"push": {"command": "erro", "keys": {"mensagem": "no"}}})");
    ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; }));
    EXPECT_EQ(ended, 1);
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over(); }));
    EXPECT_EQ(begun, 2);
    EXPECT_EQ(ended, 2);
    EXPECT_TRUE(Agree());
}

// Auto play waits for them, and goes on by itself.
TEST_F(Slots, GoOnInAutoPlayAfterFreeSpins)
{
    Enter("Kingdom");
    practice.Script(R"({"result": {"free spins": 1}})");
    ended = 0;
    Machine()->SetAutoMode(true);
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] {
        Over();
        return ended == 1;
    }));
    EXPECT_FALSE(Machine()->AutoMode());
    practice.Script(R"({"result": {"free spins": 0}})");
    EXPECT_TRUE(Await([&] {
        Over();
        return ended >= 3;
    }));
    EXPECT_TRUE(Machine()->AutoMode());
    Machine()->SetAutoMode(false);
}

// The sign tells what this bet can win, however often the machine has signed in.
TEST_F(Slots, ShowTheJackpotOfTheirBet)
{
    Enter("Halloween");
    ASSERT_NE(Machine()->CurrentBet(), 10000) << "which wins all of it";
    auto shown = [&] {
        std::string text = app.TextOf("Jackpot/Amount");
        std::erase(text, ',');
        return std::atof(text.c_str());
    };
    app.Step(5);
    double before = shown();
    ASSERT_GT(before, 0);
    BeginANewLine();
    EXPECT_NEAR(shown() / before, 1, 0.1);
}

// Some servers tell other numbers under the same key, at machines that have no free spins.
TEST_F(Slots, PlayOnlyFreeSpinsThatWereWon)
{
    practice.Script(R"({"on": "login", "with": {"premiosPagos": [3, 2, 0, 1]}})");
    Enter("Halloween");
    app.Step(10);
    EXPECT_EQ(begun, 0);
    practice.Script(R"({"on": "solicitajogada", "with": {"noOfSpins": 5, "multiplier": 2}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over(); }));
    app.Step(10);
    EXPECT_EQ(begun, 1);
}

TEST_F(Slots, CelebrateAJackpotThatIsToldAfterItsRound)
{
    Enter("Kingdom");
    practice.Script(R"({"result": {"icons": [2, 3, 4, 5, 6, 7, 8, 9, 2, 3, 4, 5, 6, 7, 8]}})"); // wins nothing
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over() && ended > 0; }));
    events::ServerJackpotWinEvent won;
    for (double coins : {500, 700}) {
        won.jackpotWinAmount = coins;
        Events::Instance().Raise(won);
        EXPECT_EQ(Machine()->Status().jackpot, coins) << "each stands for itself";
    }
    EXPECT_TRUE(Await([&] { return app.Shows("popup_jackpot"); }, 20));
    PopupManager::Instance().closeAll();
    app.Step(1);

    practice.Script(R"({"result": {"free spins": 2}})");
    ended = 0;
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return ended == 1; }));
    for (double coins : {500, 700}) {
        won.jackpotWinAmount = coins;
        Events::Instance().Raise(won);
        EXPECT_EQ(Machine()->Status().jackpot, coins) << "between free spins, too";
    }
}

// Otherwise the balls would count on a card that the server doesn't have any more.
TEST_F(Slots, WaitForTheNewNumbersOfTheirCard)
{
    Enter("ZozovArede");
    for (const char* trouble :
        {R"({"do": "delay", "on": "solicitanumeros", "seconds": 3})", R"({"do": "refuse", "on": "solicitanumeros"})"}) {
        practice.Script(trouble);
        Events::Instance().Raise(events::UIChangeNumberEvent());
        EXPECT_FALSE(Machine()->CallSpin()) << trouble;
        ASSERT_TRUE(Await([&] { return Machine()->Status().phase == Phase::Idle; })) << trouble;
    }
    EXPECT_TRUE(Machine()->CallSpin());
}

// Golden tournaments that cost chips cost nothing else.
TEST_F(Slots, AskForWhatATournamentCosts)
{
    Enter("Halloween");
    constexpr int Much = 2'000'000'000;
    struct {
        TournamentData tournament;
        const char* missing;
    } cases[]{{{.IsGolden = true, .OptInCoins = Much, .OptInChip = 1}, ""}, {{.IsGolden = true, .OptInChip = Much}, "chip"},
        {{.IsGolden = true, .OptInCoins = Much}, "coin"}, {{.OptInCoins = Much, .OptInChip = 1}, "coin"}};
    for (const auto& [tournament, missing] : cases) {
        lacks.clear();
        Events::Instance().Raise(events::UIClickJoinTournament(std::make_shared<const TournamentData>(tournament)));
        EXPECT_EQ(lacks, missing);
    }
}

// What lies below the medals that the player leaves comes from the server too.
TEST_F(Slots, TurnOverTheMedalsOfTheirServer)
{
    Enter("DodedevodO");
    practice.Script(R"({"on": "solicitajogada", "with": {"monsterBonus": true, "innerChange": 2, "outterChange": 3,
        "modalList": [5, 3, 7, 4], "monsterBonusWon": 3000, "tipoBonus": 2}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return app.Shows("Medal 4/Value") || Over(); }));
    app.Step(0.5f);
    std::string seen;
    for (int medal = 1; medal <= 4; ++medal) seen += app.TextOf("Medal " + std::to_string(medal) + "/Value") + " ";
    EXPECT_EQ(seen, "x3 x7 x5 x4 ");
}

TEST_F(Slots, BringWhatTheDeerShow)
{
    Enter("AnimalSlot");
    practice.Script(R"({"on": "solicitajogada", "with": {"buff_id": 1, "bonus": [10, 20, 0], "current_bonus": 999}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over() || app.Shows("Pick 2/Value"); }));
    EXPECT_EQ(app.TextOf("Pick 1/Value") + " " + app.TextOf("Pick 2/Value"), "10 20");
}

// A server may have prizes for more things than lie there.
TEST_F(Slots, EndAGameWhenNothingIsLeftToTake)
{
    Enter("AnimalSlot");
    List prizes;
    for (int coins = 10; coins < 40; ++coins) prizes.push_back(coins);
    practice.Script(WriteJson(Table{{"on", "solicitajogada"}, {"with", Table{{"buff_id", 1}, {"bonus", prizes}}}}));
    ASSERT_TRUE(Machine()->CallSpin());
    EXPECT_TRUE(Await([&] { return app.Shows("Content/Collect") || Over(); }));
    EXPECT_TRUE(app.Shows("Content/Collect"));
}

// More coins than 32 bits can count.
TEST_F(Slots, TellGreatPrizesWhole)
{
    struct {
        const char *view, *keys, *thing, *prize;
    } cases[]{{"AnimalSlot", R"({"buff_id": 1, "bonus": [5000000000, 0]})", "Pick 1/Value", "5,000,000,000"},
        {"FootBall", R"({"cup_list": [5000000000, 5000000000, 5000000000], "cup_bonus": 5000000000})", "Pick 1/Value", "5,000,000,000"}};
    lies = true;
    for (const auto& [view, keys, thing, prize] : cases) {
        Enter(view);
        practice.Script(std::string(R"({"on": "solicitajogada", "with": )") + keys + "}");
        ASSERT_TRUE(Machine()->CallSpin());
        EXPECT_TRUE(Await([&] { return Over() || app.Shows(thing); })) << view;
        EXPECT_EQ(app.TextOf(thing), prize);
        ASSERT_TRUE(Await([&] { return Over(); }));
    }
}

TEST_F(Slots, ShowTheSymbolsThatTheyKnow)
{
    lies = true;
    Enter("Halloween");
    practice.Script(R"({"on": "solicitajogada", "with": {"figuras": [1, 2, 3, 4, 5, 99, 99, 99, 3, 4, 1, 2], "tipoBonus": 0, "ganho": 30.0,
        "linhasPremiadas": [1, 2], "figurasPremiadas": [99]}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over(); }));
    auto shows = [&](int reel, int row) { // in this place
        for (Object* tile : Machine()->m_Reels[std::size_t(reel)]->m_Tiles->Children())
            if (std::abs(tile->WorldPosition().y - Machine()->m_Reels[std::size_t(reel)]->PlaceOf(row).y) < 5)
                return std::string(tile->GetBelow<Image>()->Enabled() ? tile->GetBelow<Image>()->GetSprite().Name() : "");
        return std::string("no tile");
    };
    const auto& icons = Machine()->Rules().icons;
    EXPECT_EQ(shows(0, 0), "slots/witchs_brew/symbols/" + icons[1]);
    EXPECT_EQ(shows(3, 1), "slots/witchs_brew/symbols/" + icons[3]);
    EXPECT_EQ(shows(1, 1), "") << "newer than the game";
    EXPECT_EQ(shows(2, 2), "") << "not told";
}

// Some say it only of the box that held it.
TEST_F(Slots, CelebrateTheJackpotOfABox)
{
    lies = true;
    for (bool playsOn : {false, true}) {
        Enter("VuvuzivUredez");
        practice.Script(R"({"result": {"bonus": "boxes"}})");
        practice.Script(R"({"on": "open_box", "with": {"isJackPotWin": true, "current_prize": 7000}})");
        ASSERT_TRUE(Machine()->CallSpin());
        Machine()->SetAutoMode(playsOn);
        ASSERT_TRUE(Await([&] {
            if (!app.Shows("popup_jackpot")) Over();
            return app.Shows("popup_jackpot");
        })) << playsOn;
        app.Step(6);
        EXPECT_EQ(app.TextOf("popup_jackpot/Plate/Amount"), "7,000") << playsOn;
        PopupManager::Instance().closeAll();
    }
}

// Prizes of games, and those of the oldest servers, stand in no message.
TEST_F(SlotsElsewhere, ExplainOnlyWhatIsKnown)
{
    for (const char* view : {"Halloween", "Kingdom"}) {
        Enter(view);
        Events::Instance().Raise(events::UIInfoButtonClickedEvent());
        app.Step(1);
        Object* help = app.Find("popup_slot_help");
        EXPECT_EQ(help->FindBelow("Pays") != nullptr, std::string_view(view) == "Kingdom") << view;
        for (Object* game : help->FindBelow("Games")->Children()) EXPECT_EQ(game->Part<Text>("Prize").PlainText(), "") << view;
        app.Tap("popup_slot_help/Close");
        app.Step(1);
    }
}

TEST_F(Slots, TellThePaysOfTheirServer)
{
    practice.Script(R"({"on": "iniciar", "with": {"patterns": [{"id": 1, "pattern": "i2i2i2", "value": 7}]}})");
    Enter("VuvuzivUredez");
    EXPECT_EQ(app.TextOf("Pay 2/Prize"), "x7");
    BeginANewLine();
    EXPECT_EQ(app.TextOf("Pay 8/Prize"), "x350");
    for (const slots::Pay& pay : Machine()->Rules().pays)
        if (pay.prize > 0) EXPECT_EQ(app.TextOf("Pay " + std::to_string(pay.icon) + "/Prize"), "x" + std::to_string(pay.prize));
}

// Each bet can win all of it, even if the server names a share.
TEST_F(Slots, ShowAWholeJackpotAtEachBet)
{
    practice.Script(R"({"on": "iniciar", "with": {"betConfig": [{"bet": 1, "jackpotRate": 0.5}]}})");
    Enter("VuvuzivUredez");
    practice.Script(R"({"push": {"command": "atualizaacumulado", "keys": {"acumulado": 654321.0}}})");
    EXPECT_TRUE(Await([&] { return std::ranges::count(jackpots, 654'321) > 0; }, 30)); // the practice server tells its own, too
}

// Its reels rest on one icon or on two, and the server lists them for each reel.
TEST_F(Slots, RestOnTheIconsOfEachReel)
{
    Enter("VuvuzivUredez");
    practice.Script(R"({"result": {"icons": [2, 2, 2, 0, 0, 0]}})");
    practice.Script(R"({"on": "solicitajogada", "with": {"icons": [2]}})");
    ASSERT_TRUE(Machine()->CallSpin());
    EXPECT_TRUE(Await([&] { return app.Shows("Line Prize"); }));
}

// The server may tell of the played bet only. Of two cells on one reel the last one counts.
TEST_F(Slots, KeepTheLanternsOfOtherBets)
{
    Enter("Kingdom");
    auto spin = [&](const std::string& cells) {
        std::string bet = "{\"bet\": " + std::to_string(Machine()->CurrentBet());
        practice.Script(R"({"on": "solicitajogada", "with": {"amount_by_bet": [)" + bet + R"(, "amount": 3}], "lantern_wild_position": [)" +
            bet + ", \"lantern_wild_pos\": [" + cells + "]}]}}");
        int before = ended;
        ASSERT_TRUE(Machine()->CallSpin());
        ASSERT_TRUE(Await([&] { return Over() && ended > before; }));
        app.Step(2);
    };
    auto lanterns = [&]() -> auto& { return app.Find("Sky")->Children(); };
    spin("1, 6");
    ASSERT_EQ(lanterns().size(), 1u);
    EXPECT_NEAR(lanterns()[0]->WorldPosition().y, Machine()->m_Reels[1]->PlaceOf(1).y, 1);
    app.Tap("Bet Selector/Less");
    app.Step(3);
    EXPECT_EQ(lanterns().size(), 0u);
    spin("");
    app.Tap("Bet Selector/More");
    app.Step(3);
    EXPECT_EQ(lanterns().size(), 1u);
}

// The small jackpot has a least bet of its own, which the server doesn't tell.
TEST_F(Slots, LockAJackpotThatNeedsAHigherBetFromNowOn)
{
    Enter("Halloween");
    auto locked = [&](const char* sign) { return app.Shows(std::string(sign) + "/Lock"); };
    EXPECT_FALSE(locked("Jackpot") || locked("Small Jackpot"));
    practice.Script(R"({"on": "finalizajogada", "with": {"jackpot_min_bet": 1000000}})");
    ASSERT_TRUE(Machine()->CallSpin());
    ASSERT_TRUE(Await([&] { return Over() && ended > 0; }));
    EXPECT_TRUE(locked("Jackpot"));
    EXPECT_FALSE(locked("Small Jackpot"));
}

// Two signs of free spins on the first reels: the third one turns on, while it shines.
TEST_F(Slots, HoldTheirBreathWhenOneSymbolIsMissing)
{
    Enter("RomanAdventure");
    int free = Machine()->Rules().freeSpins->icon;
    auto holds = [&](int first, int second) {
        List icons{first, second, 5, 2, 8, 2, 4, 6, 3, 9, 3, 7, 8, 5, 2}; // wins nothing
        practice.Script(WriteJson(Table{{"result", Table{{"icons", icons}}}}));
        EXPECT_TRUE(Machine()->CallSpin());
        bool shone = false;
        EXPECT_TRUE(Await([&] {
            const ScrollReel& third = *Machine()->m_Reels[2];
            shone |= third.Rolling() && !Machine()->m_Reels[1]->Rolling() && third.m_LightFrame->Alpha() > 0;
            return Over();
        }));
        return shone;
    };
    EXPECT_TRUE(holds(free, free));
    EXPECT_FALSE(holds(free, 1));
}

// However long the button was held, a penguin passes through where the baskets hang.
TEST_F(Slots, ThrowPenguinsWhereTheBasketsAre)
{
    Enter("DavEza");
    auto* game = app.scene.Root().GetBelow<LaunchGame>(Inactive::Include);
    ASSERT_TRUE(game && game->m_Baskets && game->m_Ramp);
    Rect field = game->m_Baskets->LocalRect();
    for (int level = 1; level <= 4; ++level) {
        int frames = 0;
        for (float time = 0; time < 4; time += 0.02f)
            frames +=
                field.Contains(game->m_Baskets->ToLocal(game->m_Ramp->WorldPosition() + LaunchGame::Thrown(game->m_Flight, level, time)));
        EXPECT_GT(frames, 20) << level;
    }
}

// Also on a phone that draws few frames.
TEST_F(Slots, KeepTheirShellsApart)
{
    Enter("UnderWater");
    auto* game = app.scene.Root().GetBelow<ShellGame>(Inactive::Include);
    ASSERT_TRUE(game);
    auto places = [&] {
        std::vector<float> all;
        for (const auto& shell : game->m_Shells) all.push_back(shell->Position().x);
        std::ranges::sort(all);
        return all;
    };
    const std::vector<float> before = places();
    game->Open({.prizes = {10, 20, 30}, .win = 20}, [] {});
    for (int frame = 0; frame < 100; ++frame) app.App::Step(0.1f);
    EXPECT_EQ(places(), before);
}

// A refusal, or an answer that makes no sense, ends nothing but its round.
TEST_F(Slots, GoOnAfterWhatMakesNoSense)
{
    for (const std::string& view : Views()) {
        Enter(view);
        for (const char* trouble : {R"({"do": "refuse", "on": "solicitajogada"})",
                 R"({"on": "solicitajogada", "with": {"icons": [99, -1, 3], "figuras": [99], "tipoBonus": 2}})",
                 R"({"on": "solicitajogada", "with": {"icons": [], "figuras": [], "tipoBonus": 1, "posicoesArrayBonus": [77]}})"}) {
            practice.Script(trouble);
            ended = 0;
            Machine()->CallSpin();
            ASSERT_TRUE(Await([&] { return Over(); })) << trouble;
            PopupManager::Instance().closeAll();
            app.Step(2);
            ended = 0;
            ASSERT_TRUE(Machine()->CallSpin()) << trouble;
            ASSERT_TRUE(Await([&] { return Over() && ended > 0; })) << trouble;
            app.Step(5);
        }
    }
}

}
