#include "backend/BonusEvents.h"
#include "backend/DeepLinkManager.h"
#include "backend/DoubleXpVO.h"
#include "backend/FriendEvents.h"
#include "backend/LevelEvents.h"
#include "backend/ProfileEvents.h"
#include "backend/TestBackend.h"
#include "bonuses/HourlyBonusController.h"
#include "bonuses/ScratchCard.h"
#include "core/EffectManager.h"
#include "core/events/Balances.h"
#include "engine/Json.h"
#include "gameshell/LevelCalls.h"
#include "models/Adverts.h"
#include "models/ContactInfo.h"
#include "models/Friends.h"
#include "models/PendingRounds.h"
#include "services/AdsManager.h"
#include <gmock/gmock.h>
#include <sstream>

using namespace events;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr const char* LevelReply =
    R"({"status": "ok", "time": 1700000100, "level": "4", "bonuses": [{"level_up_bonus": 300}], "levelMultiplier": 2,
    "levelMultiplierPuzzle": 1, "chipsLevelMultiplier": 1, "xp": 410, "all_xps": 410, "this_level_xp": 400, "next_level_xp": 800, "default_bet": 2,
    "bet_steps": [1, 2, 5, 10], "user_max_bet": 10, "loyalty_level": 2, "loyalty_point": 14, "loyalty_this_level_begin": 0, "loyalty_next_level_begin": 50,
    "reward_items": [{"type": "coins", "data": "300"}], "mission_task_id": 9, "mission_value": 4})";

struct CallsTest : testing::Test, Tracked {
    CallsTest() { backend.SignIn(); }

    SocialImpl& Session() { return SocialImpl::Instance(); }
    // Runs the call to its end and tells what was heard of it, in this order.
    std::vector<std::string> Run(Request& request)
    {
        bool over = false;
        heard.clear();
        request.OnEnd(*this, [&](Request::Result) { over = true; });
        EXPECT_TRUE(app.StepUntil([&] { return over; }));
        return heard;
    }
    template<class... E> void Listen() { (Events::Instance().AddListener(*this, &CallsTest::Hear<E>), ...); }
    template<class E> void Hear(const E& event)
    {
        std::string name = testing::internal::GetTypeName<E>();
        heard.push_back(name.substr(name.rfind(':') + 1));
        heard.back() += Told(event);
    }
    static std::string Told(const GameEvent&) { return ""; }
    static std::string Told(const SocialHourlyCollectEvent& e) { return Words(e.value); }
    static std::string Told(const SocialUserLoyaltyLevelUpEvent& e) { return Words(e.level_before, e.level_after); }
    static std::string Told(const SocialLevelUpEvent& e) { return Words(e.level, e.coins); }
    static std::string Told(const ServerLevelUpUpdateEvent& e) { return Words(e.level, e.loyalty_point_bonus); }
    static std::string Told(const SocialUserInfoBonusCollectedEvent& e) { return Words(e.type); }
    static std::string Told(const RewardAdBonusReceivedEvent& e) { return Words(e.reward); }
    static std::string Told(const SocialBonusLinkCollectedEvent& e) { return Words(e.paid); }
    static std::string Told(const SocialUserInfoUpdateEvent& e)
    {
        return Words(e.type, e.status, e.msg) + (e.error_code_num ? Words(*e.error_code_num, e.block_timers) : "");
    }
    static std::string Words(const auto&... values)
    {
        std::ostringstream text;
        ((text << ' ' << values), ...);
        return text.str();
    }

    void WatchForTheHourlyBonus()
    {
        auto rule = std::make_shared<AdsConfigVO>();
        rule->m_Type = AdsConfigVO::EAdsType::rewarded_video;
        rule->m_Trigger = AdsConfigVO::EAdsTrigger::hourly_bonus;
        backend.Answer("mobile_ads", R"({"status": "ok", "coins": 5200, "reward": 200})");
        CallAdLog(rule, "net", "success", 0);
    }

    TestApp app;
    TestBackend backend;
    std::vector<std::string> heard;
};

