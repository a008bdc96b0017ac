#include "practice/others/OtherSlot.h"
#include <algorithm>

namespace practice {

namespace {

constexpr int FirstNumber = 700, Numbers = 32; // of the pays: one for each choice of places on the line

std::string AsText(const std::vector<int>& icons)
{
    std::string text;
    for (int icon : icons) text += (text.empty() ? "" : "i") + std::to_string(icon);
    return text;
}

int NumberOf(int pay, std::uint32_t places) { return FirstNumber + pay * Numbers + int(places); }

}

void OtherSlot::Change(std::string_view command, Table& keys)
{
    if (command == "respostainiciar") ChangeLogin(keys);
    if (command == "jogada") ChangeSpin(keys);
    if (command == "respostajogada" && !m_Rules->freeSpins) { // then these numbers mean nothing
        keys.Set("noOfSpins", 5);
        keys.Set("multiplier", 2);
    }
    for (const char* list : {"premiosPagosBonus", "cup_list"}) // of a bonus game, which may have fewer things to open
        if (auto prizes = keys[list].As<std::vector<double>>(); prizes && !prizes->empty()) {
            prizes->insert(prizes->end(), {7, 9});
            keys.Set(list, Value::ArrayOf(std::move(*prizes)));
        }
}

void OtherSlot::ChangeLogin(Table& keys) const
{
    keys.Erase("plays_by_file");
    if (m_Rules->dialect == slots::Machine::Dialect::V3) return;
    keys.Set("patterns", Pays());
    if (m_Rules->ways || HasTwins()) keys.Erase("line_position");
    else if (!m_Rules->chosenLines) std::ranges::reverse(*keys["line_position"].AsList());
}

Value OtherSlot::Pays() const
{
    List rows;
    for (int i = int(m_Rules->pays.size()) - 1; i >= 0; --i) {
        const slots::Pay& pay = m_Rules->pays[std::size_t(i)];
        auto add = [&](std::uint32_t places, const std::string& text) {
            rows.push_back(Table{{"id", NumberOf(i, places)}, {"pattern", text}, {"value", pay.prize}});
        };
        if (!pay.length) add(0, pay.name);
        for (std::uint32_t places = 1; pay.length && places < 1u << Reels(); ++places) {
            std::vector<int> icons;
            for (int reel = 0; reel < Reels(); ++reel) icons.push_back(places >> reel & 1 ? pay.icon : 0);
            if (Lies(pay, icons) == places) add(places, AsText(icons));
        }
    }
    return rows;
}

// The places of the line that this run takes.
std::uint32_t OtherSlot::Lies(const slots::Pay& run, std::span<const int> line) const
{
    if (run.scattered || !(m_Rules->leftToRight || m_Rules->ways)) return run.On(line, *m_Rules);
    return (1u << run.length) - 1; // something wild may cover its icons
}

int OtherSlot::LineNumber(int line) const { return m_Rules->chosenLines || HasTwins() ? line : int(m_Rules->lines.size()) + 1 - line; }

int OtherSlot::PayNumber(int pay, int line, const std::vector<int>& icons) const
{
    const slots::Pay& won = m_Rules->pays[std::size_t(pay)];
    std::vector<int> seen;
    if (line)
        for (int cell : m_Rules->lines[std::size_t(line - 1)]) seen.push_back(icons[std::size_t(cell)]);
    return NumberOf(pay, won.length ? Lies(won, seen) : 0);
}

void OtherSlot::ChangeSpin(Table& spin) const
{
    auto icons = spin["icons"].ListOf<int>();
    std::vector<int> numbers;
    List lines;
    const Value& won = spin["won_pattern_index_bye_line"];
    for (std::size_t i = 0; i < won.Size(); ++i) {
        int line = won[i]["line"].Int();
        numbers.push_back(PayNumber(won[i]["pattern_id"].Int(), line, icons));
        lines.push_back(Table{{"line", LineNumber(line)}, {"pattern_id", numbers.back()}});
    }
    spin.Set("won_patterns_index", Value::ArrayOf(numbers));
    if (lines.empty() || m_Rules->lines.size() < 2) spin.Erase("won_pattern_index_bye_line");
    else spin.Set("won_pattern_index_bye_line", std::move(lines));

    double win = spin["ganho"].Number();
    for (const char* bonus : {"china_jackpot", "current_bonus", "cup_bonus", "football_bonus"}) win -= spin[bonus].Number();
    spin.Set("ganho", win);
    if (spin["left_free_spin_amount"].Int() == 0) spin.Erase("left_free_spin_amount");
    if (!spin["triggered"].Bool()) spin.Erase("triggered");
}

}
