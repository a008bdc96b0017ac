#include "practice/rooms/TestVisitor.h"
#include "rules/rooms/CountPatterns.h"
#include "rules/rooms/ParisWords.h"
#include <algorithm>

namespace practice {

namespace {

constexpr int Level = 40;            // where prices are round
constexpr double Purse = 1e12;       // he never runs out of coins or chips
constexpr std::size_t NoRound = ~0u; // in place of the balls that he has seen
using Type = rooms::ParisPowerupType;
namespace ParisWords = rooms::ParisWords;

}

TestVisitor::TestVisitor(World& world, wire::Server& server, SharedRoom& room, Plan plan)
    : m_Room(room), m_Plan(std::move(plan)), m_Player(world.accounts.Find(world.accounts.Create().Id())),
      m_Me(server.Invite(*server.FindRoom(room.Zone(), room.Room().name), "visitor", {}))
{
    m_Player->SetLevel(Level, world.economy);
    m_Player->AddCoins(Purse);
    m_Player->AddChips(Purse);
    room.Enter(m_Me, m_Player);
}

SharedRoom::Messages TestVisitor::Ask(const char* command, Table keys)
{
    const double coins = m_Player->Coins();
    auto answer = m_Room.Answer(m_Me, command, keys);
    const double change = m_Player->Coins() - coins;
    (change < 0 ? m_Balance.paid : m_Balance.won) += std::abs(change);
    return answer;
}

void TestVisitor::Look(double now)
{
    const wire::Room& room = m_Room.Room();
    if (room["gameState"].TextView() != "PLAYING") {
        if (m_Seen != NoRound) Ask("buyCard", {{"amount", m_Plan.cards}, {"multiple", 1}});
        m_Cards.clear();
        m_Seen = NoRound;
        return;
    }
    if (m_Seen == NoRound) Start();
    if (std::exchange(m_IsDealtAnew, false)) ReadCards();
    const auto balls = room["calledBingoNumbers"].ListOf<int>();
    for (; m_Seen < balls.size(); ++m_Seen) m_Balls.push_back({now + m_Plan.thinks, balls[m_Seen]});
    for (; !m_Balls.empty() && m_Balls.front().acts <= now; m_Balls.pop_front()) {
        m_Marked.push_back(m_Balls.front().number);
        for (auto& card : m_Cards) MarkBall(card, card.GetIndex(m_Balls.front().number));
        for (const char* lucky : {"coinsBall", "numbersBall"}) MarkGiven(Ask("triggerPowerUp", {{"type", lucky}}));
        Shop();
    }
    if (now < m_Looks) return; // also between two balls: the treasure hunt may have begun
    m_Looks = now + m_Plan.thinks / 2;
    for (const auto& card : std::vector(m_Cards)) Claim(card);
    Guess();
}

void TestVisitor::Start()
{
    m_Seen = 0;
    m_Guess = 0;
    m_Balls.clear();
    m_Marked.clear();
    m_Patterns.clear();
    m_Treats.clear();
    m_Wanted = m_Plan.wares;
    ReadCards();
    for (const Value& told : *m_Room.Room()["gamePattern"].AsList()) ReadRecord(told, m_Patterns.emplace_back());
    rooms::SortPatterns(m_Patterns);
    m_Shapes = rooms::MasksOf(m_Patterns);
}

void TestVisitor::ReadCards()
{
    m_Cards.clear();
    for (const Value& told : *m_Me["cards"].AsList()) {
        rooms::CardVO& card = m_Cards.emplace_back();
        ReadRecord(told, card);
        card.Init(int(card.numbers.size()) / rooms::CardSide, rooms::CardSide);
        for (int ball : m_Marked) card.SelectNumber(card.GetIndex(ball));
    }
}

// Marks and claims

void TestVisitor::Mark(rooms::CardVO& card, int cell)
{
    if (!card.SelectNumber(cell)) return;
    Take(card, cell);
    if (!m_Shapes.empty()) return;
    for (const rooms::PatternVO* won : rooms::Reached(m_Patterns, card, cell))
        Ask("bingo",
            {{"uuid", card.uuid}, {"selectedNumbers", Value::ArrayOf(card.SelectedBalls())}, {"patternName", won->patternName},
                {"gridIndex", cell}});
}

// The server hears of it, and it brings energy.
void TestVisitor::MarkBall(rooms::CardVO& card, int cell)
{
    if (cell < 0 || card.IsSelected(cell)) return;
    Mark(card, cell);
    for (const Message& told : Ask("numberSelect", {{"index", cell}, {"uuid", card.uuid}}))
        if (told.keys["energy"].Number() >= 1 && !told.keys["type"].TextView().empty())
            MarkGiven(Ask("usePowerUp", {{"type", told.keys["type"]}}));
}

// The cells that a power-up of Bingo Hall has marked.
void TestVisitor::MarkGiven(const SharedRoom::Messages& told)
{
    for (const Message& each : told) {
        const std::string_view type = each.keys["powerUpType"].TextView();
        if ((type != "markNumber" && type != "numbersBall") || !each.keys["cards"].IsList()) continue;
        for (const Value& given : *each.keys["cards"].AsList())
            for (auto& card : m_Cards) {
                if (card.uuid != given["uuid"].TextView()) continue;
                for (int cell : given["indexes"].ListOf<int>()) Mark(card, cell);
            }
    }
}

// Whatever lies on a marked cell.
void TestVisitor::Take(const rooms::CardVO& card, int cell)
{
    Ask("triggerPowerUp", {{"type", "coinsBox"}, {"uuid", card.uuid}, {"index", cell}}); // Bingo Hall: coins of any kind
    rooms::Treats& treats = m_Treats[card.uuid];
    for (Type type : treats.On(cell)) {
        const rooms::Mask marks = treats.Marks(type);
        treats.Take(type, cell);
        Ask("triggerPowerUp", {{"type", ParisWords::Of(type)}, {"uuid", card.uuid}, {"index", cell}});
        auto same = std::ranges::find(m_Cards, card.uuid, &rooms::CardVO::uuid);
        for (int each : rooms::Pattern::CellsOf(marks)) Mark(*same, each);
    }
}

void TestVisitor::Claim(const rooms::CardVO& card)
{
    if (!m_Shapes.empty()) Ask("bingo", {{"uuid", card.uuid}, {"selectedNumbers", Value::ArrayOf(card.SelectedBalls())}});
}

rooms::Mask TestVisitor::Missing(const rooms::CardVO& card) const
{
    return std::ranges::min(m_Shapes, {}, [&](rooms::Mask shape) { return std::popcount(shape & ~card.Marks); }) & ~card.Marks;
}

// Paris

void TestVisitor::Shop()
{
    for (const Purchase& each : std::vector(m_Wanted)) {
        auto nearest = std::ranges::min_element(m_Cards, {}, [&](const auto& card) { return std::popcount(Missing(card)); });
        const int missing = std::popcount(Missing(*nearest));
        if (missing > each.missing || !missing) continue;
        std::erase_if(m_Wanted, [&](const Purchase& wanted) { return wanted.ware == each.ware; });
        auto farthest = std::ranges::max_element(m_Cards, {}, [&](const auto& card) { return std::popcount(Missing(card)); });
        const rooms::CardVO& chosen = each.ware == Type::wine || each.ware == Type::baguette ? *farthest : *nearest;
        auto answer =
            Ask("payForBingo", {{"powerUpType", ParisWords::Of(each.ware)}, {"uuid", rooms::NeedsCard(each.ware) ? chosen.uuid : ""}});
        if (!answer.empty() && answer.front().keys["statusCode"].Int() == 1) Use(each.ware, answer.front().keys, *nearest);
    }
}

void TestVisitor::Use(Type ware, const Value& told, const rooms::CardVO& nearest)
{
    if (ware == Type::croissant) {
        const int cell = rooms::Pattern::CellsOf(Missing(nearest)).front();
        Ask("triggerPowerUp", {{"type", ParisWords::Of(ware)}, {"uuid", nearest.uuid}, {"index", cell}});
        return Mark(*std::ranges::find(m_Cards, nearest.uuid, &rooms::CardVO::uuid), cell);
    }
    m_IsDealtAnew = ware == Type::wine || ware == Type::baguette;
    for (auto& card : m_Cards) {
        if (ParisWords::TreatOf(ware)) m_Treats[card.uuid].Lay(ware, told, card.uuid);
        for (int cell : told[ParisWords::PaintedCells][card.uuid].ListOf<int>()) Mark(card, cell);
        for (int ball : told[ParisWords::LafayetteBalls].ListOf<int>()) Mark(card, card.GetIndex(ball));
    }
}

void TestVisitor::Guess()
{
    const auto offered = m_Me["luckNums"].ListOf<int>();
    if (offered.empty()) return;
    if (!m_Guess) Ask("usePowerUp", {{"type", "guessNum"}, {"guess_num", m_Guess = offered.front()}});
    else Ask("triggerPowerUp", {{"type", "guessNum"}, {"guess_num", m_Guess}});
}

}
