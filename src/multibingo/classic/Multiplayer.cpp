#include "multibingo/classic/Multiplayer.h"
#include "bingo/engine/BingoBall.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>
#include <cmath>

using namespace events;
using multibingo::PowerupType;

namespace {
constexpr float FlightTime = 0.5f, Patience = 12; // seconds

// "500 x 3": each of the cards can win the prize.
std::string PrizeOf(double prize, std::size_t cards)
{
    return Utils::FormatBalance(prize) + (cards > 1 ? " x " + std::to_string(cards) : "");
}

}

void Multiplayer::Register(ComponentTypes& types)
{
    types.Add<Multiplayer, BingoRoom>("Multiplayer")
        .Field("patterns", &Multiplayer::m_PatternMarker)
        .Field("end", &Multiplayer::m_EndScreen)
        .Field("charger", &Multiplayer::m_ChargerView)
        .Field("tooLate", &Multiplayer::m_TooLate)
        .Field("charge", &Multiplayer::m_ChargeBar)
        .Field("powerUpIcon", &Multiplayer::m_ChargeIcon)
        .Field("powerUp", &Multiplayer::m_PowerUpBtn)
        .Field("spark", &Multiplayer::m_ChargeSpark)
        .Field("luckyBall", &Multiplayer::m_LuckBall)
        .Field("luckyPlaces", &Multiplayer::m_LuckBallPlaces)
        .Field("coins", &Multiplayer::m_CellPrize)
        .Field("powerUps", &Multiplayer::m_PowerUpsData)
        .Call("UsePowerup", &Multiplayer::UsePowerup);
}

void Multiplayer::Start()
{
    BingoRoom::Start();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Multiplayer::OnCount);
    bus.AddListener(*this, &Multiplayer::OnSelected);
    bus.AddListener(*this, &Multiplayer::OnPowerUp);
    bus.AddListener(*this, &Multiplayer::OnTriggered);
    bus.AddListener(*this, &Multiplayer::OnRefused);
    m_ChargerView->SetActive(false);
    m_PowerUpBtn->object().SetActive(false);
    m_ChargeBar->SetFill(0);
}

// Prizes

double Multiplayer::BingoPrize(int multiple) const
{
    return m_Patterns.empty() ? 0 : std::floor(Till().PlayerFactor() * m_Patterns.front().prize * multiple);
}

void Multiplayer::OnLevel()
{
    double prize = BingoPrize(Till().Multiple(Till().Level()));
    Till().m_Panel->SetPrizes(Utils::FormatBalance(prize));
    m_PatternMarker->SetPrize(PrizeOf(prize, m_NextCards));
}

void Multiplayer::OnCards(int cards)
{
    m_NextCards = std::size_t(cards);
    OnLevel();
}

void Multiplayer::OnJoined()
{
    if (Server().GetLevelMultiplier() != Till().PlayerFactor()) Till().Refresh();
    m_PatternMarker->Show(m_Patterns);
    OnLevel();
}

// The round

void Multiplayer::OnEnter(GameState state)
{
    m_ChargerView->SetActive(state == GameState::Playing);
    if (state == GameState::Playing) {
        m_BingCount = 0;
        m_PatternMarker->SetPrize(PrizeOf(BingoPrize(BoughtMultiple()), Cards().Cards().size()));
        m_NextCards = 0;
        UpdateCharger(0);
        for (const auto& early : std::exchange(m_Early, {})) OnPowerUp(early);
    } else if (state == GameState::End) {
        double total = m_BingCount * BingoPrize(BoughtMultiple());
        int boxes = 0, others = 0;
        for (const auto& powerup : m_Powerups) {
            total += powerup->TotalPrize;
            if (powerup->Type == PowerupType::coinsBox) boxes = powerup->TriggerCount;
            else others += powerup->TotalPrize > 0;
        }
        m_EndScreen->Init(m_BingCount, boxes, others, total, [this] { Ready(); });
        m_EndScreen->ShowWinners(News().Winners(), *News().m_Users);
        EndPowerups();
        m_Early.clear();
    }
    if (m_TooLate) m_TooLate->SetActive(false);
}

