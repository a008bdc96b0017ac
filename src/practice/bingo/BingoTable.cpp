#include "practice/bingo/BingoTable.h"
#include <algorithm>
#include <bit>
#include <cmath>

namespace practice {

namespace {

constexpr double Margin = 1.06;        // an extra ball costs this times what it brings on average, so some 95 percent come back
constexpr double EarliestPick = 0.6;   // part of the draw before which the player chooses no number, as none could win anything yet
constexpr double FreeBallChance = 0.1; // that one of a round's extra balls costs nothing
constexpr double WithFewerCards = 0.2; // the player chooses a number more rarely then, as each card wins more by it
constexpr int MostBoards = 1'000'000;
constexpr int GuidedTries = 1000; // to draw a round that shows what a lesson explains

Value Bytes(std::span<const std::uint8_t> numbers) { return Value::ArrayOf(std::vector<std::int8_t>(numbers.begin(), numbers.end())); }

}

BingoTable::BingoTable(const bingo::Machine& machine, Player& player, std::uint64_t seed)
    : m_Machine(machine), m_Stakes{machine.id, machine.minBet, machine.maxBet, machine.jackpot.minBet}, m_Player(player), m_Random(seed),
      m_Board(AnyBoard())
{}

int BingoTable::AnyBoard()
{
    return int(m_Machine.cardTable ? m_Random.Between(0, SFSBingoCardVO::Boards - 1) * 4 + 1 : m_Random.Between(1, MostBoards));
}

Value BingoTable::LoginKeys()
{
    Table keys = LoginReply(m_Player, m_Stakes);
    keys.Set("cartela", m_Board);
    keys.Set("numeros", Bytes(Numbers()));
    keys.Set("qtd", m_Machine.cards);
    if (m_Machine.ballSpeed > 0) keys.Set("machineConfig", Table{{"ballSpeed", m_Machine.ballSpeed}, {"ballDelay", m_Machine.ballDelay}});
    OnLogin(keys);
    return keys;
}

std::vector<Message> BingoTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "solicitajogada") return keys.Size() ? Spin(keys) : BuyBall();
    if (command == "tutorialSpin") return Spin(keys);
    if (command == "free_spin") return Spin(keys, true);
    if (command == "bonus_spin") return BonusSpin(keys["power"].Int());
    if (command == "executado" || command == "creditar") return EndRound();
    if (command == "magic_ball") return Pick(keys["select_ball_num"].Int());
    if (command == "solicitanumeros") return ChangeNumbers();
    if (command == "bonus_over") { // also a second time: the record of the round has everything
        if (m_Round) ++m_Round->played;
        return {{"bonus_over", Table{{"result", true}}}};
    }
    return {};
}

std::vector<Message> BingoTable::BonusSpin(int) { return Refuse("there is no bonus game"); }

// A ball that waits for its number keeps its own.
double BingoTable::OpenWin() const
{
    if (!m_Round) return 0;
    const Round& round = *m_Round;
    if (!round.picking) return round.cards.Win() + round.jackpot;
    bingo::Cards cards = round.cards;
    for (int i = round.drawn; i < cards.balls + round.bought; ++i) cards.Mark(round.drum[std::size_t(i)]);
    return cards.Win() + (round.bought ? round.jackpot : JackpotOf(cards));
}

void BingoTable::Leave()
{
    if (m_Round) Settle();
    if (double win = OpenWin(); win > 0) m_Player.KeepUnclaimedWin(win);
    m_Round.reset();
}

