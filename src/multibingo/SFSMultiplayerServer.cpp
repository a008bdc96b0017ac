#include "multibingo/SFSMultiplayerServer.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/EnumNames.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/ReplyKeys.h"
#include <algorithm>

using namespace events;
using namespace multibingo;

namespace {

constexpr int BlackoutGame = 75;

void Raise(const GameEvent& event) { Events::Instance().Raise(event); }

PowerupType TypeNamed(const Value& name) { return EnumValue<PowerupType>(name.TextView()).value_or(PowerupType::None); }

// Price levels, and in each of them what one card costs, what two cost...
void ReadPrices(const Value& reply)
{
    using rooms::CardPrice;
    const Value &levels = reply["card_price_by_group"], &awards = reply["award_by_group"];
    if (!levels.IsList()) return QA::Log("card price by group not existed");
    CardPricesUpdateEvent event;
    for (int level = 0; level < int(levels.Size()); ++level)
        for (int cards = 0; cards < int(levels[level].Size()); ++cards) {
            Value price = levels[level][cards], award = awards[level][cards];
            event.cardPrices.push_back({level + 1, cards + 1, CardPrice::CurrencyType(price["coinsType"].Int(1)),
                price["cardPrice"].Number(), CardPrice::CurrencyType(award["coinsType"].Int()), award["award"].Number(),
                award["second"].Number(), award["seats"].Int()});
        }
    Raise(event);
}

void ReadPowerUps(const Value& reply)
{
    ParisAvailablePowerUpsUpdateEvent event;
    if ((event.powerUps = reply["available_features"])) Raise(event);
    if (!reply["self_exclusion_features"]) return;
    event = {};
    event.excludes = reply["exclusion_features"].ListOf<std::string>();
    event.selfExcludes = reply["self_exclusion_features"].ListOf<std::string>();
    Raise(event);
}

}

const Fields<RoundVO>& multibingo::FieldsOf(RoundVO*)
{
    static const Fields<RoundVO> fields =
        Fields<RoundVO>()
            .Add("id", &RoundVO::ID)
            .Add("createAt", &RoundVO::CreateAt)
            .Add("collected", &RoundVO::Collected)
            .Add("coinsType", &RoundVO::CoinsType)
            .Add("award", &RoundVO::Award);
    return fields;
}

const Fields<RankUser>& multibingo::FieldsOf(RankUser*)
{
    static const Fields<RankUser> fields =
        Fields<RankUser>()
            .Add("playerId", &RankUser::UserID)
            .Add("points", &RankUser::Points)
            .Add("markNum", &RankUser::MarkNum)
            .Add("fastMarkBonus", &RankUser::FastMarkBonus)
            .Add("bingo", &RankUser::Bingo)
            .Add("multiBingo", &RankUser::MultiBingo)
            .Add("doubleBonus", &RankUser::DoubleBonus)
            .Add("penalties", &RankUser::Penalties)
            .Add("selfRoundOver", &RankUser::SelfRoundOver)
            .Add("awardCoins", &RankUser::Award);
    return fields;
}

