#include "multibingo/RoomCard.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr float ClaimPatience = 3; // seconds, after which a claim without an answer can be made again
constexpr float WinStays = 1.8f, PrizeRises = 1.1f;
}

void RoomCard::Register(ComponentTypes& types)
{
    types.Add<RoomCard>("RoomCard")
        .Field("won", &RoomCard::m_Animation)
        .Field("prize", &RoomCard::m_Prize)
        .Field("winName", &RoomCard::m_WinName)
        .Field("outline", &RoomCard::m_Outline)
        .Field("hand", &RoomCard::m_Hand)
        .Field("bingo", &RoomCard::m_BingoButton)
        .Field("free", &RoomCard::m_FreeIcon)
        .Call("Claim", &RoomCard::Claim);
}

void RoomCard::Init(rooms::CardVO& card)
{
    m_Card = &card;
    m_Tiles.clear();
    for (CardTile* tile : object().GetAllBelow<CardTile>(Inactive::Include)) m_Tiles.push_back(tile);
    for (std::size_t i = 0; i < m_Tiles.size(); ++i) {
        bool there = i < card.numbers.size();
        m_Tiles[i]->object().SetActive(there);
        if (there) m_Tiles[i]->Init(card.numbers[i], card.uuid, int(i));
        if (there && card.IsSelected(int(i))) m_Tiles[i]->SetFree(m_CenterIcon ? m_CenterIcon : m_FreeIcon);
    }
    for (const auto& part : {m_Animation, m_Outline, m_Hand})
        if (part) part->SetActive(false);
    ShowBingoButton(false);
}

void RoomCard::SetSpinBall(int index)
{
    if (CardTile* tile = Tile(index)) tile->SetSpined();
}

void RoomCard::Replay(int index)
{
    CardTile* tile = Tile(index);
    if (!tile || !m_Card->SelectNumber(index)) return;
    tile->Mark();
}

void RoomCard::Give(int index)
{
    CardTile* tile = Tile(index);
    if (!tile || !m_Card->SelectNumber(index)) return;
    if (tile->Spined()) tile->Mark();
    else tile->SetFree(m_FreeIcon);
}

void RoomCard::SetHandTip(int index)
{
    if (CardTile* tile = Tile(index); tile && m_Hand && !m_Hand->ActiveSelf()) tile->HandTip(*m_Hand, (index + 1) % m_Card->Width == 0);
}

void RoomCard::ShowBingoButton(bool show)
{
    CancelInvoke("Again");
    if (!m_BingoButton) return;
    m_BingoButton->object().SetActive(show);
    m_BingoButton->SetInteractable(true);
}

bool RoomCard::LetCall(bool won, const std::vector<rooms::Mask>& patterns)
{
    if (won) {
        m_Card->IsBingo = true;
        ShowBingoButton(true);
    } else
        for (rooms::Mask pattern : patterns)
            if (auto missing = rooms::Pattern::GetIndexDelta(m_Card->Marks, pattern)) Tile(*missing)->DeltaBingoTip();
    return won;
}

void RoomCard::Claim()
{
    if (!m_BingoButton || !m_BingoButton->Interactable()) return;
    m_BingoButton->SetInteractable(false);
    Events::Instance().Raise(events::UIClickBingo(m_Card->uuid));
    Invoke("Again", ClaimPatience, [this] { m_BingoButton->SetInteractable(true); });
}

void RoomCard::SetBingo(bool celebrates, const std::string& prize)
{
    m_Card->IsBingo = m_Card->bingo = true;
    ShowBingoButton(false);
    if (m_Hand) m_Hand->SetActive(false);
    for (const auto& tile : m_Tiles) tile->ClearEffect();
    if (celebrates) return Celebrate(prize);
    if (m_Animation) m_Animation->SetActive(true);
}

void RoomCard::RoundOver()
{
    ShowBingoButton(false);
    if (m_Hand) m_Hand->SetActive(false);
    for (const auto& tile : m_Tiles) tile->ClearEffect();
}

void RoomCard::Celebrate(const std::string& prize)
{
    if (!m_Animation) return;
    CancelInvoke("Won");
    m_Animation->SetActive(true);
    m_Animation->SetScale(0.3f);
    ScaleTo(*m_Animation, 1, 0.5f).SetEase(Ease::OutBack);
    if (m_Prize) m_Prize->SetText(prize);
}

