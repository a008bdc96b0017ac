#include "bingo/themes/lotto/LottoCard.h"
#include "bingo/themes/lotto/LottoMachine.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "gameshell/OpenGame.h"

namespace {
constexpr int MAX_NUMBER = 10;
}

// A digit

void LottoGrid::Register(ComponentTypes& types)
{
    types.Add<LottoGrid>("LottoGrid")
        .Field("number", &LottoGrid::m_NumText)
        .Field("sequence", &LottoGrid::m_SequenceMark)
        .Field("any", &LottoGrid::m_AnyMark)
        .Field("arrows", &LottoGrid::m_Arrows)
        .Call("Up", &LottoGrid::Up)
        .Call("Down", &LottoGrid::Down);
}

void LottoGrid::SetNumber(int number)
{
    if (number == m_Num) return;
    m_Num = number;
    m_NumText->SetText(std::to_string(number));
    PunchScale(m_NumText->object(), {0.12f, 0.12f}, 0.25f, 4);
}

void LottoGrid::Up()
{
    if (m_Arrows->Active()) SetNumber((m_Num + 1) % MAX_NUMBER);
}
void LottoGrid::Down()
{
    if (m_Arrows->Active()) SetNumber((m_Num + MAX_NUMBER - 1) % MAX_NUMBER);
}

void LottoGrid::Show(lotto::Card::Mark mark)
{
    m_AnyMark->SetActive(mark == lotto::Card::Mark::Any);
    m_SequenceMark->SetActive(mark == lotto::Card::Mark::Sequence);
}

// A card

const Fields<LottoCard::Result>& FieldsOf(LottoCard::Result*)
{
    static const Fields<LottoCard::Result> fields =
        Fields<LottoCard::Result>()
            .Required("bar", &LottoCard::Result::bar)
            .Add("silver", &LottoCard::Result::silver)
            .Add("gold", &LottoCard::Result::gold)
            .Add("name", &LottoCard::Result::name);
    return fields;
}

void LottoCard::Register(ComponentTypes& types)
{
    types.Add<LottoCard>("LottoCard")
        .Field("grids", &LottoCard::m_Grids)
        .Field("sequence", &LottoCard::m_Sequence)
        .Field("any", &LottoCard::m_Any)
        .Field("buttons", &LottoCard::m_Buttons)
        .Field("win", &LottoCard::m_Win)
        .Call("Shuffle", &LottoCard::Shuffle)
        .Call("CopyFirst", &LottoCard::CopyFirst);
}

bool LottoCard::CanChange() const { return m_Buttons->Active(); }

void LottoCard::LetChange(bool on)
{
    m_Buttons->SetActive(on);
    m_Win->object().SetActive(!on);
    for (auto& grid : m_Grids) grid->m_Arrows->SetActive(on);
}

void LottoCard::Clean()
{
    for (auto& grid : m_Grids) grid->Show(lotto::Card::Mark::None);
    for (const Result* result : {&m_Sequence, &m_Any})
        for (const auto& part : {result->bar, result->silver, result->gold}) part->SetActive(false);
    m_Win->SetText("");
}

void LottoCard::Shuffle()
{
    if (!CanChange()) return;
    Clean();
    for (auto& grid : m_Grids) grid->SetNumber(int(app().random.Below(MAX_NUMBER)));
}

void LottoCard::CopyFirst()
{
    if (!CanChange() || m_Grids.empty()) return;
    Clean();
    const int number = (m_Grids.front()->Num() + 1) % MAX_NUMBER;
    for (auto& grid : m_Grids) grid->SetNumber(number);
}

std::vector<int> LottoCard::GetNumbers() const
{
    std::vector<int> numbers;
    for (const auto& grid : m_Grids) numbers.push_back(grid->Num());
    return numbers;
}

void LottoCard::Show(const lotto::Card& card, const lotto::Machine& rules)
{
    for (std::size_t i = 0; i < m_Grids.size() && i < card.marks.size(); ++i) m_Grids[i]->Show(card.marks[i]);
    ShowRow(m_Sequence, card.sequence, rules.sequence, "lotto_sequence");
    ShowRow(m_Any, card.any, rules.any, "lotto_any");
    m_Win->SetText(card.Win() > 0 ? Utils::FormatLongNumber(card.Win()) : "");
}

void LottoCard::ShowRow(
    const Result& result, const lotto::Card::Row& row, const std::vector<lotto::Pattern>& patterns, const char* key) const
{
    result.bar->SetActive(row.pattern >= 0);
    result.name->SetText(
        row.pattern < 0 ? "" : std::string(Localize(key)) + " " + std::to_string(patterns[std::size_t(row.pattern)].BitAmount()));
    result.silver->SetActive(row.silver);
    result.gold->SetActive(row.gold);
}

// The paytable

void LottoPattern::Register(ComponentTypes& types)
{
    types.Add<LottoPattern>("LottoPattern")
        .Field("light", &LottoPattern::m_BG)
        .Field("index", &LottoPattern::m_Index)
        .Field("reward", &LottoPattern::m_Reward);
}

void LottoPattern::SetPattern(const lotto::Pattern& pattern)
{
    m_Index->SetText(std::to_string(pattern.BitAmount()));
    m_Reward->SetText("x" + std::to_string(pattern.prize) + (pattern.jackpot ? "+" + std::string(Localize("lotto_jp")) : ""));
    Light(false);
}

void LottoPrizes::Register(ComponentTypes& types)
{
    types.Add<LottoPrizes>("LottoPrizes").Field("sequence", &LottoPrizes::m_SequencePatterns).Field("any", &LottoPrizes::m_AnyPatterns);
}

void LottoPrizes::Start()
{
    auto* machine = dynamic_cast<LottoMachine*>(OpenGame::Game());
    if (!machine) return;
    auto fill = [](const std::vector<Ref<LottoPattern>>& rows, const std::vector<lotto::Pattern>& patterns) {
        for (std::size_t i = 0; i < rows.size() && i < patterns.size(); ++i) rows[i]->SetPattern(patterns[i]);
    };
    fill(m_SequencePatterns, machine->Rules().sequence);
    fill(m_AnyPatterns, machine->Rules().any);
}

void LottoPrizes::Show(const std::vector<lotto::Card>& cards)
{
    auto light = [&](const std::vector<Ref<LottoPattern>>& rows, lotto::Card::Row lotto::Card::* which) {
        for (std::size_t i = 0; i < rows.size(); ++i)
            rows[i]->Light(std::ranges::any_of(cards, [&](const lotto::Card& card) { return (card.*which).pattern == int(i); }));
    };
    light(m_SequencePatterns, &lotto::Card::sequence);
    light(m_AnyPatterns, &lotto::Card::any);
}