SFSMultiplayerServer::SFSMultiplayerServer(int gameID, std::string zone)
    : RoomClient({.zone = std::move(zone), .room = gameID == BlackoutGame ? std::string() : "Multi" + std::to_string(gameID)}),
      m_WinsAreByCard(gameID == BlackoutGame)
{
    using Me = SFSMultiplayerServer;
    auto tell = [](auto make) { return [make](const Value& value) { Raise(make(value)); }; };
    On("afterJoinRoom", &Me::OnJoined);
    On("buyCard", &Me::OnBought);
    On("preBuyCard", &Me::OnPreBuy);
    On("numberSelect", &Me::OnSelectNumber);
    On("bingo", m_WinsAreByCard ? &Me::OnRaceBingo : &Me::OnBingo);
    On("usePowerUp", &Me::OnUsePowerUp);
    On("payForBingo", &Me::OnBuyPowerUp);
    On("resume", &Me::OnResume);
    On("cancelBuyCard", tell([](const Value& reply) {
        ReadFreeCards(reply);
        return MultiplayerResponseCancelBuyCard(reply["statusCode"].Int() == 0);
    }));
    On("triggerPowerUp", tell([](const Value& reply) {
        MultiplayerResponseTriggerPowerUp event;
        event.powerUpType = reply["powerUpType"].Text();
        event.userId = reply["userId"].Text();
        event.powerup_id = reply["powerup_id"].Text();
        event.uuid = reply["uuid"].Text();
        event.numberIdx = reply["numberIdx"].Int(-1);
        event.keys = reply;
        return event;
    }));
    On("matching", tell([](const Value& reply) {
        ServerMatchingEvent event;
        event.result = reply["result"].Bool();
        event.roomName = reply["roomName"].Text();
        event.error = reply["error"].Text();
        return event;
    }));
    On("collectAward", tell([](const Value& reply) { return ServerCollectReward(reply["result"].Bool(), reply["collect_id"].Text()); }));

    OnRoom("calledBingoNumbers", tell([](const Value& balls) { return MultiplayerSpinBall(balls.ListOf<int>()); }));
    OnRoom("countDown", tell([](const Value& seconds) { return MultiplayerCountDown(seconds.Int()); }));
    OnRoom("totalWinCount", tell([](const Value& count) { return MultiplayerCountBingo(count.Int()); }));
    OnRoom("gamePattern", [](const Value&) { Raise(GamePatternUpdate()); });
    OnRoom("totalWinCountByPattern", [this](const Value&) { RefreshPatterWinCount(); });
    OnRoom("jackpot_per_pattern", [this](const Value&) { RefreshJackpot(); });
    OnRoom("treasure_hunt_pattern_format", tell([](const Value& format) {
        ParisServerRoomUpdateEvent event;
        if (format) event.format = format.Text();
        return event;
    }));
    OnRoom("current_treasure_hunt_prize", tell([](const Value& prize) {
        ParisServerRoomUpdateEvent event;
        if (prize) event.current_prize = prize.Number();
        return event;
    }));
    OnRoom("tournament_multi_on_call_bingo", tell([](const Value& factors) {
        ParisServerRoomUpdateEvent event;
        if (factors) event.multiArray = factors.ListOf<int>();
        return event;
    }));
    OnRoom("pointsByPlayer", [this](const Value&) {
        MultiplayerPersonalRoundOver event;
        event.rankUsers = GetRankUsers();
        if (std::ranges::any_of(event.rankUsers, &RankUser::IsMe)) Raise(event); // otherwise the player has not played that round
    });

    OnMine("buyCardStatusCode", tell([](const Value& code) { return MultiplayerResponseBuyCard(code.Int() == 1); }));
    OnMine("calledBingoNumbers", tell([](const Value& balls) { return MultiplayerSpinBall(balls.ListOf<int>()); }));
    OnMine("cards", [this](const Value&) { GiveCards(); });
    OnMine("luckNums", [](const Value& numbers) {
        ParisServerUpdateLucksNumbersEvent event;
        event.numbers = numbers.ListOf<int>();
        Raise(event);
    });
    OnMine("pastJoinedRoom", [this](const Value&) {
        MultiplayerCurrentRoundUpdate event;
        auto round = GetCurrentRound();
        if (!round) return;
        event.round = *round;
        Raise(event);
    });
}

// A race begins without those whose line is broken as the racers meet. They have paid nothing.
void SFSMultiplayerServer::ShutOut(const std::string& reason)
{
    if (m_WinsAreByCard) Raise(MultiplayerOutOfStep());
    else RoomClient::ShutOut(reason);
}

// Marks and wins of everybody. They answer nothing that the player waits for.
bool SFSMultiplayerServer::IsNews(std::string_view cmd) const { return cmd == "numberSelect" || cmd == "bingo" || cmd == "resume"; }

// Coming in

void SFSMultiplayerServer::OnZone(const Value& reply)
{
    ReadPrices(reply);
    RoomClient::OnZone(reply);
}

void SFSMultiplayerServer::onJoinRoom()
{
    RoomClient::onJoinRoom();
    Raise(MultiplayerCountBingo(OfRoom("totalWinCount").Int()));
    TellCounts();
}

void SFSMultiplayerServer::OnJoined(const Value& reply)
{
    ReadFreeCards(reply);
    ReadPrices(reply);
    m_BetVOs.clear();
    for (std::size_t i = 0; i < reply["betConfig"].Size(); ++i)
        m_BetVOs.push_back({reply["betConfig"][i]["bet"].Int(), reply["betConfig"][i]["jackpotRate"].Number()});
    Ref<SFSMultiplayerServer> alive = this;
    RoomJoined(reply);
    if (!alive) return;
    if (reply["amount"] && reply["selected_multi"]) Raise(MultiplayerExistCard(reply["amount"].Int(), reply["selected_multi"].Int()));
    ReadPowerUps(reply);
}

// The room

void SFSMultiplayerServer::RoomChanged(const std::vector<std::string>& variables)
{
    if (std::ranges::any_of(variables, [](const std::string& name) { return name == "cardCount" || name == "totalBuyCardPlayerAmount"; }))
        TellCounts();
}

