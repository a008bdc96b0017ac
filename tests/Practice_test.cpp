#include "EachFrame.h"
#include "backend/SocialImpl.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "bonuses/DailyPopupController.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/ScratchCard.h"
#include "bonuses/SecondDayBonus.h"
#include "bonuses/wheel/WheelOffer.h"
#include "clubs/ClubSeason.h"
#include "core/events/Line.h"
#include "core/events/Rounds.h"
#include "engine/TestApp.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameserver/SFSLobby.h"
#include "gameserver/ServerLine.h"
#include "gameshell/LevelCalls.h"
#include "models/ContactInfo.h"
#include "models/Friends.h"
#include "models/PendingRounds.h"
#include "models/PuzzleModel.h"
#include "models/Survey.h"
#include "models/TutorialManager.h"
#include "models/VIPClubVO.h"
#include "practice/PracticeServer.h"
#include "rules/bingo/Cards.h"
#include "shop/OfferContents.h"
#include "shop/PigBank.h"
#include "shop/WebPay.h"
#include "social/PreferenceController.h"
#include "social/TournamentArena.h"
#include <any>
#include <chrono>
#include <filesystem>
#include <gtest/gtest.h>
#include <httplib.h>
#include <optional>
#include <thread>
#include <typeindex>
#include <unistd.h>

// The game's way to its servers without its screens: it shows what is asked, and what comes back.
namespace {

constexpr int Circus = 39;
using Result = Request::Result;

struct Practice : testing::Test, Tracked {
    Practice()
    {
        std::filesystem::remove_all(players); // of a run that was killed, and had the same number
        StartServer();
        SocialImpl::TheServer().url = practice->Url();
        EachFrame::Do(app, [this] {
            if (practice) practice->CatchUp();
        });
        Listen<events::ServerLoginEvent>();
        Listen<events::ServerSpinEvent>();
        Listen<events::ServerEBEvent>();
        Listen<events::ServerRoundOverResponseEvent>();
        Listen<events::ServerInternalError>();
        Listen<events::ServerUpdateJackpotInLobby>();
        Listen<events::ServerConnectionLostEvent>();
    }
    ~Practice() override
    {
        practice.reset();
        std::filesystem::remove_all(players);
    }
    void StartServer() // anew, if it runs
    {
        PracticeServer::Settings same{.folder = players};
        if (practice) {
            same.webPort = practice->WebPort();
            same.gamePort = practice->GamePort();
        }
        practice.reset();
        practice.emplace(same);
    }
    template<class E> void Listen() { Events::Instance().AddListener(*this, &Practice::Hear<E>); }
    template<class E> void Hear(const E& event) { heard = &typeid(E), told = event, ++counts[typeid(E)]; }
    int Lost() { return std::exchange(counts[typeid(events::ServerConnectionLostEvent)], 0); }

    template<class E, class... A> E Await(A... otherwise)
    {
        auto come = [&] {
            if (heard && *heard == typeid(E)) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the server is as quick as in an evening, the test's clock quicker
            return false;
        };
        EXPECT_TRUE(app.StepUntil(come, 30)) << typeid(E).name();
        heard = nullptr;
        auto* event = std::any_cast<E>(&told);
        return event ? *event : E(otherwise...);
    }
    template<class S, class... A> S& Open(A... to) { return app.scene.Root().GetOrAdd<ServerLine>().Open(std::make_unique<S>(to...)); }

    void SignIn()
    {
        Storage::Instance().Clean();
        auto& session = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
        session->Login(Table());
        ASSERT_TRUE(app.StepUntil([] { return bool(Storage::Instance().m_UserDataDictionary); }));
    }
    Result Run(Request& request)
    {
        std::optional<Result> result;
        request.OnEnd(*this, [&](Result end) { result = end; });
        EXPECT_TRUE(app.StepUntil([&] { return result.has_value(); }));
        return result.value_or(Result::Failed);
    }

    void AskForEverything(const std::string& mishap = {}, bool startsAnew = false);
    void Agree(const char* when)
    {
        Value score = practice->Script(R"({"later": 0, "player": 1001})")["player"]["score"];
        const Storage& storage = Storage::Instance();
        EXPECT_EQ(score["coins"].Number(), double(storage.Coins)) << when;
        EXPECT_EQ(score["chips"].Number(), double(storage.Chips)) << when;
        EXPECT_EQ(score["xp"].Number(), double(storage.Experience)) << when;
    }

