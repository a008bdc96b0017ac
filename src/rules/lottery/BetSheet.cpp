#include "rules/lottery/BetSheet.h"
#include <algorithm>

namespace lottery {

double MultiplierOf(BetWay way, int level)
{
    constexpr double animals[] = {1, 6.5, 55}, numbers[] = {4, 40, 400};
    if (way == BetWay::Empty || level < 1 || level > Levels) return 0;
    return (way == BetWay::Animal ? animals : numbers)[level - 1];
}

std::string NumbersOf(int animal)
{
    std::string text;
    for (int i = 4 * animal - 3; i <= 4 * animal; ++i) text += (text.empty() ? "" : " ") + Written({i / 10 % 10, i % 10});
    return text;
}

std::string Written(const Bar& digits)
{
    std::string text;
    for (int digit : digits) text += char('0' + digit);
    return text;
}

Bar ReadDigits(std::string_view written)
{
    Bar digits;
    for (char c : written)
        if (c >= '0' && c <= '9') digits.push_back(c - '0');
    return digits;
}

// The first animal has the numbers 01 to 04, and the last one 97 to 00.
int AnimalOf(const std::string& drawn)
{
    return (std::stoi("0" + drawn.substr(drawn.size() - std::min<std::size_t>(drawn.size(), 2))) + 99) % 100 / 4 + 1;
}

std::vector<bool> Hits(BetWay way, const Bar& bar, const std::vector<std::string>& drawn)
{
    if (way != BetWay::Animal)
        return std::vector<bool>(bar.size(),
            way == BetWay::Number &&
                std::ranges::any_of(drawn, [end = Written(bar)](const std::string& number) { return number.ends_with(end); }));
    std::vector<int> shown; // the animals that were drawn; no two share a number
    for (const std::string& number : drawn) shown.push_back(AnimalOf(number));
    std::vector<bool> hits;
    for (int animal : bar) {
        auto found = std::ranges::find(shown, animal);
        hits.push_back(found != shown.end());
        if (hits.back()) shown.erase(found);
    }
    return hits;
}

bool Wins(BetWay way, const Bar& bar, const std::vector<std::string>& drawn)
{
    const auto hits = Hits(way, bar, drawn);
    return !hits.empty() && std::ranges::all_of(hits, std::identity());
}

BetSheet::BetSheet(BetWay way, int level, int tickets) : m_Way(way), m_Cards(CardsOf(way, level)), m_Bars(std::size_t(BarsOf(tickets))) {}

bool BetSheet::FindRoom()
{
    const int count = int(m_Bars.size());
    for (int i = 0; i < count; ++i) {
        const int bar = (m_Selected + i) % count;
        if (int(m_Bars[std::size_t(bar)].size()) >= m_Cards) continue;
        m_Selected = bar;
        return true;
    }
    return false;
}

bool BetSheet::Add(int card)
{
    if (!FindRoom()) return false;
    m_Bars[std::size_t(m_Selected)].push_back(card);
    FindRoom();
    return true;
}

void BetSheet::Select(int bar)
{
    if (bar >= 0 && bar < int(m_Bars.size())) m_Selected = bar;
}

void BetSheet::Clear(int bar)
{
    Select(bar);
    if (m_Selected < int(m_Bars.size())) m_Bars[std::size_t(m_Selected)].clear();
}

void BetSheet::DeleteLast()
{
    if (m_Selected < int(m_Bars.size()) && !m_Bars[std::size_t(m_Selected)].empty()) m_Bars[std::size_t(m_Selected)].pop_back();
}

void BetSheet::Fill(Random& random)
{
    if (Full())
        for (Bar& bar : m_Bars) bar.clear();
    for (Bar& bar : m_Bars)
        while (int(bar.size()) < m_Cards)
            bar.push_back(m_Way == BetWay::Animal ? 1 + int(random.Below(Animals)) : int(random.Below(Digits)));
}

bool BetSheet::Full() const
{
    return !m_Bars.empty() && std::ranges::all_of(m_Bars, [this](const Bar& bar) { return int(bar.size()) == m_Cards; });
}

}