TEST_F(CallsTest, CollectsTheHourlyBonus)
{
    Value mission;
    Session().UpdateMission = [&](const Value& progress) { mission = progress; };
    Listen<SocialHourlyCollectEvent, ServerUserUpdateEvent>();
    backend.Answer("collect_bonus",
        R"({"status": "ok", "time": "1700000500", "update": {"bonus": {"time_next_bonus": "1700004100", "hourly_bonus_count": "2"}},
        "reward": {"value": "150"}, "reward_items": [{"type": "coins", "data": "150"}, {"type": "Coins", "data": "9"}, {"type": "coins", "data": "0"}],
        "mission_task_id": "5", "mission_value": "12"})");
    EXPECT_THAT(Run(CallCollectHourly()), ElementsAre("SocialHourlyCollectEvent 150", "ServerUserUpdateEvent"));
    EXPECT_EQ(Storage::Instance().Coins, 5150);
    EXPECT_EQ(Session().GameVO.TimeTillHourlyCollect(), 3600);
    EXPECT_EQ(Session().GameVO.BonusCount, 2);
    EXPECT_EQ(mission, Value(Table{{"mission_id", 5}, {"mission_value", 12}}));

    backend.Answer("collect_bonus", R"({"status": "error", "msg": "too early"})");
    EXPECT_THAT(Run(CallCollectHourly()), IsEmpty());
    EXPECT_EQ(Storage::Instance().Coins, 5150);
}

TEST_F(CallsTest, ClaimsALevelOnceAtATimeAndLetsGoWhateverHappens)
{
    Listen<ServerLevelRequestEvent, SocialUserLoyaltyLevelUpEvent, SocialLevelUpEvent, ServerLevelUpUpdateEvent,
        SocialMachineBetStepsUpdate>();
    backend.Answer("update_user_bonus", TestBackend::Error);
    Request& claim = CallLevelUp();
    EXPECT_EQ(&claim, &CallLevelUp());
    EXPECT_EQ(heard.size(), 1u);
    EXPECT_THAT(Run(claim), IsEmpty());

    backend.Answer("update_user_bonus", LevelReply);
    Session().MachineID = 39;
    backend.Calls();
    Run(CallLevelUp());
    Value sent = backend.Next("update_user_bonus").Json();
    EXPECT_EQ(sent["level"], 4);
    EXPECT_FALSE(sent.Has("seed"));
    EXPECT_THAT(heard,
        ElementsAre("SocialUserLoyaltyLevelUpEvent 1 2", "SocialLevelUpEvent 4 300", "ServerLevelUpUpdateEvent 4 4",
            "SocialMachineBetStepsUpdate"));
    const SocialUserVO& user = Session().GetUserVO();
    EXPECT_THAT(user.BetStepValuesList(), ElementsAre(1, 2, 5, 10));
    EXPECT_EQ(user.NewMaxBet(), std::nullopt) << "it is one of the steps";
    EXPECT_EQ(user.Level, 4);
    EXPECT_EQ(user.Coins, 5300);

    EXPECT_EQ(user.DefaultBetStep, 2);
    WriteLoginData("default_bet", 5);
    Request& late = CallLevelUp();
    Session().MachineID = 45;
    Run(late);
    EXPECT_EQ(user.DefaultBetStep, 5) << "he is in another game by now";
}

TEST_F(CallsTest, AsksForBetStepsAndKeepsTheOldOnes)
{
    Listen<SocialMachineBetStepsUpdate>();
    backend.Answer("get_machine_settings", R"({"status": "ok", "time": 1700000000, "bet_steps": [], "default_bet": 7})");
    EXPECT_EQ(Run(CallGetMachineBetSteps(3)).size(), 1u) << "the game waits for it";
    EXPECT_EQ(Session().GetUserVO().DefaultBetStep, 1);
    EXPECT_THAT(Session().GetUserVO().BetStepValuesList(), ElementsAre(1, 2, 5));

    backend.Answer("get_machine_settings", R"({"status": "ok", "time": 1700000000, "bet_steps": [3, "6"], "default_bet": 6})");
    EXPECT_EQ(Run(CallGetMachineBetSteps(3)).size(), 1u);
    EXPECT_EQ(Session().GetUserVO().DefaultBetStep, 6);
    backend.Answer("get_machine_settings", R"({"status": "ok", "time": 1700000000, "bet_steps": [40], "default_bet": 40})");
    Request& late = CallGetMachineBetSteps(3);
    Session().MachineID = 45;
    EXPECT_THAT(Run(late), IsEmpty()) << "he is in another game by now";
    EXPECT_EQ(Session().GetUserVO().DefaultBetStep, 6);
    WriteLoginData("bet_steps", {});
    EXPECT_THAT(Session().GetUserVO().BetStepValuesList(), ElementsAre(3, 6)) << "the device remembers them";
}

