#include "practice/poker/PokerTable.h"
#include "engine/Files.h"
#include "practice/Machines.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr std::size_t Cards = 5;

std::vector<Message> Tell(std::string_view command, Table keys) { return {{std::string(command), std::move(keys)}}; }

}

PokerTable::PokerTable(const poker::Machine& machine, Player& player, std::uint64_t seed)
    : m_Machine(machine), m_Stakes{machine.id, machine.minBet, machine.maxBet, machine.jackpot.minBet}, m_Player(player), m_Random(seed)
{}

Value PokerTable::LoginKeys()
{
    Table keys = LoginReply(m_Player, m_Stakes);
    keys.Set("base_bonus", m_Machine.bonus);
    keys.Set("amount_by_bet", AllPoints());
    return keys;
}

std::vector<Message> PokerTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "solicitajogada") return Deal(keys, false);
    if (command == "free_spin") return Deal(keys, true);
    if (command == "lock_poker_card") return BuyLock();
    if (command == "half_bet") return HalfBet();
    if (command == "open_box") return OpenBox();
    if (command == "executado") return EndRound();
    return {};
}

void PokerTable::Leave()
{
    if (double win = OpenWin(); win > 0) m_Player.KeepUnclaimedWin(win);
    if (m_Round) m_Player.AddToJackpot(-Jackpot(*m_Round));
    m_Round.reset();
}

void PokerTable::Script(const Value& next)
{
    if (next.Has("meter")) m_Player.Kept().Set(std::to_string(m_Round ? m_Round->bet : m_LastBet), next["meter"].Int());
    if (next.Has("gamble")) m_Picks = next["gamble"].ListOf<bool>();
    if (next.Has("hand")) m_Script = next;
}

// Deals

std::string PokerTable::WhyNoDeal(const std::vector<int>& held, int bet, bool free) const
{
    if (!std::ranges::count(Bets(m_Player, m_Stakes), bet)) return "no such bet";
    if (free && bet != m_FreeDeal) return "no free deal was bought";
    if (!m_Round) return held.empty() ? "" : "there are no cards to hold";
    if (held.empty() || held.size() >= Cards) return "a round is running";
    if (std::ranges::any_of(held, [](int place) { return place < 0 || place >= int(Cards); })) return "no such card";
    if (m_Round->gambles) return "the win is gambled";
    if (bet != m_Round->bet) return "the round has another bet";
    using enum poker::Machine::Holds;
    auto holds = m_Machine.HoldsAfter(m_Round->deals);
    if (holds == Over) return "the round has no more deals";
    return holds == Paid && !m_Round->locked ? "the lock wasn't bought" : "";
}

std::vector<Message> PokerTable::Deal(const Value& keys, bool free)
{
    const int bet = keys["aposta"].As<int>().value_or(0);
    const auto held = keys["locked_cards"].ListOf<int>();
    if (std::string why = WhyNoDeal(held, bet, free); !why.empty()) return Refuse(std::move(why));
    const bool roundIsFree = (m_Round && m_Round->isFree) || (!free && TakeFreeSpin(m_Player, m_Stakes, bet));
    const double price = free || roundIsFree ? 0 : bet;
    if (m_Player.Coins() < price) return Refuse("not enough coins");

    m_Player.AddCoins(-price);
    m_Player.AddExperience(price);
    if (free) m_FreeDeal = 0;
    m_LastBet = bet;
    if (!m_Round) m_Round = Round{.bet = bet, .deals = 0, .pack = Mix(), .hand = std::vector<PokerCardInfo>(Cards)};
    Round& round = *m_Round;
    ++round.deals;
    round.isFree = roundIsFree;
    round.spent += price;
    round.locked = false;
    for (std::size_t place = 0; place < Cards; ++place)
        if (!std::ranges::count(held, int(place))) round.hand[place] = round.pack[round.dealt++];
    const auto* prize = PrizeOf(round);
    round.stake = prize ? double(prize->prize) * round.bet : 0;
    m_LockPrice = LockPrice(round);

    List cards;
    for (const PokerCardInfo& card : round.hand) cards.push_back(Table{{"icon", card.Icon()}, {"flower", card.Flower()}});
    Table reply = Balances(m_Player);
    reply.Set("xp", m_Player.Experience());
    reply.Set("poker", std::move(cards));
    reply.Set("ganho", round.stake);
    reply.Set("won_patterns_index",
        Value::ArrayOf(prize ? std::vector{std::int32_t(prize - m_Machine.prizes.data())} : std::vector<std::int32_t>()));
    reply.Set("triggered", prize != nullptr);
    reply.Set("lock_card_price", m_LockPrice);
    reply.Set("amount_by_bet", AllPoints());
    return Tell("jogada", std::move(reply));
}

