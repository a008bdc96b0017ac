#include "practice/airplane/AirplaneRoom.h"
#include "rules/crash/CrashCurve.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr int Game = 101;
constexpr const char *OurZone = "MultiplayerZone", *OurRoom = "Multi101";
constexpr int CountDown = 5;                                       // seconds for bets; the last one takes none
constexpr double LateCashOut = 1, Patience = 0.4, BetsEvery = 0.5; // seconds
constexpr double OthersRest = 2;                                   // seconds that other servers wait before they count again
constexpr int LongestRound = 120;                                  // seconds, though the variable is called "Millisecond"

constexpr double HouseBetChance = 0.3; // chance that a player of the house bets in a second

// Multipliers have two decimals. The small addition is for numbers such as 1.15, which is stored as a little less.
double RoundedDown(double multiplier) { return std::floor(multiplier * 100 + 0.001) / 100; }

}

AirplaneRoom::AirplaneRoom(const RoomHouse& house)
    : SharedRoom(house, OurZone, OurRoom), m_Crowd(house, *house.server.FindRoom(OurZone, OurRoom), 6, 18),
      m_Random(house.world.background.Next())
{
    Set({{"roundId", "0"}, {"roundMillisecondTime", 0}, {"maxRoundMillisecondTime", LongestRound},
        {"bingoValue", crash::WriteCrash(1, "")}});
    Count(CountDown);
    After(BetsEvery, [this] { TellBets(); });
}

void AirplaneRoom::Script(const Value& told)
{
    if (told.Has("crash")) m_Scripted = std::min(RoundedDown(told["crash"].Number()), crash::MostCashOut);
    if (told.Has("speed")) SetSpeed(told["speed"].Number(1));
}

// The clock

void AirplaneRoom::Count(int seconds)
{
    m_Count = seconds;
    if (seconds == CountDown) Set({{"gameState", "idle"}, {"countDown", seconds}});
    else Set({{"countDown", seconds}});
    if (seconds > 1) HouseBets();
    After(1, [this, seconds] {
        if (seconds > 1) Count(seconds - 1);
        else TakeOff();
    });
}

void AirplaneRoom::TakeOff()
{
    m_Crash = m_Scripted > 0 ? m_Scripted : crash::CrashOf(m_Random.Unit());
    m_Flying = true;
    m_Count = 0;
    m_TakeOff = Time();
    std::string noise;
    for (int i = 0; i < 6; ++i) noise += char('G' + m_Random.Below(18));
    const double seconds = crash::SecondsTo(m_Crash);
    Set({{"countDown", m_World.speaksOtherwise ? 1 : 0}, {"roundId", std::to_string(++m_Flights)},
        {"roundMillisecondTime", int(std::lround(seconds * 1000))}, {"maxRoundMillisecondTime", LongestRound},
        {"bingoValue", crash::WriteCrash(m_Crash, noise)}, {"gameState", "PLAYING"}});
    for (const Bet& bet : m_Bets) {
        WatchTarget(bet);
        if (!bet.account) continue;
        bet.account->EarnExperience(bet.stake, m_World.now); // not before: a player who leaves gets the stake back
        Owe(*bet.account);
    }
    After(seconds, [this] { Gone(); });
}

void AirplaneRoom::Gone()
{
    m_Flying = false;
    m_Landed = std::exchange(m_Bets, std::exchange(m_Next, {}));
    m_BetsChanged = true;
    for (const Bet& bet : m_Landed)
        if (bet.account) Owe(*bet.account);
    After(LateCashOut, [this] { m_Landed.clear(); });
    m_Crowd.Change(int(Guests().size()));
    if (!m_World.speaksOtherwise) return Count(CountDown);
    Set({{"gameState", "idle"}});
    After(OthersRest, [this] { Count(CountDown); });
}

// Cashes out at the target of a bet. The player's game usually asks before; this is for broken and slow lines.
void AirplaneRoom::WatchTarget(const Bet& bet)
{
    if (bet.target <= 0 || bet.target > m_Crash) return;
    double due = crash::SecondsTo(bet.target) + (bet.account ? Patience : 0) - (Time() - m_TakeOff);
    After(std::max(0.0, due), [this, uuid = bet.uuid, target = bet.target] {
        for (Bets* bets : {&m_Bets, &m_Landed})
            for (Bet& open : *bets)
                if (open.uuid == uuid && open.target == target) Pay(open, target);
    });
}

// Players of the house