void Multiplayer::OnMark(RoomCard& card, int cell)
{
    CheckCard(card);
    FlySpark(card.Tile(cell)->object(), m_PowerUpBtn->object());
}

void Multiplayer::OnBall(int number, int)
{
    for (std::size_t i = 0; i < m_Powerups.size(); ++i) m_Powerups[i]->OnBall(*this, number);
}

// The house may have claimed a bingo while the player was away.
void Multiplayer::OnReplayed(RoomCard& card)
{
    m_BingCount += card.Card().bingo;
    CheckCard(card);
}

void Multiplayer::CheckCard(RoomCard& card)
{
    rooms::CardVO& record = card.Card();
    if (record.bingo) return;
    bool won =
        std::ranges::any_of(m_Patterns, [&](const auto& pattern) { return rooms::Pattern::IsBingo(record.Marks, pattern.patternName); });
    if (card.LetCall(won, rooms::MasksOf(m_Patterns))) Sound("bingo_ready");
}

void Multiplayer::OnBingo(const MultiplayerResponseBingo&, Object*, RoomCard* own)
{
    if (!own) return;
    ++m_BingCount;
    own->SetBingo(true, "+" + Utils::FormatBalance(BingoPrize(BoughtMultiple())));
    Sound("bingo");
    FlyRewards("effect_win_coins", own->object(), EffectManager::eEffectLayer::NormalEffect);
}

// All bingos are gone. A player with a bingo that he has not called in time is told why it wins nothing.
void Multiplayer::OnCount(const MultiplayerCountBingo& event)
{
    if (event.bingos > 0 || State() != GameState::Playing) return;
    bool late = false;
    for (const auto& card : Cards().Cards()) {
        if (!card->Card().IsBingo || card->Card().bingo) continue;
        card->ShowBingoButton(false);
        late = true;
    }
    if (m_TooLate) m_TooLate->SetActive(late);
}

// Energy and power-ups

void Multiplayer::OnSelected(const MultiplayerResponseSelectNumber& event)
{
    if (!event.cardID.empty() && !Cards().Find(event.cardID)) return; // some servers tell everybody's marks to all
    if (event.powerupType) m_SelectPowerUp = *event.powerupType;
    // an earned power-up stays until it is used, though the server may count new energy already
    UpdateCharger(m_PowerUpBtn->object().ActiveSelf() ? 1 : event.energy);
    for (std::size_t i = 0; i < m_Powerups.size(); ++i) m_Powerups[i]->OnMarked(*this, event.cardID, event.numberIndex);
}

void Multiplayer::OnTriggered(const MultiplayerResponseTriggerPowerUp& event)
{
    auto own = std::ranges::find(m_Powerups, event.powerUpType, [](const auto& each) { return EnumName(each->Type); });
    if (own != m_Powerups.end()) (*own)->OnTrigger(*this, event.keys);
}

void Multiplayer::UpdateCharger(double energy)
{
    bool ready = energy >= 1;
    const auto* data = multibingo::Find(m_PowerUpsData, m_SelectPowerUp);
    if (ready && !data) {
        m_PowerUpBtn->object().SetActive(false); // the server would refuse the one that it still shows
        return QA::LogError("error type: " + std::string(EnumName(m_SelectPowerUp)));
    }
    FillTo(*m_ChargeBar, float(std::min(energy, 1.0)), FlightTime);
    if (ready) m_ChargeIcon->SetSprite(data->m_Icon);
    if (ready == m_PowerUpBtn->object().ActiveSelf()) return;
    m_PowerUpBtn->object().SetActive(ready);
    m_PowerUpBtn->SetInteractable(true);
    if (ready) Sound("powerup_ready", false);
}

