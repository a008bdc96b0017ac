#include "bingo/engine/displays/PaytableMarker.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "core/Events.h"
#include "core/Localization.h"
#include "core/ObjectPool.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

void PaytableMarker::Start()
{
    Events& events = Events::Instance();
    events.AddListener(*this, &PaytableMarker::onCardWin);
    events.AddListener(*this, &PaytableMarker::onSpinEvent);
    events.AddListener(*this, &PaytableMarker::onGPPaytableMarking);
    events.AddListener(*this, &PaytableMarker::onGPRemovePaytableMarking);
    events.AddListener(*this, &PaytableMarker::onServerRoundOverResponseEvent);
    events.AddListener(*this, &PaytableMarker::onPaytableWin);
    events.AddListener(*this, &PaytableMarker::onChangeNumber);
    events.AddListener(*this, &PaytableMarker::onCardChangeState);
}

const Fields<PaytableWord>& FieldsOf(PaytableWord*)
{
    static const Fields<PaytableWord> fields =
        Fields<PaytableWord>().Required("group", &PaytableWord::group).Required("key", &PaytableWord::key);
    return fields;
}

void VisualPaytableMarker::Register(ComponentTypes& types)
{
    types.Add<VisualPaytableMarker>("VisualPaytableMarker")
        .Field("single", &VisualPaytableMarker::m_Single)
        .Field("marker", &VisualPaytableMarker::m_ObjectPoolKey)
        .Field("word", &VisualPaytableMarker::m_Words);
}

void VisualPaytableMarker::Start()
{
    if (m_Single) {
        std::vector<std::string> groups;
        for (const bingo::Pattern& pattern : BingoBoard::Of(*this).Rules().patterns)
            if (std::ranges::find(groups, pattern.group) == groups.end()) groups.push_back(pattern.group);
        for (auto group = groups.rbegin(); group != groups.rend(); ++group)
            if (Object* made = m_Single.Create(&object(), *group)) {
                auto& single = *made->GetBelow<VisualPaytableSingle>(Inactive::Include);
                single.m_PaytablesToMark = {*group};
                if (auto word = std::ranges::find(m_Words, *group, &PaytableWord::group); word != m_Words.end())
                    single.TakeTurns(word->key);
            }
    }
    for (auto* single : object().GetAllBelow<VisualPaytableSingle>(Inactive::Include)) {
        single->BelongTo(*this);
        m_VisualPaytableSingleList.push_back(single);
    }
    m_MarkerPool = object().GetOrAdd<ObjectPool>();
    PaytableMarker::Start();
}

Object* VisualPaytableMarker::getMarker(Object& parent) const
{
    return m_MarkerPool ? m_MarkerPool->GetObjectForType(m_ObjectPoolKey, false, &parent) : nullptr;
}
void VisualPaytableMarker::poolMarker(Object& marker) const
{
    if (m_MarkerPool) m_MarkerPool->PoolObject(marker);
}

void VisualPaytableMarker::Reset()
{
    for (auto& single : m_VisualPaytableSingleList) single->ClearAndReset();
}

void VisualPaytableMarker::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent&)
{
    for (auto& single : m_VisualPaytableSingleList) single->RoundOver();
}

void VisualPaytableMarker::onPaytableWin(const events::GPPaytableWinMarking& e)
{
    BasicBingoCard* card = e.card.Get();
    if (!card) return;
    int id = card->CardID();
    for (auto& single : m_VisualPaytableSingleList) {
        single->ClearWin(id);
        for (const PaytableRef& paytable : e.paytables)
            if (single->HasPaytableWithName(paytable->pattern.group)) single->Mark(*paytable, id, false, {0, -1}, 0);
    }
}

void VisualPaytableMarker::onGPPaytableMarking(const events::GPPaytableMarking& e)
{
    for (auto& single : m_VisualPaytableSingleList)
        if (single->HasPaytableWithName(e.m_Paytable->pattern.group))
            single->Mark(*e.m_Paytable, e.m_CardID, e.m_OneMissing, e.m_CoordinateOnCard, e.m_Number);
}