void AirplaneRoom::HouseBets()
{
    constexpr int stakes[] = {10, 50, 100, 200, 500, 1000};
    for (const Crowd::Person& person : m_Crowd.People()) {
        if (std::ranges::count(m_Bets, person.user.name, &Bet::user) || !m_Random.Chance(HouseBetChance)) continue;
        double target = crash::Target(1.1 + std::pow(m_Random.Unit(), 4) * 30); // most cash out early
        m_Bets.push_back({.uuid = "house-" + std::to_string(++m_LastBet),
            .user = person.user.name,
            .name = person.user["name"].Text(),
            .stake = stakes[m_Random.Below(std::size(stakes))],
            .target = target});
        m_BetsChanged = true;
    }
}

// Players

void AirplaneRoom::Joined(Guest& guest)
{
    List bets;
    for (const Bet& bet : m_Bets)
        if (bet.user == guest.user.name)
            bets.push_back(Table{{"uuid", bet.uuid}, {"bet", bet.stake}, {"bet_index", bet.index}, {"expected_bingo_value", bet.target},
                {"is_cashed_out", bet.cashed}, {"bingo_prize", bet.prize}, {"is_auto_cash", bet.target > 0}});
    Tell(guest, "afterJoinRoom", Table{{"current_value", m_Flying ? Multiplier() : m_Crash}, {"bets", std::move(bets)}});
}

// Before the take-off a player who leaves gets his stakes back. In the air his bets stay, and may cash out by themselves.
void AirplaneRoom::Left(Guest& guest)
{
    auto refund = [&](Bets& bets) {
        std::erase_if(bets, [&](const Bet& bet) {
            if (bet.user != guest.user.name) return false;
            guest.account->AddCoins(bet.stake);
            return true;
        });
    };
    if (!m_Flying) refund(m_Bets);
    refund(m_Next);
    Owe(*guest.account);
    m_BetsChanged = true;
}

bool AirplaneRoom::Sleeps() const
{
    return SharedRoom::Sleeps() && !(m_Flying && std::ranges::any_of(m_Bets, [](const Bet& bet) { return bet.account && !bet.cashed; }));
}

SharedRoom::Messages AirplaneRoom::Answer(Guest& guest, const std::string& command, const Value& keys)
{
    if (command == "bet") return Place(guest, keys);
    if (command == "cashOut") return CashOut(guest, keys);
    if (command == "changeAutoCash") return ChangeAutoCash(guest, keys);
    return {};
}

SharedRoom::Messages AirplaneRoom::Place(Guest& guest, const Value& keys)
{
    const int stake = keys["bet"].As<int>().value_or(0), index = keys["bet_index"].As<int>().value_or(0);
    Account& player = *guest.account;
    Bets& bets = m_Flying ? m_Next : m_Bets;
    if (!std::ranges::count(m_World.economy.Bets(player.Level()), stake)) return Refuse("no such bet");
    if (!m_Flying && m_Count <= 1) return Refuse("isIdleTime");
    if (std::ranges::any_of(bets, [&](const Bet& bet) { return bet.user == guest.user.name && bet.index == index; }))
        return Refuse("alreadyJoinedCurrentRound");
    if (player.Coins() < stake) return Refuse("not enough coins");
    player.AddCoins(-stake);
    bets.push_back({.uuid = guest.user.name + "-" + std::to_string(++m_LastBet),
        .user = guest.user.name,
        .name = guest.user["name"].Text(),
        .account = guest.account,
        .index = index,
        .stake = stake,
        .remainder = m_Random.Unit()});
    Inside(player.hidden, "bets").Set(std::to_string(Game), stake); // he begins with it next time
    Owe(player);
    m_BetsChanged = true;
    const Bet& bet = bets.back();
    Tell("bet",
        Table{{"bet", stake}, {"pre_bet", m_Flying}, {"user_id", bet.user}, {"uuid", bet.uuid}, {"free_card", 0}, {"bet_index", index},
            {"name", bet.name}});
    return {};
}

double AirplaneRoom::Multiplier() const { return std::min(m_Crash, std::floor(crash::MultiplierAt(Time() - m_TakeOff) * 100) / 100); }

AirplaneRoom::Bet* AirplaneRoom::Find(const std::string& user, const std::string& uuid)
{
    for (Bets* bets : {&m_Bets, &m_Landed, &m_Next})
        for (Bet& bet : *bets)
            if (bet.uuid == uuid && bet.user == user) return &bet;
    return nullptr;
}

