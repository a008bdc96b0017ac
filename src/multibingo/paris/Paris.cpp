#include "multibingo/paris/Paris.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "rules/rooms/ParisWords.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

using namespace events;
using rooms::Pattern::CellsOf;

namespace {

constexpr int Winners = 3;

std::string Times(double factor) { return "X" + Utils::FormatBalance(factor); }

}

void Paris::Register(ComponentTypes& types)
{
    types.Add<Paris, BingoRoom>("Paris")
        .Field("info", &Paris::m_InfoView)
        .Field("winners", &Paris::m_BingoUsersView)
        .Field("treasure", &Paris::m_TreasureHuntPrizeText);
}

void Paris::Start()
{
    BingoRoom::Start();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Paris::OnFactors);
    bus.AddListener(*this, &Paris::OnSelected);
    bus.AddListener(*this, &Paris::OnLineIsBack);
    m_BingoUsersView->ClearUsers();
}

void Paris::Update()
{
    BingoRoom::Update();
    steps.Run(app().clock.Delta());
}

// Prizes

double Paris::CardPrice() const
{
    const rooms::CardPrice* price = Till().Price(Level());
    return price ? price->Price : 0;
}

double Paris::BingoPrize() const { return m_Patterns.empty() ? 0 : rooms::RewardOf(m_Patterns.front().value, CardPrice()); }

void Paris::ShowPrizes()
{
    std::string prize = Utils::FormatBalance(BingoPrize()), treasure = Utils::FormatBalance(Finale().Treasure());
    m_InfoView->SetPrize(Finale().IsHunt() ? treasure : prize);
    Till().m_Panel->SetPrizes(prize);
    m_TreasureHuntPrizeText->SetText(treasure);
    Basket().m_PowerUpView->UpdateMultiple(Level());
}

void Paris::OnJoined()
{
    if (auto room = Server().GetRoom()) m_BingoUsersView->UpdateMultiArray((*room)["tournament_multi_on_call_bingo"].ListOf<int>());
    Finale().ReadRoom();
    m_InfoView->Show(m_Patterns);
    ShowPrizes();
}

void Paris::OnFactors(const ParisServerRoomUpdateEvent& event)
{
    if (event.multiArray) m_BingoUsersView->UpdateMultiArray(*event.multiArray);
}

// The round

void Paris::OnEnter(GameState state)
{
    if (state == GameState::Wait) {
        for (const auto& card : Cards().Cards()) {
            ParisCard::Of(*card).Reset();
            ParisCard::Of(*card).ShowMarks();
        }
        Cards().object().SetActive(true);
    } else if (state == GameState::End) {
        steps.Finish();
        Cards().object().SetActive(true); // the lucky numbers may have taken their place
    }
    Basket().OnEnter(state);
    Finale().Reset();
    ShowPrizes();
}

void Paris::OnRoundStart()
{
    m_BingoUsersView->ClearUsers();
    m_InfoView->Show(m_Patterns);
}

void Paris::OnBall(int number, int)
{
    if (State() != GameState::Playing) return;
    for (const auto& card : Cards().Cards()) // cards with a bingo can still find the treasure
        if (card->Card().IsBingo) card->SetSpinBall(card->Card().GetIndex(number));
    Finale().SpinBall(number);
}

// Marks

void Paris::OnGrid(const UIClickGrid& event)
{
    RoomCard* card = Cards().Find(event.uuid);
    CardTile* tile = card ? card->Tile(event.index) : nullptr;
    if (!tile || State() != GameState::Playing) return;
    if (!tile->Spined()) return Basket().Pick(*card, event.index);
    Server().SelectNumber(event.uuid, event.index); // each tap asks again, as an answer may be lost
    if (card->Card().SelectNumber(event.index)) CheckCard(*card);
}

