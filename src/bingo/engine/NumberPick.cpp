#include "bingo/engine/NumberPick.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

void NumberPick::Register(ComponentTypes& types)
{
    types.Add<NumberPick>("NumberPick")
        .Field("place", &NumberPick::m_Place)
        .Field("seconds", &NumberPick::m_Seconds)
        .Field("onPicked", &NumberPick::onPicked)
        .Field("onLate", &NumberPick::onLate)
        .Call("Begin", &NumberPick::Begin)
        .Call("End", &NumberPick::End);
}

void NumberPick::Start()
{
    m_Board = BingoBoard::Of(*this);
    auto* cards = m_Board->Cards();
    if (!cards) return;
    cards->m_CardsMarked.Add(*this, &NumberPick::Show);
    cards->m_CardEnlarged.Add(*this, &NumberPick::Show);
}

std::vector<Ref<BasicBingoCard>> NumberPick::Cards() const
{
    auto* cards = m_Board ? m_Board->Cards() : nullptr;
    if (!cards) return {};
    auto shown = cards->Mirrors().empty() ? cards->CardList() : cards->Mirrors();
    std::erase_if(shown, [](auto& card) { return !card || !card->getOpen(); });
    return shown;
}

template<class F> void NumberPick::EachFree(const BasicBingoCard& card, F use) const
{
    for (auto& cell : card.GetNumbers())
        if (!cell->IsMarked()) use(*cell);
}

std::vector<HintHand::Places> NumberPick::FreeNumbers() const
{
    std::vector<HintHand::Places> groups;
    for (auto& card : Cards())
        EachFree(*card, [&, &group = groups.emplace_back()](BingoCardNumber& cell) { group.push_back(&cell.object()); });
    return groups;
}

void NumberPick::Begin()
{
    m_Running = true;
    if (m_Board) m_Board->round.picksNumber = true;
    Show();
    if (m_Seconds > 0) Invoke("Late", m_Seconds, [this] { onLate.Tell(*this); });
}

void NumberPick::End()
{
    m_Running = false;
    if (m_Board) m_Board->round.picksNumber = false;
    CancelInvoke("Late");
    Show();
}

void NumberPick::Show()
{
    for (auto& place : m_Places)
        if (place) place->Destroy();
    m_Places.clear();
    if (!m_Running) return;
    for (auto& card : Cards()) {
        std::vector<bingo::Hint> hints = m_Board->Cards()->Round().Hints(card->CardID());
        EachFree(*card, [&](BingoCardNumber& cell) {
            Object* place = m_Place.Create(cell.m_EffectLayer ? cell.m_EffectLayer.Get() : &cell.object());
            if (!place) return;
            m_Places.push_back(place);
            bool wins = std::ranges::count(hints, cell.Index(), &bingo::Hint::cell) > 0;
            if (wins) place->SetName("Golden Place");
            if (Object* worth = place->FindBelow("Worth")) worth->SetActive(wins);
            place->GetOrAdd<Button>().onClick.Add(*this, [this, chosen = Ref<BingoCardNumber>(&cell)] { Pick(chosen); });
        });
    }
}

void NumberPick::Pick(const Ref<BingoCardNumber>& cell)
{
    if (!m_Running || !cell || cell->IsMarked()) return;
    int number = cell->getNumber();
    End();
    onPicked.Tell(*this, number);
}