void VisualPaytableMarker::onGPRemovePaytableMarking(const events::GPRemovePaytableMarking&)
{
    CardManager* cards = BingoBoard::Of(*this).Cards();
    for (auto& single : m_VisualPaytableSingleList)
        for (std::size_t card = 0; cards && card < cards->CardList().size(); ++card) single->ClearForCardNumber(int(card));
}

void VisualPaytableSingle::Register(ComponentTypes& types)
{
    types.Add<VisualPaytableSingle>("VisualPaytableSingle")
        .Field("patterns", &VisualPaytableSingle::m_PaytablesToMark)
        .Field("won", &VisualPaytableSingle::m_WinMark)
        .Field("grid", &VisualPaytableSingle::m_Grid)
        .Field("prize", &VisualPaytableSingle::m_PrizeText)
        .Field("win", &VisualPaytableSingle::m_WinText)
        .Field("cell", &VisualPaytableSingle::m_Cell)
        .Field("gapX", &VisualPaytableSingle::m_XLineThickness)
        .Field("gapY", &VisualPaytableSingle::m_YLineThickness)
        .Field("plain", &VisualPaytableSingle::m_DefaultColor)
        .Field("pattern", &VisualPaytableSingle::m_MarkerColor)
        .Field("ballColors", &VisualPaytableSingle::m_BallColors);
}

void VisualPaytableSingle::Start()
{
    const bingo::Patterns& patterns = BingoBoard::Of(*this).Rules().patterns;
    for (int i = 0; i < patterns.size(); ++i) {
        const bingo::Pattern& pattern = patterns[i];
        if (std::ranges::none_of(m_PaytablesToMark, [&](auto& name) { return name == pattern.group || name == pattern.name; })) continue;
        m_Patterns.push_back(&pattern);
        for (const bingo::Shape& shape : pattern.cells) m_Shapes.push_back(shape.cells);
    }
    InitializePositions();
    DrawPrizeAmount();
    ClearAndReset();
    if (m_Shapes.empty()) return;
    DrawPattern();
    if (m_Shapes.size() > 1) InvokeRepeating("DrawPattern", 1, 1, [this] { DrawPattern(); });
}

void VisualPaytableSingle::InitializePositions()
{
    const bingo::Machine& rules = BingoBoard::Of(*this).Rules();
    if (!m_Grid || rules.rows.empty()) return;
    Vec2 cells{float(std::ranges::max(rules.rows)), float(rules.rows.size())};
    for (int i = 0; i < rules.CellCount(); ++i) {
        Object* cell = m_Cell.Create(m_Grid.Get());
        if (!cell) return;
        if (i == 0) {
            Vec2 step = cell->Size() + Vec2{m_XLineThickness, m_YLineThickness}, room = m_Grid->Size() / cells;
            m_Step = {std::min(step.x, room.x), std::min(step.y, room.y)};
            m_CellSize = cell->Size() * m_Step / step;
        }
        cell->SetSize(m_CellSize);
        cell->SetPosition(rules.PlaceOf(i) * m_Step);
        m_Cells.push_back(cell->GetBelow<Graphic>());
    }
}

void VisualPaytableSingle::DrawPrizeAmount()
{
    if (!m_Patterns.empty()) Write("x" + std::to_string(m_Patterns.front()->prize));
}

void VisualPaytableSingle::Write(const std::string& text)
{
    for (Text* label : {m_PrizeText.Get(), m_WinText.Get()})
        if (label) label->SetText(text);
}

void VisualPaytableSingle::TakeTurns(const TextKey& word)
{
    InvokeRepeating("Word", 1, 2, [this, word] { Write(Localize(word)); });
    InvokeRepeating("Prize", 2, 2, [this] { DrawPrizeAmount(); });
}

void VisualPaytableSingle::DrawPattern()
{
    for (std::size_t i = 0; i < m_Cells.size(); ++i)
        if (m_Cells[i]) m_Cells[i]->SetColor(m_Shapes[index] >> i & 1 ? m_MarkerColor : m_DefaultColor);
    index = (index + 1) % m_Shapes.size();
}