    std::string players = testing::TempDir() + "practice-" + std::to_string(getpid());
    std::optional<PracticeServer> practice;
    TestApp app;
    const std::type_info* heard = nullptr;
    std::map<std::type_index, int> counts;
    std::any told;
};

TEST_F(Practice, RoundsLeaveBothSidesWithTheSameBalances)
{
    SignIn();
    Agree("signed in");

    auto& lobby = Open<SFSLobby>();
    Await<events::ServerLoginEvent>();
    lobby.CallJackpotInLobby(0);
    EXPECT_FALSE(Await<events::ServerUpdateJackpotInLobby>().jackpots.empty());

    auto& machine = Open<SFSBingoV2Impl>(Circus);
    auto rules = bingo::ReadMachines(app.files).at(Circus);
    auto login = Await<events::ServerLoginEvent>();
    Agree("at the machine");

    int open = login.cardQtd, bought = 0;
    for (int round = 1; round <= 20; ++round) {
        SCOPED_TRACE(round);
        int bet = machine.Bets()[std::size_t(round) % machine.Bets().size()].Value;
        bingo::Cards cards(rules, {login.cardNumbers.begin(), login.cardNumbers.end()}, open);
        machine.CallSpin(bet, open);
        auto draw = Await<events::ServerSpinEvent>();
        for (int number : draw.numbers) cards.Mark(number);
        events::DrawEvent last = draw;
        Agree("drawn");
        while (last.isExtraBallPendding && !last.isMegaBallPending && bought < 2 * round) {
            machine.callGetEB();
            auto ball = Await<events::ServerEBEvent>();
            cards.Mark(ball.number);
            last = ball;
            Agree("bought");
            ++bought;
        }
        EXPECT_EQ(last.win, double(cards.Prize() * bet)) << "what the cards show";
        if (last.isExtraBallPendding) machine.callCollectCredits();
        else machine.CallRoundOver();
        EXPECT_EQ(Await<events::ServerRoundOverResponseEvent>().totalWin, double(cards.Prize() * bet));
        Agree("over");
    }
    EXPECT_GT(bought, 0);
}

TEST_F(Practice, LinesBreakAndComeBack)
{
    SignIn();
    auto enter = [&]() -> SFSBingoV2Impl& {
        auto& machine = Open<SFSBingoV2Impl>(Circus);
        Await<events::ServerLoginEvent>();
        return machine;
    };
    auto& machine = enter();
    machine.CallSpin(1, 4);
    practice->Script(R"({"cut": true})");
    Await<events::ServerSpinEvent>(); // the line came back, and nothing was lost
    EXPECT_EQ(Lost(), 0);

    Open<SFSBingoV2Impl>(42);
    EXPECT_EQ(Await<events::ServerConnectionLostEvent>(true).error, "game_locked");
    EXPECT_EQ(Lost(), 1);

    practice->Script(R"({"come back": 0})");
    enter();
    practice->Script(R"({"cut": true})");
    Await<events::ServerConnectionLostEvent>(true);
    app.Step(30);
    EXPECT_EQ(Lost(), 1);
}

// Makes every call of the game twice. Each is answered so that the game understands it, and what pays does so once on both sides, even if
// a mishap befalls the first answer.
void Practice::AskForEverything(const std::string& mishap, bool startsAnew)
{
    SignIn();
    practice->Script(R"({"experience": 100, "loyalty": 4, "tiles": {}, "contents": [
            {"id": "b1", "type": "bonus", "bonus_id": "b1", "amount": 70, "reward_items": [{"type": "coins", "data": 70}, {"type": "chips", "data": 2}]},
            {"id": "w1", "type": "wheel_purchased", "product": {"product_id": "w", "items": [{"coins": [100, 200]}]}},
            {"id": "po", "type": "po", "timer_seconds": "60", "products": [{"product_id": "p1", "hash": "h1", "count_down": 50, "items": [{"after_discount_coins": 900}]}]}],
        "login": {
            "claim_bonuses": [{"id": "9", "user_id": "1001", "coins": 120, "game_id": 39, "type": 0, "is_credit": "N"}],
            "invites": [{"id": 1, "user_id": "1001", "name": "Bia", "invitee_user_id": "2", "invitee_platform": "guest", "reward": 30, "hash": "i1"}],
            "free_pig_bank": {"coins": 800, "break_level": 1}, "second_day_free_spin_reward": 3,
            "vip_club": {"message": [{"id": 4, "is_collected": "0", "reward_items": [{"type": "coins", "data": 15}]}, {"id": 5, "is_confirm": "0"}]},
            "puzzle": [{"id": 1, "status": "current", "pieces_number": 1, "puzzle_piece": [7], "reward_coins": 40, "reward_chips": 1}]}})");
    SignIn();
    SocialImpl& session = SocialImpl::Instance();
    auto code = [this] {
        std::string mail = httplib::Client("127.0.0.1", practice->WebPort()).Get("/mail")->body;
        return mail.substr(mail.find("Your code is ") + 13, 6); // the newest comes first
    };
    struct {
        const char* name;
        std::function<Request&()> call;
        Result again = Result::Refused;
        bool viewPays = false;
    } calls[] = {
        {"hourly bonus", [&]() -> Request& { return CallCollectHourly(); }},
        {"bought wheel", [&]() -> Request& { return CallPurchasedWheelSpin(); }},
        {"daily bonus", [&]() -> Request& { return CallCollectDaily(); }},
        {"level", [&]() -> Request& { return CallLevelUp(); }, Result::Ok},
        {"bet steps", [&]() -> Request& { return CallGetMachineBetSteps(1); }, Result::Ok},
        {"countdown", [&]() -> Request& { return CallUpdateCountDownOfPo("p1", [](int left) { EXPECT_EQ(left, 50); }); }, Result::Ok},
        {"timer", [&]() -> Request& { return CallGetPOTimer("po"); }, Result::Ok},
        {"web order", [&]() -> Request& { return CallGetProductHash("h1"); }, Result::Ok},
        {"web purchases", [&]() -> Request& { return CallGetSecretPurchase(); }, Result::Ok},
        {"missions", [&]() -> Request& { return session.Command("mission", {{"type", "get_mission_task_info"}}); }, Result::Ok},
        {"race", [&]() -> Request& { return session.Command("mission", {{"type", "get_tournament_list"}}); }, Result::Ok},
        {"another mission",
            [&]() -> Request& {
        return session.Command(
            "mission", {{"type", "refresh"}, {"task_id", ReadLoginData("mission.task_list")[0]["id"].Text("1")}}, Once{});
    }},
        {"puzzle", [&]() -> Request& { return CallCollectPuzzle(); }},
        {"tournaments", [&]() -> Request& { return CallTournamentHistory(); }, Result::Ok},
        {"clubs", [&]() -> Request& { return CallGetClubSeasonData(); }, Result::Ok},
        {"e-mail", [&]() -> Request& { return CallSubmitEmail("ana@example.com"); }, Result::Ok},
        {"its code", [&]() -> Request& { return CallVerifyPersonalInfo(code(), "email"); }, Result::Ok},
        {"its bonus", [&]() -> Request& { return CallCollectInfoBonus("email"); }},
        {"phone", [&]() -> Request& { return CallSubmitPhone("+55 11 99999-0000"); }, Result::Ok},
        {"its code", [&]() -> Request& { return CallVerifyPersonalInfo(code(), "telephone"); }, Result::Ok},
        {"its bonus", [&]() -> Request& { return CallCollectInfoBonus("telephone"); }},
        {"messages", [&]() -> Request& { return CallUpdateSMSSetting(1); }, Result::Ok},
        {"survey",
            [&]() -> Request& { return CallSubmitSurvey({{"answers", R"([{"question_id": 1, "option_id": ["2"], "answer_text": ""}])"}}); },
            Result::Refused, true},
        {"preferences",
            [&]() -> Request& {
        return CallSaveUserPreference({{"answers", R"([{"preferences_id": 2, "option_id": [4, 6], "answer_text": ""}])"}});
    }, Result::Ok},
        {"tutorial step", [&]() -> Request& { return CallSaveTutorial(1); }, Result::Ok},
        {"link bonus", [&]() -> Request& { return CallCollectBonusLink("b1"); }},
        {"piggy bank", [&]() -> Request& { return CallCollectNewUserPigbank(); }},
        {"left round", [&]() -> Request& { return CallCollectPendingBonus("9"); }},
        {"second day", [&]() -> Request& { return CallCollectSecondDayBonus(); }},
        {"VIP gift", [&]() -> Request& { return CallConfirmVIPMessage(4, true); }},
        {"VIP message", [&]() -> Request& { return CallConfirmVIPMessage(5, false); }},
        {"friend who came", [&]() -> Request& { return CallClaimInviteReward("i1"); }},
    };
    app.Step(0.5f); // the sign-in has its answers
    for (const auto& [name, call, again, viewPays] : calls) {
        bool breaks = !mishap.empty() && again == Result::Refused;
        if (breaks) practice->Script(R"({"do": ")" + mishap + "\"}");
        Result first = Run(call());
        if (breaks && startsAnew) StartServer();
        if (breaks && first == Result::Failed) first = Run(call()); // he presses again
        EXPECT_EQ(first, Result::Ok) << name;
        if (viewPays && (mishap.empty() || mishap == "lose")) { // an answer that is told again has the balances
            Value score = practice->Script(R"({"later": 0})")["player"]["score"];
            EXPECT_GT(score["coins"].Number(), double(Storage::Instance().Coins)) << name;
            Storage::Instance().Coins = score["coins"].Number();
            Storage::Instance().Chips = score["chips"].Number();
        }
        Agree(name);
        EXPECT_EQ(Run(call()), again) << name << " again";
        Agree(name);
    }
    EXPECT_EQ(session.GetUserVO().PreferenceAnswers()[0].OptionIDs, (std::vector{4, 6}));
}

TEST_F(Practice, AnswersWhatTheGameAsks) { AskForEverything(); }
TEST_F(Practice, PaysOnceWhenAnswersComeHalf) { AskForEverything("spoil"); }
TEST_F(Practice, PaysOnceWhenAnswersAreLost) { AskForEverything("drop"); }
TEST_F(Practice, PaysOnceWhenRequestsAreLost) { AskForEverything("lose"); }
TEST_F(Practice, PaysOnceWhenTheServerEndsBeforeItsAnswer) { AskForEverything("drop", true); }

}