void RoomCard::ShowWin(const TextKey& name, const Color& color, const std::string& prize)
{
    if (m_WinName) {
        m_WinName->SetKey(name);
        m_WinName->SetColor(color);
    }
    Celebrate(prize);
    Invoke("Won", WinStays, [this] {
        if (m_Animation) m_Animation->SetActive(false);
    });
}

void ShowRisingPrize(const TemplateRef& label, const Object& at, const std::string& prize)
{
    Object* shown = label.Create(&at.scene().Root());
    if (!shown) return;
    shown->SetWorldPosition(at.WorldPosition());
    shown->GetBelow<Text>()->SetText(prize);
    MoveYTo(*shown, shown->Position().y + shown->Size().y, PrizeRises).SetEase(Ease::OutQuad);
    shown->Destroy(PrizeRises);
}

void CardRow::Register(ComponentTypes& types)
{
    types.Add<CardRow>("CardRow")
        .Field("card", &CardRow::m_Template)
        .Field("mostScale", &CardRow::m_MostScale)
        .Field("gap", &CardRow::m_Gap)
        .Field("places", &CardRow::m_Places)
        .Field("empty", &CardRow::m_Empty)
        .Field("centers", &CardRow::m_CenterIcons);
}

float CardRow::ScaleOf(int columns, int rows) const
{
    Vec2 room = object().Size() + Vec2{m_Gap, m_Gap}, card = m_Cards.front()->object().Size();
    return std::min({m_MostScale, (room.x / float(columns) - m_Gap) / card.x, (room.y / float(rows) - m_Gap) / card.y});
}

void CardRow::Show(std::vector<rooms::CardVO>& cards)
{
    while (m_Cards.size() < cards.size()) {
        Object* made = m_Template.Create(&object());
        if (!made) return;
        m_Cards.push_back(made->GetBelow<RoomCard>());
    }
    for (; m_Cards.size() > cards.size(); m_Cards.pop_back()) m_Cards.back()->object().Destroy();

    std::vector<Object*> places;
    for (const auto& card : m_Cards) places.push_back(&card->object());
    for (const auto& place : std::exchange(m_EmptyPlaces, {})) place->Destroy();
    while (places.size() > 1 && int(places.size()) < m_Places) {
        Object* empty = m_Empty.Create(&object());
        if (!empty) break;
        places.push_back(m_EmptyPlaces.emplace_back(empty).Get());
    }
    Arrange(places);
    for (std::size_t i = 0; i < cards.size(); ++i) {
        if (!m_CenterIcons.empty()) m_Cards[i]->m_CenterIcon = m_CenterIcons[i % m_CenterIcons.size()];
        m_Cards[i]->Init(cards[i]);
    }
}

// In the rows and columns that leave the cards largest.
void CardRow::Arrange(const std::vector<Object*>& places) const
{
    int count = int(places.size()), columns = 1, rows = count;
    float scale = 0;
    for (int tried = 1; tried <= count; ++tried) {
        int needed = (count + tried - 1) / tried;
        if (ScaleOf(tried, needed) <= scale) continue;
        columns = tried;
        rows = needed;
        scale = ScaleOf(columns, rows);
    }
    for (int i = 0; i < count; ++i) {
        Object& place = *places[std::size_t(i)];
        Vec2 step = place.Size() * scale + Vec2{m_Gap, m_Gap};
        int row = i / columns, inRow = std::min(columns, count - row * columns);
        place.SetScale(scale);
        place.SetPosition({(float(i % columns) - float(inRow - 1) / 2) * step.x, (float(rows - 1) / 2 - float(row)) * step.y});
    }
}

RoomCard* CardRow::Find(std::string_view uuid) const
{
    auto found = std::ranges::find_if(m_Cards, [&](const auto& card) { return card && card->Card().uuid == uuid; });
    return found == m_Cards.end() ? nullptr : found->Get();
}

void CardRow::PointAtMissed(int number, int ballsSince)
{
    if (ballsSince > 2) return;
    for (const auto& card : m_Cards) {
        int cell = card->Card().IsBingo ? -1 : card->Card().GetIndex(number);
        CardTile* tile = card->Tile(cell);
        if (!tile || tile->Selected()) continue;
        if (ballsSince == 1) tile->PassedTip();
        else card->SetHandTip(cell);
    }
}