TEST_F(CallsTest, AnswersARequestForAContactAlsoWhenTheLineBreaks)
{
    Listen<SocialUserInfoUpdateEvent, CloseNewUserGiftPopup, SocialUserInfoBonusCollectedEvent>();
    struct Case {
        const char* reply;
        const char* heard;
    };
    for (const Case& each : {Case{R"({"status": "ok"})", "SocialUserInfoUpdateEvent email ok "},
             Case{R"({})", "SocialUserInfoUpdateEvent email error error_unknow"},
             Case{R"({"status": "error", "error_code": 3, "msg": "used"})", "SocialUserInfoUpdateEvent email error used"},
             Case{TestBackend::Error, "SocialUserInfoUpdateEvent email error error_unknow"}}) {
        backend.Answer("save_user_info", each.reply);
        EXPECT_THAT(Run(CallSubmitEmail("a@b.cd")), ElementsAre(each.heard, "CloseNewUserGiftPopup"));
    }
    backend.Answer("save_user_info", R"({"status": "error", "error_code_num": 3, "block_timers": 30, "error_code": "x"})");
    EXPECT_THAT(Run(CallVerifyPersonalInfo("123456", "email")), ElementsAre("SocialUserInfoUpdateEvent verify error  3 30"));
    backend.Answer("save_user_info", R"({"status": "ok", "email_is_collected": 2, "coins": 6000, "time": 1700000000, "bonus": 1000})");
    EXPECT_THAT(Run(CallCollectInfoBonus("email")), ElementsAre("SocialUserInfoBonusCollectedEvent email"));
    EXPECT_EQ(Storage::Instance().Coins, 6000);
    EXPECT_EQ(InfoEmailBonusStatus, 2);
    EXPECT_FALSE(EffectManager::Instance().IsEffectActive("effect_wait"));
}

TEST_F(CallsTest, TakesCreditsFromItsListsWhenItAsksForThem)
{
    backend.SignIn(R"("claim_bonuses": [{"id": "7", "user_id": "1", "coins": 120, "is_credit": "Y", "game_id": 39, "type": 0}],
        "external_contents": {"list": [{"type": "bonus", "bonus_id": "b1", "amount": 5}, {"type": "bonus", "bonus_id": "b2", "bonuses_status": "used"}, {"type": "BONUS"}]},
        "invites": [{"id": 1, "hash": "h1", "reward": 10, "invitee_platform": "google", "invitee_google_id": "g"}, {"id": 2}])");
    Listen<SocialBonusLinkCollectedEvent, SocialPendingRoundFoundEvent, SocialUserInviteRewardUpdateEvent>();
    EXPECT_EQ(Session().ContentsOf<BonusVO>(SocialImpl::Content::bonus).size(), 1u);
    DeepLinkManager::Instance().Bonus_id = "b1";
    backend.Answer("collect_free_bonus", R"({"status": "used", "msg": "no"})");
    Request& link = CallCollectBonusLink("b1");
    EXPECT_EQ(getBonusVO("b1"), nullptr);
    EXPECT_EQ(DeepLinkManager::Instance().Bonus_id, "");
    EXPECT_THAT(Run(link), ElementsAre("SocialBonusLinkCollectedEvent 0"));

    backend.Answer("collect_pending_bonus", R"({"status": "ok", "reward_items": [{"type": "coins", "data": 120}]})");
    EXPECT_THAT(Run(CallCollectPendingBonus("7")), ElementsAre("SocialBonusLinkCollectedEvent 1"));
    EXPECT_TRUE(PendingRoundVOs().empty());

    backend.Answer("get_claim_bonuses",
        R"({"status": "ok", "claim_bonuses": [{"id": "8", "user_id": "1", "coins": 1, "is_credit": "Y", "game_id": 1, "type": 0}]})");
    CallGetClaimBonuses();
    EXPECT_FALSE(backend.HasCalled("get_claim_bonuses"));
    Session().HasRoundPending = true;
    CallGetClaimBonuses();
    EXPECT_TRUE(app.StepUntil([&] { return !PendingRoundVOs().empty(); }));
    EXPECT_FALSE(Session().HasRoundPending);

    backend.Answer("update_user_bonus", R"({"status": "ok", "coins": 9000, "hash": "h1"})");
    EXPECT_THAT(Run(CallClaimInviteReward("h1")), ElementsAre("SocialUserInviteRewardUpdateEvent"));
    EXPECT_TRUE(InviteRewards().empty());
    EXPECT_EQ(Storage::Instance().Coins, 9000);
}