void Paris::OnSelected(const MultiplayerResponseSelectNumber& event)
{
    RoomCard* card = Cards().Find(event.cardID);
    CardTile* tile = card ? card->Tile(event.numberIndex) : nullptr;
    if (!tile || State() != GameState::Playing) return;
    if (!tile->Selected()) Sound("mark", false);
    card->Card().SelectNumber(event.numberIndex);
    tile->Mark();
    TakeTreats(*card, event.numberIndex);
}

void Paris::OnLineIsBack(const ServerConnectionResumeEvent&)
{
    for (const auto& card : Cards().Cards())
        for (int cell : CellsOf(card->Card().Marks))
            if (!card->Tile(cell)->Selected()) Server().SelectNumber(card->Card().uuid, cell);
}

// The card may have been replaced.
void Paris::Give(const std::string& uuid, rooms::Mask cells)
{
    RoomCard* card = Cards().Find(uuid);
    if (!card) return;
    for (int cell : CellsOf(cells)) {
        if (card->Tile(cell)->Selected()) continue;
        card->Card().SelectNumber(cell);
        card->Tile(cell)->Mark();
        if (steps.isBack) continue;
        Server().SelectNumber(uuid, cell);
        TakeTreats(*card, cell); // the server may have marked the cell itself, and then doesn't answer
    }
    CheckCard(*card);
}

void Paris::TakeTreats(RoomCard& card, int cell)
{
    if (ParisCard::Of(card).isChanging) return; // at the server the marks lie elsewhere already
    for (rooms::ParisPowerupType type : ParisCard::Of(card).treats.On(cell)) {
        ParisCard::Of(card).treats.Take(type, cell);
        Server().TriggerPowerUp({{"type", rooms::ParisWords::Of(type)}, {"index", cell}, {"uuid", card.Card().uuid}});
    }
}

void Paris::TakeTreats()
{
    for (const auto& card : Cards().Cards())
        for (int cell : CellsOf(card->Card().Marks))
            if (card->Tile(cell)->Selected()) TakeTreats(*card, cell);
}

bool Paris::HasLine(const RoomCard& card) const
{
    rooms::CardVO called = card.Card();
    for (int number : Balls().Drawn()) called.SelectNumber(called.GetIndex(number));
    return std::ranges::any_of(m_Patterns, [&](const auto& pattern) { return rooms::Pattern::IsBingo(called.Marks, pattern.patternName); });
}

void Paris::CheckCard(RoomCard& card)
{
    rooms::CardVO& record = card.Card();
    if (record.IsBingo) return;
    auto patterns = Finale().IsHunt() ? std::vector{Finale().Pattern()} : rooms::MasksOf(m_Patterns);
    if (card.LetCall(
            std::ranges::any_of(patterns, [&](rooms::Mask pattern) { return rooms::Pattern::IsTargetPattern(record.Marks, pattern); }),
            patterns))
        Sound("bingo_ready");
}

void Paris::OnBingo(const MultiplayerResponseBingo& event, Object* tip, RoomCard* own)
{
    auto* line = tip ? tip->GetBelow<ChatEntry>() : nullptr;
    if (event.rank >= 1 && event.rank <= Winners && event.multi > 0) {
        m_BingoUsersView->LoadUser(event.user, event.rank);
        if (line) line->m_Message->SetText(Times(event.multi) + " " + Localize("room_bingo"));
    }
    if (event.isTreasureHunt) {
        Finale().ShowFinder(event.user);
        if (line) line->m_Message->SetKey("paris_found");
    }
    if (!own) return;
    double times = event.isTreasureHunt ? 1 : std::max(event.multi, 1.0) * ParisCard::Of(*own).Multiple(),
           prize = event.isTreasureHunt ? event.treasureHuntPrizePool : BingoPrize() * times;
    own->SetBingo(true, (times > 1 ? "<color=gold>" + Times(times) + "</color> " : "") + "+" + Utils::FormatBalance(prize));
    Sound(event.isTreasureHunt ? "city_of_light" : "bingo");
    FlyRewards("effect_win_coins", own->object(), EffectManager::eEffectLayer::NormalEffect);
    if (event.isTreasureHunt) Finale().ShowWin(prize);
}