void Multiplayer::UsePowerup()
{
    Server().UsePowerup(std::string(EnumName(m_SelectPowerUp)));
    m_PowerUpBtn->SetInteractable(false);
    CancelInvoke("Again");
    Invoke("Again", Patience, [this] { m_PowerUpBtn->SetInteractable(true); });
    Sound("powerup_activate");
}

void Multiplayer::OnRefused(const MultiplayerRefused&) { m_PowerUpBtn->SetInteractable(true); }

void Multiplayer::OnPowerUp(const MultiplayerResponsePowerUp& event)
{
    if (!event.isSuccess) return m_PowerUpBtn->SetInteractable(true);
    if (State() != GameState::Playing) return m_Early.push_back(event);
    m_PowerUpBtn->object().SetActive(false);
    if (event.type != PowerupType::coinsBox) {
        UpdateCharger(0);
        m_ChargeBar->SetFill(0);
    }
    auto active = std::ranges::find(m_Powerups, event.type, [](const auto& each) { return each->Type; });
    if (active != m_Powerups.end()) {
        if (event.type == PowerupType::coinsBox) return; // the first box stays
        (*active)->CleanUp(*this);
        (*active)->Type = PowerupType::None; // what it has paid still counts at the end
    }
    auto powerup = MakeHallPowerUp(*this, event.type, event.keys);
    if (!powerup) return;
    powerup->OnActive(*this, event.keys);
    m_Powerups.push_back(std::move(powerup));
}

void Multiplayer::Trigger(PowerupType type, const Table& keys) { Server().TriggerPowerUp(Table{{"type", EnumName(type)}}.With(keys)); }

std::vector<std::pair<RoomCard*, int>> Multiplayer::OpenCells(const Value& cards) const
{
    std::vector<std::pair<RoomCard*, int>> cells;
    for (std::size_t i = 0; i < cards.Size(); ++i) {
        RoomCard* card = Cards().Find(cards[i]["uuid"].TextView());
        if (!card || card->Card().bingo) continue;
        for (int cell : cards[i]["indexes"].ListOf<int>())
            if (CardTile* tile = card->Tile(cell); tile && !tile->Selected()) cells.emplace_back(card, cell);
    }
    return cells;
}

void Multiplayer::GiveCells(const Value& cards, const Object& from)
{
    for (auto [card, cell] : OpenCells(cards)) {
        card->Give(cell);
        FlySpark(from, card->Tile(cell)->object());
        CheckCard(*card);
    }
}

double Multiplayer::ShowCoins(int coins, const Object& at)
{
    double prize = std::floor(coins * Till().PlayerFactor() * BoughtMultiple());
    Sound("powerup_coins", false);
    ShowRisingPrize(m_CellPrize, at, "+" + Utils::FormatBalance(prize));
    return prize;
}

Object* Multiplayer::FlyLuckyBall(int number)
{
    if (m_LuckBallPlaces.empty()) return nullptr;
    auto free = std::ranges::find_if(m_LuckBallPlaces, [](const Ref<Object>& place) { return place->Children().empty(); });
    Object* ball = m_LuckBall.Create((free == m_LuckBallPlaces.end() ? m_LuckBallPlaces.back() : *free).Get());
    if (!ball) return nullptr;
    ball->GetBelow<BingoBall>()->setNumber(number, false, false);
    ball->SetWorldPosition(m_PowerUpBtn->object().WorldPosition());
    MoveTo(*ball, {}, FlightTime).SetEase(Ease::OutBack);
    return ball;
}

void Multiplayer::FlySpark(const Object& from, const Object& to)
{
    Object* spark = m_ChargeSpark.Create(&m_ChargerView->scene().Root());
    if (!spark) return;
    spark->SetWorldPosition(from.WorldPosition());
    MoveWorldTo(*spark, to.WorldPosition(), FlightTime).SetEase(Ease::InSine);
    spark->Destroy(FlightTime);
}

void Multiplayer::EndPowerups()
{
    for (auto& powerup : std::exchange(m_Powerups, {})) powerup->CleanUp(*this);
}