// A backend that knows no numbers of calls has lost the answer to a payment, and answers the question for the balance like this.
TEST_F(CallsTest, AsksForABalanceWithinReason)
{
    const std::pair<const char*, int> answers[] = {{R"({"status": "ok", "coins": 70})", 1}, {R"({"status": "ok"})", 1},
        {R"({"status": "error"})", 4}, {"{}", 4}, {"nonsense", 8}, {TestBackend::Error, 8}, {TestBackend::Silence, 48}};
    for (const auto& [answer, most] : answers) {
        SCOPED_TRACE(answer);
        backend.SignIn(R"("call": null)");
        Session().AskForClaims = AskForClaims;
        backend.Answer("collect_bonus", TestBackend::Error);
        backend.Answer("get_claim_bonuses", answer);
        Run(CallCollectHourly());
        for (int step = 0; step < 3600; ++step) {
            app.App::Step(0.5f);
            while (answer != TestBackend::Silence && app.http.Running()) app.http.Update(1); // the clock doesn't run ahead of the backend
        }
        const auto calls = backend.Calls();
        const auto asked = std::ranges::count(calls, "get_claim_bonuses", &TestBackend::Call::name);
        EXPECT_GE(asked, 1);
        EXPECT_LE(asked, most);
    }
}

TEST_F(CallsTest, RewardsAreWorthWhatTheySay)
{
    auto items = RewardItem::ParseItems(
        *ReadJson(R"([{"type": "coins", "data": "0"}, {"type": "Coins", "data": "50"}, {"type": "chips", "data": "5"}, 7,
        {"type": "loyalty", "data": {"loyalty_level": 3}}, {"type": "double_xp", "double_xp_duration": "600", "data": "1200"}, {"type": "wheel", "data": "x"},
        {"type": "double_xp", "double_xp_expired_time": 5}, {"type": "puzzle", "data": ["12", "7"]}])"));
    std::vector<double> values;
    for (const RewardItem& item : items) values.push_back(item.Value);
    EXPECT_THAT(values, ElementsAre(5, 1200, 1, 2));

    Storage::Instance().ServerTime = 50.7;
    DoubleXpVO::UpdateExpiredTime(40);
    items[1].Apply();
    EXPECT_EQ(DoubleXpVO::ExpiredTimestamp(), 1250);
    EXPECT_EQ(DoubleXpVO::GetIsOpen(), 1199);

    Listen<SocialUserLoyaltyLevelUpEvent>();
    auto loyalty = RewardItem::FactoryCreate(Table{{"type", "loyalty"}, {"data", Table{{"loyalty_level", 3}, {"loyalty_point", 70}}}});
    loyalty->Apply();
    loyalty->Apply();
    EXPECT_THAT(heard, ElementsAre("SocialUserLoyaltyLevelUpEvent 1 3"));
    EXPECT_EQ(Session().LoyaltyVO().LoyaltyPoints(), 70);
}

TEST_F(CallsTest, AdvertRulesComeFromTheLoginAndFromPurchases)
{
    using Ad = AdsConfigVO;
    const char* rules =
        R"([{"ads_id": 1, "type": "rewarded_video", "trigger": "inside_bank"}, {"ads_id": 2, "type": "interstitial", "trigger": "enter_game", "game_id": "12,15"}])";
    backend.SignIn("\"ads_big_prize\": 5, \"ads\": " + std::string(rules));
    EXPECT_EQ(GetAdsConfigVo(Ad::EAdsType::rewarded_video, Ad::EAdsTrigger::inside_bank), nullptr);
    EXPECT_EQ(GetAdsConfigVo(Ad::EAdsType::rewarded_video, Ad::EAdsTrigger::jogodo)->m_Id, 1);
    EXPECT_THAT(GetAdsConfigVo(Ad::EAdsType::interstitial, Ad::EAdsTrigger::enter_game)->m_MachineIdList, ElementsAre("12", "15"));
    RefreshAdsConfig(Table{{"ads", *ReadJson(rules)}});
    EXPECT_TRUE(GetAdsConfigVo(Ad::EAdsType::interstitial, Ad::EAdsTrigger::big_prize));
    auto rule = GetAdsConfigVo(Ad::EAdsType::rewarded_video, Ad::EAdsTrigger::inside_bank);
    ASSERT_TRUE(rule);

    Listen<RewardAdBonusReceivedEvent>();
    backend.Answer("mobile_ads", R"({"status": "ok", "coins": 5200, "reward": 200})");
    EXPECT_THAT(Run(*CallAdLog(rule, "net", "", 0)), IsEmpty()) << "nothing was watched";
    EXPECT_THAT(Run(*CallAdLog(rule, "net", "success", 0)), ElementsAre("RewardAdBonusReceivedEvent 200"));
    EXPECT_EQ(Storage::Instance().Coins, 5200);
}

