#include "multibingo/mexico/Zirevu.h"
#include "core/CurrencySigns.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

using namespace events;

namespace {

// The look and the voice for a whole card that misses one, two or three marks.
constexpr struct {
    const char *look, *voice;
} Near[]{{"one_row", "miss_one"}, {"one_row_match_4", "miss_two"}, {"one_row_match_3", "miss_three"}};

}

void Zirevu::Register(ComponentTypes& types)
{
    types.Add<Zirevu, BingoRoom>("Zirevu")
        .Field("patterns", &Zirevu::m_UIPatterns)
        .Field("looks", &Zirevu::m_PatternData)
        .Field("jackpot", &Zirevu::m_JackpotPrefab);
}

void Zirevu::Start()
{
    BingoRoom::Start();
    Events::Instance().AddListener(*this, &Zirevu::OnCounts);
    Events::Instance().AddListener(*this, &Zirevu::OnLineIsBack);
}

// What can be won

void Zirevu::OnJoined()
{
    for (std::size_t i = 0; i < m_UIPatterns.size(); ++i) {
        bool played = i < m_Patterns.size();
        m_UIPatterns[i]->object().SetActive(played);
        if (played) m_UIPatterns[i]->Init(m_Patterns[i], m_PatternData->Find(m_Patterns[i].patternName));
    }
    RefreshPatterns();
    Server().RefreshJackpot();
    Server().RefreshPatterWinCount();
    Activate();
    for (const auto& pattern : m_UIPatterns) pattern->OnSpinBall(Server().IsPlaying() ? int(Balls().Drawn().size()) : 0);
}

void Zirevu::RefreshPatterns()
{
    const rooms::CardPrice* price = Till().Price(Level());
    if (!price) return QA::LogError("error price level: " + std::to_string(Level()));
    const BetVO* bet = Server().GetCurrentBetVO(price->Price);
    for (std::size_t i = 0; i < m_UIPatterns.size() && i < m_Patterns.size(); ++i)
        m_UIPatterns[i]->Refresh(m_Patterns[i], price->Price, bet ? bet->JackpotRate : 1);
}

int Zirevu::Current() const
{
    auto open = std::ranges::find_if(m_Patterns, [](const auto& pattern) { return pattern.winCount > 0; });
    return open == m_Patterns.end() ? -1 : int(open - m_Patterns.begin());
}

void Zirevu::Activate()
{
    for (std::size_t i = 0; i < m_UIPatterns.size(); ++i) m_UIPatterns[i]->SetActive(int(i) == Current());
}

void Zirevu::OnCounts(const MultiPatterBingoCount& event)
{
    int before = Current();
    for (auto& pattern : m_Patterns)
        if (auto left = event.patterns.find(pattern.patternName); left != event.patterns.end()) {
            pattern.winCount = left->second.winCount;
            pattern.value = left->second.value;
        }
    RefreshPatterns();
    if (Current() == before) return;
    Activate();
    if (State() != GameState::Playing) return;
    for (const auto& card : Cards().Cards()) ShowMissing(*card);
}

// The round

void Zirevu::OnEnter(GameState state)
{
    if (state == GameState::Wait) RefreshPatterns();
}

// The prizes have grown with the sold cards.
void Zirevu::OnRoundStart()
{
    Server().RefreshPatterWinCount();
    Activate();
}

void Zirevu::OnBall(int, int count)
{
    for (const auto& pattern : m_UIPatterns) pattern->OnSpinBall(count);
}

void Zirevu::OnMark(RoomCard& card, int cell)
{
    for (const rooms::PatternVO* won : rooms::Reached(m_Patterns, card.Card(), cell)) Server().Bingo(card.Card(), won->patternName, cell);
    ShowMissing(card, cell);
}

