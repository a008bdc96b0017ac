#include "practice/rooms/RacePowerUps.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr double AfterTheChoice = 0.8; // seconds until a chosen gold ball is drawn
constexpr double MarkerWaits = 1e9;    // for its cell, until the round is over
constexpr int LeastOnCard = 2;         // of a gold ball's numbers

}

void RacePowerUps::Begin(const std::string& first)
{
    m_Order.clear();
    if (!first.empty()) m_Order.push_back(first);
}

void RacePowerUps::Next(const Racer& racer, const std::string& type)
{
    m_Order.insert(m_Order.begin() + std::min<std::ptrdiff_t>(racer.earned, std::ssize(m_Order)), type);
}

Table RacePowerUps::Charge(Racer& racer, double energy)
{
    racer.energy = std::min(1.0, racer.energy + energy);
    if (racer.energy < 1 || int(racer.powerUps.size()) >= m_Rules.mostPowerUps) return {};
    while (int(m_Order.size()) <= racer.earned) { // all of them once, then all again
        auto round = m_Rules.powerUps;
        m_Random.Shuffle(round);
        for (const auto& each : round) m_Order.push_back(each.type);
    }
    racer.energy = 0;
    racer.powerUps.emplace_back("p" + std::to_string(++m_Last), m_Order[std::size_t(racer.earned++)]);
    return {{"powerUpType", racer.powerUps.back().second}, {"powerup_id", racer.powerUps.back().first}};
}

std::optional<Table> RacePowerUps::Use(Racer& racer, const std::string& id, double mostLeft)
{
    auto own = std::ranges::find(racer.powerUps, id, &std::pair<std::string, std::string>::first);
    if (own == racer.powerUps.end()) return {};
    if (own->second == "chooseOneFromMulti" && racer.Active(own->second)) return {}; // he has yet to choose
    auto rule = std::ranges::find(m_Rules.powerUps, own->second, &BlackoutRules::PowerUp::type);
    Racer::Effect used{id, own->second, rule == m_Rules.powerUps.end() ? 0 : rule->seconds, {}};
    racer.powerUps.erase(own);
    if (used.type == "extendTime") racer.left = std::min(racer.left + used.left, mostLeft);
    if (used.type == "chooseOneFromMulti") used.numbers = Choices(racer);
    Table told = Told(racer, used);
    if (used.type == "manualMark") used.left = MarkerWaits;
    bool isLonger = used.type == "doublePoints" || used.type == "freezeTime"; // one that is at work already
    if (Racer::Effect* before = isLonger ? racer.Active(used.type) : nullptr) before->left += used.left;
    else if (used.type != "extendTime") racer.effects.push_back(std::move(used));
    return told;
}

// Some that he needs, and some that he doesn't.
std::vector<int> RacePowerUps::Choices(const Racer& racer)
{
    std::vector<int> on, off;
    for (int ball : racer.drum) {
        int cell = racer.card.Card().GetIndex(ball);
        (cell >= 0 && !racer.card.Card().IsSelected(cell) ? on : off).push_back(ball);
    }
    m_Random.Shuffle(on);
    m_Random.Shuffle(off);
    on.resize(std::min(on.size(), std::size_t(LeastOnCard)));
    for (int ball : off)
        if (int(on.size()) < m_Rules.choices) on.push_back(ball);
    m_Random.Shuffle(on);
    return on;
}

bool RacePowerUps::Choose(Racer& racer, Racer::Effect& goldBall, int number)
{
    if (!std::ranges::count(goldBall.numbers, number) || !std::erase(racer.drum, number)) return false;
    racer.drum.insert(racer.drum.begin(), number);
    racer.nextBall = 0;
    goldBall.numbers.clear();
    goldBall.left = std::min(goldBall.left, AfterTheChoice);
    return true;
}

Table RacePowerUps::Told(const Racer& racer, const Racer::Effect& effect)
{
    int seconds = int(std::ceil(effect.left));
    Table keys{{"state", true}, {"userId", racer.name}, {"powerUpType", effect.type}, {"powerup_id", effect.id},
        {"time_left", int(std::ceil(racer.left))}};
    if (effect.type == "freezeTime") keys.Set("freeze_time_award", seconds);
    if (effect.type == "doublePoints") keys.Set("double_points_effective_time", seconds);
    if (effect.type == "extendTime") keys.Set("extend_time", seconds);
    if (effect.type == "chooseOneFromMulti")
        keys = keys.With({{"choose_one_from_multi_effetive_time", seconds}, {"luck_nums", Value::ArrayOf(effect.numbers)}});
    return keys;
}

}