std::vector<Message> BingoTable::Spin(const Value& keys, bool free)
{
    if (m_Round) return Refuse("a round is running");
    int bet = keys["aposta"].As<int>().value_or(0), open = keys["qtd"].As<int>().value_or(0);
    double cost = double(bet) * open;
    if (!std::ranges::count(Bets(m_Player, m_Stakes), bet)) return Refuse("no such bet");
    if (open < 1 || open > m_Machine.cards) return Refuse("no such number of cards");
    int board = keys.Has("cardID") ? m_Board : keys["cartela"].As<int>().value_or(m_Board);
    if (m_Machine.cardTable && !SFSBingoCardVO::IsBoard(board)) return Refuse("no such cards");
    if (free && m_FreeSpins <= 0) return Refuse("no free spin is left");
    if (free || TakeFreeSpin(m_Player, m_Stakes, bet)) cost = 0;
    if (m_Player.Coins() < cost) return Refuse("not enough coins");
    m_FreeSpins -= free;

    m_Player.AddCoins(-cost);
    m_Player.AddExperience(cost);
    m_Player.AddToJackpot(cost * m_Machine.jackpot.share);
    m_Board = board; // the cards that the player sees count; a lucky card isn't theirs

    auto step = keys["step_id"].As<std::int64_t>();
    std::string lesson = step ? m_Player.FinishTutorialStep(*step) : "";
    bool withBall = lesson == "video_bingo_spin3";
    for (int tries = 0; tries < GuidedTries; ++tries) { // a guided spin shows what it is there to explain
        Draw(bet, open, cost, free);
        if (withBall) m_Round->freeBall = 1;
        DrawTo(m_Round->cards.balls);
        if (lesson.empty() || (withBall ? m_Round->offer.has_value() : m_Round->cards.Win() > 0 && !m_Round->offer)) break;
    }
    if (withBall) PutWinnerNext();
    m_Script = {};
    WinJackpot();

    Table reply = DrawReply();
    reply.Set("bolas", Drawn());
    reply.Set("extra", std::int8_t(m_Machine.extraBalls));
    OnDraw(*m_Round, reply);
    return {{"jogada", std::move(reply)}};
}

void BingoTable::Draw(int bet, int open, double cost, bool free)
{
    m_Round.emplace(Round{.cards = bingo::Cards(m_Machine, Numbers(), open, bet), .spent = cost, .freeSpin = free});
    m_ForcedGame = m_Script["game"];
    auto& drum = m_Round->drum;
    drum = m_Round->cards.Drum();
    m_Random.Shuffle(drum);
    if (m_Random.Chance(FreeBallChance)) m_Round->freeBall = int(m_Random.Between(1, 3));
    double often = m_Machine.magicBall.draws * std::pow(double(open) / m_Machine.cards, WithFewerCards);
    if (often > 0 && m_Random.Chance(often))
        m_Round->pick = int(m_Random.Between(std::int64_t(m_Machine.balls * EarliestPick), m_Machine.balls - 1));
    OnBegin(*m_Round);
    m_Round->cards.balls = std::clamp(m_Round->cards.balls, 1, int(drum.size()) - m_Machine.extraBalls);

    auto force = [&](const Value& balls, std::size_t place) {
        for (int ball : balls.ListOf<int>())
            if (auto found = std::ranges::find(drum, ball); found != drum.end() && place < drum.size()) std::swap(*found, drum[place++]);
    };
    force(m_Script["balls"], 0);
    force(m_Script["extra"], std::size_t(m_Round->cards.balls));
    DrawPattern();
    m_Round->freeBall = m_Script["free"].Int(m_Round->freeBall);
    m_Round->pick = m_Script["pick"].Int(m_Round->pick);
}

void BingoTable::DrawFirst(Round& round, bingo::Cells cells) const
{
    auto numbers = Numbers();
    auto place = round.drum.begin();
    for (cells &= ~m_Machine.free.cells; cells; cells &= cells - 1)
        if (auto ball = std::ranges::find(round.drum, numbers[std::size_t(std::countr_zero(cells))]); ball != round.drum.end())
            std::iter_swap(place++, ball);
}

// Does what the script wants.
void BingoTable::DrawPattern()
{
    std::string wins = m_Script["wins"].Text(), misses = m_Script["misses"].Text();
    auto pattern =
        std::ranges::find_if(m_Machine.patterns, [&](const bingo::Pattern& each) { return each.name == wins || each.name == misses; });
    if (pattern == m_Machine.patterns.end()) return;
    bingo::Cells cells = pattern->cells[0].cells & ~m_Machine.free.cells, last = misses.empty() ? 0 : std::bit_floor(cells);
    DrawFirst(*m_Round, cells & ~last);
    if (!last) return;
    auto& drum = m_Round->drum;
    std::iter_swap(std::ranges::find(drum, Numbers()[std::size_t(std::countr_zero(last))]), drum.begin() + m_Round->cards.balls);
}

