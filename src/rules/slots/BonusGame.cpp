#include "rules/slots/BonusGame.h"
#include "engine/Random.h"
#include <algorithm>
#include <cmath>

namespace slots {

namespace {

double Weight(const std::vector<BonusGame::Choice>& stage)
{
    double sum = 0;
    for (const auto& choice : stage) sum += choice.weight;
    return sum;
}

double ChanceOfZero(const std::vector<BonusGame::Choice>& stage)
{
    double zero = 0;
    for (const auto& choice : stage) zero += choice.value == 0 ? choice.weight : 0;
    return zero / Weight(stage);
}

int Pick(const std::vector<BonusGame::Choice>& stage, Random& random)
{
    double left = random.Unit() * Weight(stage);
    for (std::size_t i = 0; i < stage.size(); ++i)
        if ((left -= stage[i].weight) < 0) return int(i);
    return int(stage.size()) - 1;
}

}

double Mean(const std::vector<BonusGame::Choice>& stage)
{
    double sum = 0;
    for (const auto& choice : stage) sum += choice.value * choice.weight;
    return sum / Weight(stage);
}

int PickFrom(const std::vector<BonusGame::Choice>& choices, Random& random) { return choices[std::size_t(Pick(choices, random))].value; }

const std::vector<BonusGame::Choice>& BonusGame::Stage(const Drawn& drawn) const { return stages[places ? 0 : drawn.steps.size()]; }

bool BonusGame::Over(const Drawn& drawn) const
{
    if (kind == Kind::UntilZero) return !drawn.steps.empty() && !drawn.steps.back();
    if (kind == Kind::MatchThree) return int(drawn.steps.size()) == places;
    return drawn.steps.size() == stages.size() || (kind == Kind::PickOn && drawn.points > 0);
}

bool BonusGame::Take(Drawn& drawn, int step) const
{
    const auto& stage = Stage(drawn);
    switch (kind) {
    case Kind::PickOn:
        if (step < 0 || step >= int(stage.size())) return false;
        drawn.points = stage[std::size_t(step)].value;
        break;
    case Kind::UntilZero:
        if (step < 0 || (step ? int(drawn.steps.size()) + 1 >= places : drawn.steps.empty())) return false;
        drawn.points += step;
        break;
    case Kind::Product:
        if (!std::ranges::count(stage, step, &Choice::value)) return false;
        drawn.points = (drawn.steps.empty() ? 1 : drawn.points) * step;
        break;
    case Kind::Sum:
        if (!std::ranges::count(stage, step, &Choice::value)) return false;
        drawn.points += step;
        break;
    case Kind::MatchThree:
        if (std::ranges::count(drawn.steps, step) == 2) drawn.points = step;
        break;
    }
    drawn.steps.push_back(step);
    return true;
}

BonusGame::Drawn BonusGame::Draw(Random& random) const
{
    Drawn drawn;
    if (kind == Kind::MatchThree) { // of the others there are two each at most
        drawn.points = PickFrom(stages[0], random);
        std::vector<int> others;
        for (const Choice& choice : stages[0])
            if (choice.value != drawn.points) others.insert(others.end(), 2, choice.value);
        random.Shuffle(others);
        others.resize(std::size_t(places - 3));
        drawn.steps = std::move(others);
        drawn.steps.insert(drawn.steps.end(), 3, int(drawn.points));
        random.Shuffle(drawn.steps);
    }
    while (!Over(drawn)) {
        int place = Pick(Stage(drawn), random);
        bool last = kind == Kind::UntilZero && int(drawn.steps.size()) + 1 == places;
        Take(drawn, kind == Kind::PickOn ? place : last ? 0 : Stage(drawn)[std::size_t(place)].value); // an empty first one isn't taken
    }
    return drawn;
}

BonusGame::Drawn BonusGame::Follow(const std::vector<int>& steps) const
{
    Drawn drawn;
    for (int step : steps)
        if (Over(drawn) || !Take(drawn, step)) break;
    return Over(drawn) ? drawn : Drawn();
}

int BonusGame::Include(int value, std::size_t stage)
{
    auto& choices = stages[stage];
    auto found = std::ranges::find(choices, value, &Choice::value);
    if (found == choices.end()) (--found)->value = value;
    return int(found - choices.begin());
}

double BonusGame::ExpectedPoints() const
{
    double points = kind == Kind::Product ? 1 : 0, reached = 1;
    for (const auto& stage : stages) {
        if (kind == Kind::Product) points *= Mean(stage);
        if (kind == Kind::Sum || kind == Kind::MatchThree) points += Mean(stage);
        if (kind == Kind::PickOn) points += std::exchange(reached, reached * ChanceOfZero(stage)) * Mean(stage);
        if (kind == Kind::UntilZero) {
            points += Mean(stage) / (1 - ChanceOfZero(stage));
            for (int place = 2; place < places; ++place)
                points += std::exchange(reached, reached * (1 - ChanceOfZero(stage))) * Mean(stage);
        }
    }
    return points;
}

BonusGame::Range BonusGame::Points() const
{
    Range all{0, 0};
    for (const auto& stage : stages) {
        Range here{0, 0};
        for (const Choice& choice : stage) {
            if (!choice.value) continue;
            here.least = here.least ? std::min<std::int64_t>(here.least, choice.value) : choice.value;
            here.most = std::max<std::int64_t>(here.most, choice.value);
        }
        if (kind == Kind::UntilZero) here.most *= places - 1;
        if (!all.least) all = here;
        else if (kind == Kind::Product) all = {all.least * here.least, all.most * here.most};
        else if (kind == Kind::Sum) all = {std::min(all.least, here.least), all.most + here.most};
        else all = {std::min(all.least, here.least), std::max(all.most, here.most)};
    }
    return all;
}

const Fields<BonusGame::Choice>& FieldsOf(BonusGame::Choice*)
{
    static const Fields<BonusGame::Choice> fields =
        Fields<BonusGame::Choice>().Required("value", &BonusGame::Choice::value).Add("weight", &BonusGame::Choice::weight);
    return fields;
}

bool BonusGame::Read(const Value& from, BonusGame& to, const FieldContext& context)
{
    static const Fields<BonusGame> fields =
        Fields<BonusGame>()
            .Required("name", &BonusGame::name)
            .Required("type", &BonusGame::type)
            .Required("kind", &BonusGame::kind)
            .Required("stages", &BonusGame::stages)
            .Add("places", &BonusGame::places)
            .Add("factor", &BonusGame::factor)
            .Add("icon", &BonusGame::icon)
            .Add("chips", &BonusGame::chips)
            .Add("spins", &BonusGame::spins);
    BonusGame read;
    if (!fields.Read(from, read, context)) return false;
    bool playable = !read.stages.empty() && read.factor > 0 &&
        (read.kind != Kind::UntilZero || (read.places > 1 && ChanceOfZero(read.stages[0]) < 1)) &&
        std::ranges::all_of(read.stages, [](const auto& stage) {
        return Weight(stage) > 0 &&
            std::ranges::all_of(stage, [](const Choice& choice) { return choice.value >= 0 && choice.weight >= 0; });
    });
    playable = playable && (read.kind != Kind::MatchThree || (read.places > 3 && int(read.stages[0].size()) * 2 + 1 >= read.places));
    if (!playable) context.Report("bonus game " + read.name + " can't be played");
    else to = std::move(read);
    return playable;
}

}
