#include "practice/slots/CanaryCageTable.h"
#include "rules/bingo/Cards.h"

namespace practice {

namespace {

constexpr int MostBoards = 1'000'000;

Value Bytes(const std::vector<std::uint8_t>& numbers) { return Value::ArrayOf(std::vector<std::int8_t>(numbers.begin(), numbers.end())); }

}

CanaryCageTable::CanaryCageTable(const slots::Machine& machine, Player& player, std::uint64_t seed)
    : SlotTable(machine, player, seed), m_Rules(*machine.Get<slots::Cages>())
{
    m_Board = player.Kept()["board"].Int();
    if (m_Board < 1) m_Board = int(m_Random.Between(1, MostBoards));
}

void CanaryCageTable::OnLogin(Table& reply)
{
    reply.Set("cartela", m_Board);
    reply.Set("numeros", Bytes(Numbers()));
}

std::vector<Message> CanaryCageTable::Answer(std::string_view command, const Value& keys)
{
    if (command != "solicitanumeros") return SlotTable::Answer(command, keys);
    if (OpenRound()) return {Refusal("a round is running")};
    m_Board = int(m_Random.Between(1, MostBoards));
    m_Player.Kept().Set("board", m_Board);
    return {{"respostasolicitanumeros", Table{{"cartela", m_Board}, {"numeros", Bytes(Numbers())}}}};
}

// A script may say which balls come: {"balls": [[3, 12, 7], [1, 2, 4]]}
void CanaryCageTable::OnIcons(Round& round)
{
    m_Batches = m_Rules.Draw(m_Machine, round.icons, m_Random);
    const Value& told = Scripted("balls");
    for (std::size_t i = 0; i < told.Size() && i < m_Batches.size(); ++i) m_Batches[i] = told[i].ListOf<int>();
}

void CanaryCageTable::OnSpin(const Round& round, Table& reply)
{
    if (m_Batches.empty()) return;
    bingo::Cards card(m_Rules.card, Numbers(), 1, round.bet);
    List batches;
    for (const auto& balls : m_Batches) {
        for (int ball : balls) card.Mark(ball);
        batches.push_back(Value::ArrayOf(balls));
    }
    reply.Set("base_ball_numbers_per_cage", std::move(batches));
    if (round.lines.size() < m_Machine.lines.size()) return;
    SetBonusWin(card.Win());
    reply.Set("ganho", round.win + card.Win());
}

}