// Puts a winning ball next, if there is one.
void BingoTable::PutWinnerNext()
{
    auto& drum = m_Round->drum;
    auto wins = [&](int ball) {
        bingo::Cards cards = m_Round->cards;
        cards.Mark(ball);
        return cards.Prize() > m_Round->cards.Prize();
    };
    if (auto winner = std::find_if(drum.begin() + m_Round->drawn, drum.end(), wins); winner != drum.end())
        std::swap(*winner, drum[std::size_t(m_Round->drawn)]);
}

// Marks balls up to the given count, or until the player has to choose; then the next one may be offered.
void BingoTable::DrawTo(int balls)
{
    Round& round = *m_Round;
    round.picking = false;
    while (round.drawn < balls && !round.picking) {
        if (round.drawn == round.pick) round.picking = true;
        else Mark(round, round.drum[std::size_t(round.drawn++)]);
    }
    OpenGames();
    OnMarked(round);
    round.offer = round.picking ? std::nullopt : NextOffer(round);
}

// The contents of a game are decided and counted at once, so that a player who leaves in the middle gets everything.
void BingoTable::OpenGames()
{
    Round& round = *m_Round;
    for (const bingo::PickGame::Rules& rules : m_Machine.pickGames) {
        if (std::ranges::count(round.games, &rules, &OpenedGame::rules) || round.cards.CardWith(rules.pattern) < 0) continue;
        std::vector<double> values = rules.Draw(m_Random, round.cards.Bet());
        if (auto forced = std::exchange(m_ForcedGame, {}).As<std::vector<double>>()) {
            values = *forced;
            for (double& value : values) value *= round.cards.Bet();
        }
        round.cards.AddBonus(rules.Total(values));
        round.games.push_back({&rules, std::move(values)});
    }
}

BingoTable::Gain BingoTable::GainBy(const Round& round, std::string_view pattern, double worth) const
{
    auto numbers = round.cards.Completing(pattern);
    std::ranges::sort(numbers);
    numbers.erase(std::unique(numbers.begin(), numbers.end()), numbers.end());
    std::erase_if(numbers, [&](std::uint8_t number) { return !std::ranges::count(round.Left(), number); });
    Gain gain{worth * double(numbers.size()) / double(round.Left().size())};
    for (std::uint8_t number : numbers) gain.chosen = std::max(gain.chosen, worth + double(round.cards.GainOf(number)));
    return gain;
}

BingoTable::Gain BingoTable::GainByGames(const Round& round) const
{
    Gain all;
    for (const bingo::PickGame::Rules& rules : m_Machine.pickGames)
        if (!std::ranges::count(round.games, &rules, &OpenedGame::rules)) all.Add(GainBy(round, rules.pattern, rules.Average()));
    return all;
}

std::optional<BingoTable::Offer> BingoTable::NextOffer(const Round& round) const
{
    double gain = round.bought < m_Machine.extraBalls ? round.cards.NextBallGain(round.Left()) : 0, magic = m_Machine.magicBall.extraBalls;
    if (gain <= 0) return {};
    Gain games = GainByGames(round);
    gain += games.next;
    if (magic > 0) gain += magic * (std::max(games.chosen, double(round.cards.GainOf(round.cards.BestNumber(0, 1)))) - gain);
    gain *= round.cards.Bet();
    bool mega = round.bought >= m_Machine.extraBalls - m_Machine.megaBalls;
    double price = std::round(gain * Margin / (mega ? CoinsPerChip(m_Player) : 1));
    if (mega && price < 1) return {}; // not worth a chip
    return Offer{mega, !mega && round.bought + 1 == round.freeBall ? 0 : std::max(price, 1.0)};
}

// The ball gets the number that the player chose, and the other one its place in the drum. -1: it keeps its own.
std::vector<Message> BingoTable::Pick(int number)
{
    if (!m_Round || !m_Round->picking) return Refuse("there is nothing to choose");
    auto ball = m_Round->drum.begin() + m_Round->drawn, chosen = number == -1 ? ball : std::find(ball, m_Round->drum.end(), number);
    if (chosen == m_Round->drum.end() || (number != -1 && !m_Round->cards.Misses(number))) return Refuse("that number can't be chosen");
    std::swap(*ball, *chosen);
    number = *ball;
    Settle();
    Table reply = DrawReply();
    reply.Set("select_ball_num", number);
    reply.Set("bolas", Drawn());
    OnPick(*m_Round, reply);
    return {{"magic_ball", std::move(reply)}};
}

