#include "practice/rooms/Dealing.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <numeric>
#include <ranges>

namespace practice {

namespace {

std::vector<int> Shuffled(Random& random, int first, int count)
{
    std::vector<int> numbers(static_cast<std::size_t>(count));
    std::iota(numbers.begin(), numbers.end(), first);
    random.Shuffle(numbers);
    return numbers;
}

}

rooms::CardVO DealCard(Random& random, const CardShape& shape, std::string uuid)
{
    rooms::CardVO card{.uuid = std::move(uuid)};
    card.free = shape.free;
    card.isNew = true;
    card.Init(shape.height, shape.width);
    int inColumn = shape.numbers / shape.width;
    card.numbers.resize(std::size_t(card.Length()));
    for (int column = 0; column < shape.width; ++column) {
        std::vector<int> numbers = Shuffled(random, column * inColumn + 1, inColumn);
        std::sort(numbers.begin(), numbers.begin() + shape.height);
        for (int row = 0; row < shape.height; ++row) {
            int cell = row * shape.width + column;
            card.numbers[std::size_t(cell)] = card.IsSelected(cell) ? 0 : numbers[std::size_t(row)];
        }
    }
    return card;
}

void Renumber(rooms::CardVO& card, const Value& told)
{
    if (auto numbers = told.As<std::vector<int>>(); numbers && numbers->size() == card.numbers.size()) card.numbers = *numbers;
}

std::vector<int> FillDrum(Random& random, int numbers, const Value& script, const std::vector<rooms::CardVO>& cards)
{
    std::vector<int> drum = Shuffled(random, 1, numbers), first = script["balls"].ListOf<int>();
    if (int at = script["one short"].Int(); at > 0 && !cards.empty()) {
        const rooms::CardVO& card = cards.front();
        first.assign(card.numbers.begin(), card.numbers.begin() + card.Width - 1);
        auto onCards = [&](int ball) { return std::ranges::any_of(cards, [&](const auto& each) { return each.GetIndex(ball) >= 0; }); };
        for (int ball : drum)
            if (int(first.size()) < at && !onCards(ball)) first.insert(first.begin(), ball);
        first.push_back(card.numbers[std::size_t(card.Width - 1)]);
    }
    for (int ball : first | std::views::reverse)
        if (std::erase(drum, ball)) drum.insert(drum.begin(), ball);
    return drum;
}

int FreeCards(const Account& player, int game, int level)
{
    const Value& grant = player.login["free_card"];
    return IsForGame(grant, game) && Names(grant["multi"], level) ? grant["count"].Int() : 0;
}

void ChangeFreeCards(Account& player, int by)
{
    if (by) Value(player.login["free_card"]).Set("count", player.login["free_card"]["count"].Int() + by);
}

}
