#include "slots/deep_treasure/MapGame.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include <numeric>

namespace {
enum Choice { Boxes = 1, Shells };        // as the server counts them; 0: nothing was chosen
constexpr float Counts = 1, Looks = 0.6f; // seconds
}

void MapGame::Register(ComponentTypes& types)
{
    types.Add<MapGame, BonusGame>("MapGame")
        .Field("offer", &MapGame::m_Offer)
        .Field("marks", &MapGame::m_Marks)
        .Field("counter", &MapGame::m_Counter)
        .Field("doubleSound", &MapGame::m_DoubleSound)
        .Call("Choose", &MapGame::Choose)
        .Call("Double", &MapGame::Double);
}

void MapGame::OnOpen()
{
    m_Asked = 0;
    m_Doubled = false;
    if (m_Offer) m_Offer->SetActive(m_Price > 0);
    if (Object* price = m_Offer ? m_Offer->FindBelow("Price") : nullptr) price->Get<Text>()->SetText(Utils::FormatBalance(m_Price));
    for (auto& mark : m_Marks) mark->SetActive(false);
    if (m_Counter) m_Counter->SetActive(false);
}

void MapGame::Double()
{
    if (m_Asked || m_Doubled || !onDouble || !onDouble(m_Price)) return;
    m_Doubled = true;
    Play(m_DoubleSound);
    if (m_Offer) m_Offer->SetActive(false);
    for (auto& mark : m_Marks) {
        mark->SetActive(true);
        PunchScale(*mark, {0.5f, 0.5f}, 0.7f, 4);
    }
}

void MapGame::Choose(int game)
{
    if (m_Asked || !onChoose) return;
    m_Asked = game;
    onChoose(game, m_Doubled);
}

// If the reply has no values that can be shown, the round goes on. The server pays the win anyway.
void MapGame::Chosen(const Value& reply)
{
    if (!m_Asked) return;
    Ref<BonusGame> game = std::exchange(m_Asked, 0) == Boxes ? m_Boxes : m_Shells;
    OpenedBonus opened{.rules = m_Opened.rules, .win = reply["prize"].Number(), .before = m_Opened.before};
    if (game == m_Boxes) {
        opened.prizes = PrizesIn(reply["bonus"]);
        opened.win = std::accumulate(opened.prizes.begin(), opened.prizes.end(), 0.0);
        opened.prizes.push_back(0); // the cuttlefish, which ends the game
    } else {
        opened.prizes = PrizesIn(reply["values"]);
    }
    m_Opened.win = opened.win;
    if (!game || opened.prizes.empty() || (game == m_Shells && opened.win <= 0)) return Finish();
    if (m_Game) m_Game->SetActive(false);
    game->Open(std::move(opened), [this, boxes = game == m_Boxes] {
        if (m_Doubled && m_Counter && boxes && m_Opened.win > 0) StartRoutine(CountTwice());
        else Finish();
    });
}

Routine MapGame::CountTwice()
{
    auto* amount = m_Counter->GetBelow<RollingAmount>();
    Object* twice = m_Counter->Child("Twice");
    m_Counter->SetActive(true);
    if (twice) twice->SetActive(false);
    if (amount) amount->RollFromZero(m_Opened.win / 2, Counts);
    co_await Seconds(Counts + Looks);
    Play(m_DoubleSound);
    if (twice) twice->SetActive(true);
    if (twice) PunchScale(*twice, {0.5f, 0.5f}, 0.7f, 4);
    if (amount) amount->Roll(m_Opened.win, Counts);
    co_await Seconds(Counts + Looks);
    m_Counter->SetActive(false);
    Finish();
}