void SFSMultiplayerServer::TellCounts() const
{
    Raise(MultiplayerCountCard(OfRoom("cardCount").Int(), OfRoom("totalBuyCardPlayerAmount").Int()));
}

void SFSMultiplayerServer::RefreshPatterWinCount() const
{
    Value counts = OfRoom("totalWinCountByPattern");
    if (!counts) return;
    MultiPatterBingoCount event;
    for (std::size_t i = 0; i < counts.Size(); ++i)
        event.patterns[counts[i]["name"].Text()] = {counts[i]["winCount"].Int(), float(counts[i]["value"].Number())};
    Raise(event);
}

void SFSMultiplayerServer::RefreshJackpot() const
{
    Value pools = OfRoom("jackpot_per_pattern");
    if (!pools) return;
    ServerJackpotUpdateEvent event;
    for (std::size_t i = 0; i < pools.Size(); ++i) event.jackpot_per_pattern[pools[i]["name"].Text()] = pools[i]["prizePool"].Number();
    Raise(event);
}

std::vector<int> SFSMultiplayerServer::GetSpinBalls() const
{
    if (!GetRoom()) QA::LogError("Last joined room is null");
    return OfRoom("calledBingoNumbers").ListOf<int>();
}

std::vector<rooms::PatternVO> SFSMultiplayerServer::InitGamePatterns() const
{
    if (!OfRoom("gamePattern")) QA::LogError("can't get pattern data");
    auto patterns = ReadRecords<rooms::PatternVO>(OfRoom("gamePattern"));
    rooms::SortPatterns(patterns);
    return patterns;
}

SFSMultiplayerServer::RoomDetail SFSMultiplayerServer::GetRoomDetail() const
{
    return {float(OfRoom("ballSpeed").Number()), OfRoom("cardPrice").Int(), OfRoom("isAuto").Bool(),
        OfRoom("powerUpNames").ListOf<std::string>()};
}

std::optional<RoundVO> SFSMultiplayerServer::GetCurrentRound() const
{
    RoundVO round;
    return ReadRecord(Mine("pastJoinedRoom"), round) && !round.ID.empty() ? std::optional(round) : std::nullopt;
}

std::vector<RankUser> SFSMultiplayerServer::GetRankUsers() const
{
    auto users = ReadRecords<RankUser>(OfRoom("pointsByPlayer"));
    for (RankUser& user : users) user.IsMe = client().Me() && user.UserID == client().Me()->name;
    return users;
}

// Cards

void SFSMultiplayerServer::OnBought(const Value& reply)
{
    ReadFreeCards(reply);
    ReadPowerUps(reply);
    ReadPrices(reply);
}

void SFSMultiplayerServer::GiveCards() const
{
    MultiplayerGiveCard event;
    event.cards = ReadRecords<rooms::CardVO>(Mine("cards"));
    event.multiplier = Mine("selected_multi").Int(1);
    if (event.cards.empty()) return;
    if (std::ranges::all_of(event.cards, [](const rooms::CardVO& card) { return card.isNew && !card.coinsNumber.empty(); })) {
        List boxes; // fresh cards can have coins without a power-up
        for (const auto& card : event.cards) boxes.push_back(Table{{"uuid", card.uuid}, {"indexes", Value::ArrayOf(card.coinsNumber)}});
        MultiplayerResponsePowerUp box;
        box.type = PowerupType::coinsBox;
        box.keys = Table{{"cards", std::move(boxes)}};
        Raise(box);
    }
    Raise(event);
}

void SFSMultiplayerServer::OnPreBuy(const Value& reply)
{
    MultiplayerResponsePreBuyCard event;
    event.isSuccess = reply["result"].Bool();
    event.userID = reply["userId"].Text();
    event.seats = reply["seats"].Int();
    std::string me = client().Me() ? client().Me()->name : std::string();
    for (std::size_t i = 0; i < reply["users"].Size(); ++i) {
        Value user = reply["users"][i];
        event.waitUsers.push_back(Table{{"userID", user["userId"]},
            {"name", Utils::NameOrGuest(user["name"].Text(), user["external_uid"].Text())}, {"platform", user["platform"]},
            {"platformId", user["platformId"]}, {"isMe", user["userId"].Text() == me}, {"pic", user["pic"]}});
    }
    Raise(event);
}

// Playing