void VisualPaytableSingle::ShowOnly(std::string_view name)
{
    auto shown = std::ranges::find(m_Patterns, name, [](const bingo::Pattern* pattern) { return std::string_view(pattern->name); });
    if (shown == m_Patterns.end()) return;
    std::iter_swap(m_Patterns.begin(), shown);
    m_Shapes.clear();
    for (const bingo::Shape& shape : m_Patterns.front()->cells) m_Shapes.push_back(shape.cells);
    index = 0;
    DrawPrizeAmount();
    DrawPattern();
}

void VisualPaytableSingle::BelongTo(VisualPaytableMarker& marker) { m_MarkerReference = marker; }

bool VisualPaytableSingle::HasPaytableWithName(std::string_view group) const
{
    return std::ranges::any_of(m_Patterns, [&](const bingo::Pattern* pattern) { return pattern->group == group; });
}

void VisualPaytableSingle::ClearAndReset()
{
    activateWinText(false);
    activateWinEffect(false);
    for (int card = 0; card < int(m_Cards.size()); ++card) ClearForCardNumber(card);
    CardManager* cards = BingoBoard::Of(*this).Cards();
    m_Cards.assign(cards ? std::size_t(cards->OpenCards()) : 0, {});
}

void VisualPaytableSingle::ClearForCardNumber(int card)
{
    OnCard* on = Of(card);
    if (!on) return;
    for (auto& marker : on->markers)
        if (marker) m_MarkerReference->poolMarker(*marker);
    on->markers.clear();
}

void VisualPaytableSingle::ClearWin(int card)
{
    if (OnCard* on = Of(card)) on->won = false;
    if (std::ranges::any_of(m_Cards, &OnCard::won)) return;
    activateWinText(false);
    activateWinEffect(false);
}

void VisualPaytableSingle::Mark(const Paytable& paytable, int card, bool oneMissing, Vec2 coordinate, int number)
{
    OnCard* on = Of(card);
    if (!on) return;
    if (!oneMissing) {
        on->won = true;
        activateWinText(true);
        activateWinEffect(true);
        return;
    }
    if (on->won || m_Cells.empty()) return;
    Object* marker = m_MarkerReference ? m_MarkerReference->getMarker(*m_Grid) : nullptr;
    if (!marker) return;
    on->markers.push_back(marker);
    marker->SetSize(m_CellSize);
    marker->SetPosition(coordinate * m_Step);
    if (auto color = m_BallColors ? m_BallColors->Of(number) : std::nullopt)
        if (auto* picture = marker->GetBelow<Graphic>()) picture->SetColor(*color);
    PostprocessMarker(paytable, card, coordinate, number, *marker);
}

void VisualPaytableSingle::activateWinEffect(bool on)
{
    isWon = on;
    if (m_WinMark) m_WinMark->SetActive(on);
}

void VisualPaytableSingle::activateWinText(bool on)
{
    if (m_WinText) m_WinText->object().SetActive(on);
}

void TwentyCardVisualPaytableSingle::Mark(const Paytable& paytable, int card, bool oneMissing, Vec2 coordinate, int number)
{
    if (!oneMissing) VisualPaytableSingle::Mark(paytable, card, false, coordinate, number);
}

void TwentyCardVisualPaytableSingle::activateWinEffect(bool on)
{
    if (on != isWon) PlayAnimation(on);
    VisualPaytableSingle::activateWinEffect(on);
}

void TwentyCardVisualPaytableSingle::PlayAnimation(bool on)
{
    StopAnimation();
    if (!on || !m_WinMark) return;
    auto& group = m_WinMark->GetOrAdd<CanvasGroup>();
    Sequence blink(*this);
    blink.AppendInterval(0.5f).Append(FadeTo(group, 0, 0.1f)).AppendInterval(0.5f).Append(FadeTo(group, 1, 0.1f));
    sequence = blink.SetLoops(-1);
}

void TwentyCardVisualPaytableSingle::StopAnimation()
{
    sequence.Kill();
    if (m_WinMark) m_WinMark->GetOrAdd<CanvasGroup>().SetAlpha(1);
}