// If the player closes the round or leaves, the ball keeps its own number.
void BingoTable::Settle()
{
    if (!m_Round->picking) return;
    m_Round->pick = -1;
    DrawTo(m_Round->cards.balls + m_Round->bought);
    WinJackpot();
}

bool BingoTable::Pay(const Offer& offer)
{
    if ((offer.mega ? m_Player.Chips() : m_Player.Coins()) < offer.price) return false;
    if (offer.mega) m_Player.AddChips(-offer.price);
    else {
        m_Player.AddCoins(-offer.price);
        m_Round->spent += offer.price;
    }
    return true;
}

std::vector<Message> BingoTable::BuyBall()
{
    if (!m_Round || !m_Round->offer) return Refuse("no ball on offer");
    if (!Pay(*m_Round->offer)) return Refuse(m_Round->offer->mega ? "not enough chips" : "not enough coins");
    if (double often = m_Machine.magicBall.extraBalls; m_Round->pick < m_Round->drawn && often > 0 && m_Random.Chance(often))
        m_Round->pick = m_Round->drawn;
    ++m_Round->bought;
    DrawTo(m_Round->cards.balls + m_Round->bought);

    Table reply = DrawReply();
    reply.Set("extra", std::int8_t(m_Round->drum[std::size_t(m_Round->cards.balls + m_Round->bought - 1)]));
    OnExtraBall(*m_Round, reply);
    return {{"jogada", std::move(reply)}};
}

std::vector<Message> BingoTable::EndRound()
{
    if (!m_Round) return Refuse("no round is running");
    Settle();
    Round& round = *m_Round;
    std::vector<Message> messages;
    if (round.jackpot > 0) messages.push_back(PayJackpot(m_Player, round.jackpot, m_Machine.jackpot.pattern));
    Table reply = PayRound(m_Player,
        {.game = m_Machine.id, .bet = double(round.cards.Bet()), .spent = round.spent, .won = round.cards.Win(), .isFree = round.isFree});
    if (round.offer) reply.Set("extrasnaocompradas", Bytes(round.Left().first(std::size_t(m_Machine.extraBalls - round.bought))));
    TellFreeSpins(reply);
    OnRoundOver(round, reply);
    messages.push_back({"jogadafinalizada", std::move(reply)});
    m_Round.reset();
    return messages;
}

std::vector<Message> BingoTable::ChangeNumbers()
{
    if (m_Round) return Refuse("a round is running");
    m_Board = AnyBoard();
    return {{"respostasolicitanumeros", Table{{"cartela", m_Board}, {"numeros", Bytes(Numbers())}}}};
}

// The jackpot is only won by the draw, not with extra balls.
void BingoTable::WinJackpot()
{
    Round& round = *m_Round;
    if (round.picking || round.bought) return;
    round.jackpot = JackpotOf(round.cards);
    m_Player.AddToJackpot(-round.jackpot);
}

double BingoTable::JackpotOf(const bingo::Cards& cards) const
{
    bool won = cards.Bet() >= m_Machine.jackpot.minBet && cards.CardWith(m_Machine.jackpot.pattern) >= 0;
    return won ? std::floor(m_Player.Jackpot() * JackpotRate(m_Stakes, cards.Bet())) : 0;
}

Value BingoTable::Drawn() const { return Bytes(std::span(m_Round->drum).first(std::size_t(m_Round->cards.balls))); }

void BingoTable::TellFreeSpins(Table& reply) const
{
    if (m_FreeSpins > 0 || m_Round->freeSpin) reply.Set("left_free_spin_amount", m_FreeSpins);
}

Table BingoTable::DrawReply() const
{
    const auto& offer = m_Round->offer;
    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("ganho", m_Round->cards.Win());
    reply.Set("tembolaextra", offer.has_value());
    reply.Set("isMegaBall", offer && offer->mega);
    reply.Set("double_ebPrice", offer ? offer->price : 0.0);
    if (m_Round->freeBall) reply.Set("gratis", std::int8_t(m_Round->freeBall));
    if (m_Round->picking) reply.Set("magic_ball_pos", m_Round->pick);
    if (m_Round->played < int(m_Round->games.size()))
        for (const OpenedGame& game : m_Round->games) reply.Set(game.rules->key, Value::ArrayOf(game.values));
    TellFreeSpins(reply);
    return reply;
}

}