TEST_F(CallsTest, AnAdvertThatIsPaidLateOnlyPays)
{
    Listen<RewardAdBonusReceivedEvent>();
    for (bool late : {false, true}) {
        if (late) backend.Once("mobile_ads", "a broken answer");
        heard.clear();
        WatchForTheHourlyBonus();
        ASSERT_TRUE(app.StepUntil([&] { return !heard.empty(); }));
        auto collects = [&] { return backend.HasCalled("collect_bonus"); };
        EXPECT_EQ(app.StepUntil(collects, late ? 0.5f : 10), !late) << "the player has gone on to his bonus without it";
        backend.Calls();
    }
}

TEST_F(CallsTest, TheHourlyBonusAfterAVideoReachesTheBalanceWhenItsViewHasGone)
{
    backend.Answer("collect_bonus",
        R"({"status": "ok", "time": 1700000500, "update": {"bonus": {"time_next_bonus": 1700004100, "hourly_bonus_count": 2}},
        "reward": {"value": 150}, "reward_items": [{"type": "coins", "data": 150}]})");
    Listen<SocialHourlyCollectEvent, CommonUpdateCoins>();
    WatchForTheHourlyBonus();
    app.StepUntil([&] { return Storage::Instance().Coins == 5350; });
    EXPECT_THAT(heard, ElementsAre("SocialHourlyCollectEvent 150", "CommonUpdateCoins"));
}

TEST_F(CallsTest, ReadsThePlayerAsTheLoginDataSay)
{
    backend.SignIn(
        R"("days_in_a_row": 8, "daily_bonus": [1, 2, 3, 4, 5, 6, 7], "collected_daily_bonus_twenty_five": 0, "new_max_bet": "x", "ab": {"bank_art": "blocky"},
        "link_network": "google", "is_link": true, "bonuses": [{"level_up_bonus": 3}, {"level_up_bonus": 4}, {}, {"level_up_bonus": 9}],
        "user_info": {"preferences": [{"preferences_id": 1, "type": "select", "question_en": "Colour?", "question_es": "", "option": [{"option_id": 3, "option": "red"}]}, {"type": "other"}],
                      "preferences_answer": [{"preferences_id": 1, "option_id": "3,5"}]})");
    const SocialUserVO& user = Session().GetUserVO();
    EXPECT_EQ(user.AmountOfDaysInARow(), 0);
    EXPECT_FALSE(user.WasDailay25Collected());
    EXPECT_EQ(user.NewMaxBet(), std::nullopt);
    EXPECT_EQ(user.CoinBankType(), SocialUserVO::eCoinBankType::Grid);
    EXPECT_EQ(user.TotalLevelUpCoinBonusFromDictionary(), 7);
    EXPECT_EQ(user.HourlyBonusAmount(), 150);
    EXPECT_EQ(user.FirstName(), "GuestID:1001");
    EXPECT_TRUE(user.IsLinked());
    ASSERT_EQ(user.Preferences().size(), 1u);
    EXPECT_EQ(user.Preferences()[0].GetQuestion(eLanguageCode::es_ES), "Colour?");
    EXPECT_EQ(user.Preferences()[0].Options[0].Option, "red");
    EXPECT_THAT(user.PreferenceAnswers()[0].OptionIDs, ElementsAre(3, 5));
    EXPECT_EQ(user.UserPendingPreferencesCount(), 1);
    EXPECT_THROW(user.IsNewUser.Get(), MissingData);
}

}