// Shows what was won while the player was away, and claims what nobody has claimed.
void Zirevu::OnReplayed(RoomCard& card)
{
    const rooms::CardVO& record = card.Card();
    auto hasWon = [&](const std::string& pattern) {
        return std::ranges::count(record.bingoByPattern, pattern, &rooms::CardVO::WonPattern::patternName) > 0;
    };
    for (const auto& won : record.bingoByPattern)
        if (auto* tile = dynamic_cast<ZirevuCardTile*>(card.Tile(won.gridIndex)))
            if (auto* data = m_PatternData->Find(won.patternName)) tile->SetWinPattern(*data);
    for (const auto& pattern : m_Patterns)
        for (int cell = 0; cell < record.Length() && pattern.winCount > 0 && !hasWon(pattern.patternName); ++cell)
            if (record.IsSelected(cell) && rooms::IsReached(pattern.patternName, record, cell)) {
                Server().Bingo(record, pattern.patternName, cell);
                break;
            }
    ShowMissing(card);
}

// A claim may have been lost with the line.
void Zirevu::OnLineIsBack(const ServerConnectionResumeEvent&)
{
    if (State() != GameState::Playing) return;
    for (const auto& card : Cards().Cards()) OnReplayed(*card);
}

void Zirevu::ShowMissing(RoomCard& card, int cell)
{
    const rooms::CardVO& record = card.Card();
    for (const auto& tile : card.Tiles()) static_cast<ZirevuCardTile*>(tile.Get())->ClearMissState();
    int current = Current();
    if (current < 0) return;
    const rooms::PatternVO& pattern = m_Patterns[std::size_t(current)];
    if (std::ranges::count(record.bingoByPattern, pattern.patternName, &rooms::CardVO::WonPattern::patternName)) return;
    for (const rooms::Missing& missing : rooms::NearlyWon(pattern, record)) {
        const auto* whole = int(missing.cells.size()) == record.Length() ? &Near[missing.marks - 1] : nullptr;
        const CountPatternData* data = m_PatternData->Find(whole ? whole->look : pattern.patternName);
        for (int each : missing.cells)
            if (auto* tile = static_cast<ZirevuCardTile*>(card.Tile(each)); tile && data) tile->SetMissState(data->m_Color);
        if (whole) Sound(whole->voice);
        else if (std::ranges::count(missing.cells, cell)) Sound("miss_three");
    }
}

void Zirevu::OnBingo(const MultiplayerResponseBingo& event, Object* tip, RoomCard* own)
{
    const CountPatternData* data = m_PatternData->Find(event.patternName);
    if (auto* line = tip ? tip->GetBelow<ChatEntry>() : nullptr; line && data) {
        line->m_Message->SetKey(data->m_ShowName);
        if (auto* plate = tip->Get<Image>()) plate->SetColor(data->m_Color);
    }
    if (event.isJackpot)
        if (Object* jackpot = News().Tell(m_JackpotPrefab, event.user))
            if (auto* line = jackpot->GetBelow<ChatEntry>()) line->m_Message->SetText(ChipSign + Utils::FormatBalance(event.jackpot));
    if (!own || !data) return;
    own->Card().bingoByPattern.push_back({event.patternName, event.gridIndex});
    if (auto* tile = static_cast<ZirevuCardTile*>(own->Tile(event.gridIndex))) tile->SetWinPattern(*data);
    const rooms::CardPrice* price = Till().Price(Level());
    auto pattern = std::ranges::find(m_Patterns, event.patternName, &rooms::PatternVO::patternName);
    if (price && pattern != m_Patterns.end())
        own->ShowWin(data->m_ShowName, data->m_Color, "+" + Utils::FormatBalance(rooms::RewardOf(pattern->value, price->Price)));
    ShowMissing(*own);
    if (data->m_WinSound) own->Voice().PlayVO(data->m_WinSound, {.force = true});
    FlyRewards(event.isJackpot ? "effect_popup_chips" : "effect_win_coins", own->object(), EffectManager::eEffectLayer::NormalEffect);
}