// The player sees the flight a little later than the server. So for a moment after the end he can still get a multiplier that it reached.
SharedRoom::Messages AirplaneRoom::CashOut(Guest& guest, const Value& keys)
{
    Bet* bet = Find(guest.user.name, keys["uuid"].Text());
    const bool landed = std::ranges::any_of(m_Landed, [&](const Bet& each) { return &each == bet; });
    const bool flies = m_Flying && std::ranges::any_of(m_Bets, [&](const Bet& each) { return &each == bet; });
    if (!landed && !flies) return Refuse("noSuchBet");
    if (bet->cashed) return {TargetOf(*bet)}; // the server was first, and has told so
    const double wanted = keys["expected_bingo_value"].Number();
    if (landed && wanted > m_Crash) return Refuse("flewAway");
    if (flies && bet->target > 0 && wanted >= bet->target && Multiplier() < bet->target)
        return {TargetOf(*bet)}; // his clock is ahead; the server cashes out at the target
    double value = std::min(wanted, landed ? m_Crash : Multiplier());
    value = std::max(RoundedDown(value), crash::LeastCashOut);
    if (value > m_Crash) return Refuse("flewAway");
    Pay(*bet, value);
    return {};
}

// Balances are whole coins. A part of a coin counts as a whole one as often as it is large, so that small stakes lose nothing by it.
double AirplaneRoom::PrizeOf(const Bet& bet, double value) { return std::floor(bet.stake * value + std::max(bet.remainder, 1e-6)); }

// Stakes that haven't flown yet, and targets that this flight reaches. Nobody can cash out any more by hand.
void AirplaneRoom::Owe(Account& player) const
{
    double due = 0;
    for (const Bet& bet : m_Next)
        if (bet.account.get() == &player) due += bet.stake;
    for (const Bet& bet : m_Bets) {
        if (bet.account.get() != &player || bet.cashed) continue;
        if (!m_Flying) due += bet.stake;
        else if (bet.target > 0 && bet.target <= m_Crash) due += PrizeOf(bet, bet.target);
    }
    player.KeepOpenRound(due, Game);
    m_World.accounts.Changed(player.Id());
}

void AirplaneRoom::Pay(Bet& bet, double value)
{
    if (std::exchange(bet.cashed, true)) return;
    bet.prize = PrizeOf(bet, value);
    if (bet.account) {
        bet.account->AddCoins(bet.prize);
        Owe(*bet.account);
    }
    m_BetsChanged = true;
    Tell("cashOut",
        Table{{"bet", bet.stake}, {"uuid", bet.uuid}, {"bingo_prize", bet.prize}, {"expected_bingo_value", value}, {"user_id", bet.user},
            {"name", bet.name}});
}

SharedRoom::Messages AirplaneRoom::ChangeAutoCash(Guest& guest, const Value& keys)
{
    Bet* bet = Find(guest.user.name, keys["uuid"].Text());
    if (!bet) return Refuse("noSuchBet");
    const double wanted = keys["expected_bingo_value"].Number();
    bet->target = wanted > 0 ? crash::Target(wanted) : 0; // 0: the player cashes out himself
    if (m_Flying && !std::ranges::any_of(m_Next, [&](const Bet& each) { return &each == bet; })) WatchTarget(*bet);
    Owe(*guest.account);
    return {TargetOf(*bet)};
}

Message AirplaneRoom::TargetOf(const Bet& bet)
{
    return {"changeAutoCash", Table{{"bet", bet.stake}, {"uuid", bet.uuid}, {"is_auto_cash", bet.target > 0}}};
}

void AirplaneRoom::TellBets()
{
    After(BetsEvery, [this] { TellBets(); });
    if (!std::exchange(m_BetsChanged, false)) return;
    std::map<std::string, std::pair<std::string, List>> players;
    for (const Bet& bet : m_Bets) {
        auto& [name, bets] = players[bet.user];
        name = bet.name;
        bets.push_back(Table{{"uuid", bet.uuid}, {"bet", bet.stake}, {"expected_bingo_value", bet.target}, {"is_cashed_out", bet.cashed},
            {"bingo_prize", bet.prize}});
    }
    List all;
    for (auto& [user, told] : players) all.push_back(Table{{"user_id", user}, {"name", told.first}, {"bets", std::move(told.second)}});
    Set({{"user_bets", std::move(all)}});
}

}