void SFSMultiplayerServer::OnSelectNumber(const Value& reply)
{
    MultiplayerResponseSelectNumber event;
    event.cardID = reply["uuid"].Text();
    event.userID = reply["userId"].Text();
    event.numberIndex = reply["numberIdx"].Int(-1);
    event.energy = reply["energy"].Number();
    if (!reply["type"].TextView().empty() && reply["statusCode"].Int() == 0) {
        event.powerupType = TypeNamed(reply["type"]);
        event.value = reply["coins"].Int();
    }
    event.points = reply["points"].Int();
    event.currentPoints = reply["current_points"].Int() + reply["double_points_award"].Int();
    event.getPowerupType = TypeNamed(reply["powerUpType"]);
    event.powerupID = reply["powerup_id"].Text();
    event.timeLeft = reply["time_left"].As<int>();
    Raise(event);
}

void SFSMultiplayerServer::OnRaceBingo(const Value& reply)
{
    MultiplayerResponseBingo event;
    event.points = reply["points"].Int();
    event.currentPoints = reply["current_points"].Int() + reply["double_points_award"].Int();
    event.user = Table{{"userID", reply["userId"]}};
    event.isMe = client().Me() && reply["userId"].Text() == client().Me()->name;
    for (std::size_t i = 0; i < reply["patternsByUUID"].Size(); ++i)
        event.patternsByCard[reply["patternsByUUID"][i]["uuid"].Text()] = reply["patternsByUUID"][i]["patterns"].ListOf<std::string>();
    Raise(event);
}

void SFSMultiplayerServer::OnBingo(const Value& reply)
{
    auto user = GetRoom() ? GetRoom()->Find(reply["id"].Int()) : nullptr;
    if (!user) return;
    MultiplayerResponseBingo event;
    event.user = TableOf(*user);
    event.isMe = user == client().Me();
    event.patternName = reply["pattern"].Text();
    event.cardID = reply["uuid"].Text();
    event.isJackpot = reply["jackpot_win"].Bool();
    event.jackpot = reply["jackpot_win_on_round"].Number();
    event.gridIndex = reply["gridIndex"].Int(-1);
    event.rank = reply["tournament"].Int();
    event.multi = reply["tournament_multi_prize"].Number();
    event.isTreasureHunt = reply["won_luck_pattern"].Bool();
    event.treasureHuntPrizePool = reply["luck_pattern_coins_prize"].Number();
    event.isFake = reply["isFake"].Bool() || reply["is_fake"].Bool();
    Raise(event);
}

// Power-ups

void SFSMultiplayerServer::OnUsePowerUp(const Value& reply)
{
    if (!reply["state"] && !reply["powerUpType"]) return Raise(MultiplayerOutOfStep()); // nobody knows what it did
    MultiplayerResponsePowerUp event;
    event.isSuccess = reply["state"].Bool(true);
    event.timeLeft = reply["time_left"].As<int>();
    event.userID = reply["userId"].Text();
    event.type = TypeNamed(reply["powerUpType"]);
    event.keys = reply;
    Raise(event);
}

void SFSMultiplayerServer::CallBuyPowerUp(const std::string& name, const std::string& uuid, int index)
{
    Table keys{{"powerUpType", name}, {"uuid", uuid}};
    if (index != -1) keys.Set("index", index);
    CallRoom("payForBingo", std::move(keys));
}

void SFSMultiplayerServer::OnBuyPowerUp(const Value& reply)
{
    if (!reply["statusCode"]) return Raise(MultiplayerOutOfStep()); // nobody knows what was bought
    ParisServerBuyPowerUpResponseEvent bought;
    bought.status = reply["statusCode"].Int();
    bought.effects = reply;
    Raise(bought);
    if (!reply["available_features"]) return;
    ParisAvailablePowerUpsUpdateEvent left;
    left.powerUps = reply["available_features"];
    left.isBuying = true;
    Raise(left);
}

void SFSMultiplayerServer::Returned()
{
    m_IsBack = true;
    if (Value early = std::exchange(m_Early, {})) OnResume(early);
}

void SFSMultiplayerServer::OnResume(const Value& reply)
{
    if (!m_IsBack) {
        m_Early = reply;
        return;
    }
    if (reply["have_paid_features"]) {
        ParisServerBuyPowerUpResponseEvent bought;
        bought.effects = reply;
        bought.paidFeatures = reply["have_paid_features"].ListOf<std::string>();
        Raise(bought);
    }
    if (reply["luck_guess_nums"]) {
        ParisServerResumeLuckNumbersEvent guess;
        guess.numbers = reply["luck_guess_nums"].ListOf<int>();
        guess.num = reply["guess_num"].As<int>();
        Raise(guess);
    }
    if (reply["treasure_hunt_pattern_format"]) {
        ParisServerResumeTreasureHuntEvent hunt;
        hunt.format = reply["treasure_hunt_pattern_format"].Text();
        hunt.name = reply["treasure_hunt_pattern_name"].Text();
        Raise(hunt);
    }
}