std::vector<PokerCardInfo> PokerTable::Mix()
{
    std::vector<PokerCardInfo> pack = PokerPack();
    m_Random.Shuffle(pack);
    std::size_t place = 0;
    for (const char* part : {"hand", "next"}) {
        const Value& names = m_Script[part];
        for (std::size_t i = 0; i < names.Size() && place < pack.size(); ++i) {
            auto asked = std::find_if(pack.begin() + std::ptrdiff_t(place), pack.end(),
                [name = names[i].Text()](const PokerCardInfo& card) { return card.Picture() == name; });
            if (asked != pack.end()) std::swap(pack[place++], *asked);
        }
        if (names.Size() && place < Cards) place = Cards; // the rest of a shorter hand is drawn
    }
    m_Script = {};
    return pack;
}

const poker::Prize* PokerTable::PrizeOf(const Round& round) const { return m_Machine.PrizeOf(WinPattern(round.hand)); }

// In chips: the worth of the next deal with these cards, but at least the price of any deal.
int PokerTable::LockPrice(const Round& round)
{
    const bool isSold = m_Machine.HoldsAfter(round.deals) == poker::Machine::Holds::Paid;
    const double worth = isSold ? std::max(1.0, m_Machine.WorthOfNextDeal(round.hand, m_Random)) : 1;
    return std::max(1, int(std::ceil(m_Machine.lockPrice * worth * round.bet / CoinsPerChip(m_Player))));
}

std::vector<Message> PokerTable::BuyLock()
{
    auto refused = [](const char* why) { return Tell("lock_poker_card", Table{{"result", false}, {"mensagem", why}}); };
    if (!m_Round || m_Round->gambles || m_Round->locked || m_Machine.HoldsAfter(m_Round->deals) != poker::Machine::Holds::Paid)
        return refused("no lock is sold now");
    if (m_Player.Chips() < m_LockPrice) return refused("not enough chips");
    m_Player.AddChips(-m_LockPrice);
    m_Round->locked = true;
    m_FreeDeal = m_Round->bet;
    Table reply{{"result", true}, {"mensagem", ""}};
    return Tell("lock_poker_card", reply.With(Balances(m_Player)));
}

// The gamble

std::vector<Message> PokerTable::HalfBet()
{
    if (!m_Round || m_Round->stake <= 0 || m_Round->gambles) return Tell("half_bet", Table{{"result", false}});
    const double half = std::floor(m_Round->stake / 2);
    m_Round->kept = m_Round->stake - half;
    m_Round->stake = half;
    m_Round->gambles = true;
    return Tell("half_bet", Table{{"result", true}});
}

std::vector<Message> PokerTable::OpenBox()
{
    if (!m_Round || m_Round->stake <= 0) return Refuse("there is nothing to gamble with");
    bool wins = m_Random.Chance(0.5);
    if (!m_Picks.empty()) {
        wins = m_Picks.front();
        m_Picks.erase(m_Picks.begin());
    }
    m_Round->gambles = true;
    m_Round->stake *= wins ? 2 : 0;
    return Tell("open_box", Table{{"result", wins}, {"prize", m_Round->stake}});
}

// The end

double PokerTable::Jackpot(const Round& round) const
{
    const auto* prize = PrizeOf(round);
    return prize && prize->jackpot && round.bet >= m_Machine.jackpot.minBet
        ? std::floor(m_Player.Jackpot() * JackpotRate(m_Stakes, round.bet))
        : 0;
}

int PokerTable::Points(int bet) const { return m_Player.Kept()[std::to_string(bet)].Int(); }

Value PokerTable::AllPoints() const
{
    List points;
    for (double bet : Bets(m_Player, m_Stakes))
        if (int amount = Points(int(bet))) points.push_back(Table{{"bet", std::int64_t(bet)}, {"amount", amount}});
    return points;
}

std::vector<Message> PokerTable::EndRound()
{
    if (!m_Round) return Refuse("no round is running");
    const Round& round = *m_Round;
    std::vector<Message> messages;
    if (double jackpot = Jackpot(round); jackpot > 0) {
        m_Player.AddToJackpot(-jackpot);
        messages.push_back(PayJackpot(m_Player, jackpot, std::string(EnumName(WinPattern(round.hand)))));
    }
    double bonus = 0;
    if (!PrizeOf(round)) { // a round with a lost gamble doesn't count as unlucky
        int points = Points(round.bet) + 1;
        if (points >= m_Machine.points) {
            bonus = double(m_Machine.bonus) * round.bet;
            points = 0;
        }
        m_Player.Kept().Set(std::to_string(round.bet), points);
    }
    m_Player.AddCoins(bonus);
    Table reply =
        PayRound(m_Player, {.game = m_Machine.id, .bet = double(round.bet), .spent = round.spent, .won = round.stake + round.kept});
    reply.Set("amount_by_bet", AllPoints());
    if (bonus > 0) reply.Set("prize", bonus);
    messages.push_back({"jogadafinalizada", std::move(reply)});
    m_Round.reset();
    return messages;
}

// Each deal costs a bet, and most rounds take three.
void AddPokerTables(Machines& machines, const Files& files)
{
    AddTables<PokerTable>(machines, poker::ReadMachines(files), "poker", Machine::Poker, [](const poker::Machine&) { return 3; });
}

}
