#include "practice/lotto/LottoTable.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include <algorithm>
#include <cmath>

namespace practice {

LottoTable::LottoTable(const lotto::Machine& machine, Player& player, std::uint64_t seed)
    : m_Machine(machine), m_Stakes{machine.id, machine.minBet, machine.maxBet, machine.jackpot.minBet}, m_Player(player), m_Random(seed)
{}

Value LottoTable::LoginKeys()
{
    Table keys = LoginReply(m_Player, m_Stakes);
    keys.Set("qtd", m_Machine.cards);
    return keys;
}

std::vector<Message> LottoTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "solicitajogada") return Spin(keys);
    if (command == "executado" || command == "creditar") return EndRound();
    return {};
}

void LottoTable::Leave()
{
    if (double win = OpenWin(); win > 0) m_Player.KeepUnclaimedWin(win);
    m_Round.reset();
}

std::vector<Message> LottoTable::Spin(const Value& keys)
{
    if (m_Round) return Refuse("a round is running");
    const int places = m_Machine.Places();
    Round round{.bet = keys["aposta"].As<int>().value_or(0)};
    auto digits = keys["selected_card_nums"].ListOf<int>();
    if (!std::ranges::count(Bets(m_Player, m_Stakes), round.bet)) return Refuse("no such bet");
    if (int(digits.size()) != m_Machine.cards * places || std::ranges::any_of(digits, [](int digit) { return digit < 0 || digit > 9; }))
        return Refuse("no such digits");
    round.spent = double(round.bet) * m_Machine.cards; // no free spin is meant for lotteries
    if (m_Player.Coins() < round.spent) return Refuse("not enough coins");
    m_Player.AddCoins(-round.spent);
    m_Player.AddExperience(round.spent);

    const auto [balls, silver, gold] = DrawBalls(digits);
    lotto::Draw draw(m_Machine, round.bet, digits);
    for (int i = 0; i < places; ++i)
        draw.Ball(balls[std::size_t(i)],
            i == silver     ? lotto::BallType::Slive
                : i == gold ? lotto::BallType::Gold
                            : lotto::BallType::Normal);
    round.win = draw.Win();
    if (draw.IsJackpot() && round.bet >= m_Machine.jackpot.minBet) {
        round.jackpot = std::floor(m_Player.Jackpot() * JackpotRate(m_Stakes, round.bet));
        m_Player.AddToJackpot(-round.jackpot);
    }
    m_Round = round;

    List multiplied;
    if (silver >= 0) multiplied.push_back(Table{{"ball_index", silver}, {"multi", lotto::SILVER_BALL_REWARD}});
    if (gold >= 0) multiplied.push_back(Table{{"ball_index", gold}, {"multi", lotto::GOLD_BALL_REWARD}});
    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("ganho", round.win);
    reply.Set("bolas", Value::ArrayOf(balls));
    reply.Set("extra", std::int8_t(0));
    reply.Set("tembolaextra", false);
    reply.Set("isMegaBall", false);
    reply.Set("multi_prize_balls", std::move(multiplied));
    return {{"jogada", std::move(reply)}};
}

LottoTable::Drawn LottoTable::DrawBalls(std::span<const int> digits)
{
    const int places = m_Machine.Places();
    Drawn drawn;
    if (m_Random.Chance(m_Machine.silver)) drawn.silver = int(m_Random.Below(places));
    if (m_Random.Chance(m_Machine.gold)) drawn.gold = int(m_Random.Below(places - (drawn.silver >= 0)));
    if (drawn.silver >= 0 && drawn.gold >= drawn.silver) ++drawn.gold; // gold and silver are different balls
    const Value script = std::exchange(m_Script, {});
    if (script) {
        drawn.silver = script["silver"].Int(-1);
        drawn.gold = script["gold"].Int(-1);
    }
    for (int i = 0; i < places; ++i) {
        int any = script["jackpot"].Bool() ? digits[std::size_t(i)] : int(m_Random.Below(10));
        drawn.balls.push_back(std::int8_t(std::clamp(script["balls"][i].Int(any), 0, 9)));
    }
    return drawn;
}

std::vector<Message> LottoTable::EndRound()
{
    if (!m_Round) return Refuse("no round is running");
    std::vector<Message> messages;
    if (m_Round->jackpot > 0) messages.push_back(PayJackpot(m_Player, m_Round->jackpot, "bingo"));
    messages.push_back({"jogadafinalizada",
        PayRound(m_Player, {.game = m_Machine.id, .bet = double(m_Round->bet), .spent = m_Round->spent, .won = m_Round->win})});
    m_Round.reset();
    return messages;
}

void AddLottoTables(Machines& machines, const Files& files)
{
    AddTables<LottoTable>(
        machines, lotto::ReadMachines(files), "lotto", Machine::Bingo, [](const lotto::Machine& machine) { return machine.cards; });
}

}
