#include "bingo/themes/pirate/SuperLine.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/themes/SuperLineWheel.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "gameshell/PlayEvents.h"
#include <algorithm>

namespace {

constexpr const char* Wheel = "super line";

// Where the two digits of a factor stand in a text such as "superlinha-x05".
constexpr std::size_t FactorAt = 12, FactorDigits = 2;

// How often the line of a ball pays, by ball. The reply has texts for some of its balls; those with a super line have three or more.
std::map<int, int> ReadLines(const Value& reply)
{
    std::map<int, int> lines;
    for (int ball : Bytes(reply, "bolas")) {
        const Value& texts = reply[std::to_string(ball)];
        for (std::size_t i = 0; texts.Size() >= 3 && i < texts.Size(); ++i) {
            std::string text = texts[i].Text();
            if (text.find("superlinha-") == std::string::npos || text.size() < FactorAt + FactorDigits) continue;
            if (Value line = text.substr(FactorAt, FactorDigits); line.Integer(-1) >= 0) lines[ball] = line.Int();
        }
    }
    return lines;
}
}

void SuperLineCards::Register(ComponentTypes& types)
{
    types.Add<SuperLineCards, CardManager>("SuperLineCards")
        .Field("wheel", &SuperLineCards::m_Wheel)
        .Field("lineMark", &SuperLineCards::m_Mark)
        .Field("multiplier", &SuperLineCards::m_Multiplier);
}

void SuperLineCards::Start()
{
    CardManager::Start();
    Events::Instance().AddListener(*this, &SuperLineCards::onBall);
    m_CardsMarked.Add(*this, &SuperLineCards::TurnNext);
    if (m_Wheel) m_Wheel->m_Closed.Add(*this, &SuperLineCards::Closed);
}

void SuperLineCards::BeginRound()
{
    m_Lines.clear();
    m_Balls.clear();
    m_Turning = -1;
    for (auto& placed : m_Placed)
        if (placed) placed->Destroy();
    m_Placed.clear();
    if (m_Wheel) m_Wheel->Hide();
    CardManager::BeginRound();
}

// A card has one super line: that of its last ball that carries one.
void SuperLineCards::OnRound(const events::ServerSpinEvent& e)
{
    if (!m_Wheel) return;
    for (auto [ball, factor] : ReadLines(e.reply)) {
        if (factor < 1) continue;
        m_Balls[ball] = factor;
        for (auto& card : CardList())
            if (card->getOpen() && card->GetGridNumber(ball)) m_Lines[card->CardID()] = factor;
    }
}

void SuperLineCards::Place(const TemplateRef& effect, Object& on, int factor)
{
    Object* made = effect ? effect.Create(&on) : nullptr;
    if (!made) return;
    if (auto* text = made->GetBelow<Text>()) text->SetText("x" + std::to_string(factor));
    m_Placed.push_back(made);
}

void SuperLineCards::onBall(const events::GPBallMoveEvent& e)
{
    BingoBall* ball = e.bingoBall.Get();
    auto line = ball ? m_Balls.find(ball->Number()) : m_Balls.end();
    if (line == m_Balls.end()) return;
    Place(m_Mark, ball->object(), line->second);
    if (BingoCardNumber* cell = GetCardNumberByBall(line->first)) Place(m_Mark, cell->object(), line->second);
}

// Wins

void SuperLineCards::TurnNext()
{
    if (m_Turning >= 0) return;
    auto won = std::ranges::find_if(m_Lines, [&](auto& line) { return !Round().Won(line.first).empty(); });
    auto* machine = object().GetAbove<GameMachine>();
    auto* balls = Board().Balls();
    if (won == m_Lines.end()) {
        if (balls) balls->Release(Wheel);
        if (machine) machine->Gate().Release(Wheel);
        return;
    }
    if (!std::ranges::count(m_Wheel->m_SpinValues, won->second)) { // the wheel can't show it
        Multiply(won->first);
        return MarkAgain();
    }
    m_Turning = won->first;
    if (balls) balls->Hold(Wheel);
    if (machine) machine->Gate().Hold(Wheel);
    Events::Instance().Raise(events::SuperLineWonEvent());
    m_Wheel->Turn(won->second);
}

void SuperLineCards::Multiply(int card)
{
    int factor = m_Lines.at(card);
    m_Lines.erase(card);
    Round().MultiplyGroup(card, "Line", factor);
    if (auto& shown = CardList()[std::size_t(card)]; shown->m_EffectFrontLayer) Place(m_Multiplier, *shown->m_EffectFrontLayer, factor);
}

void SuperLineCards::Closed()
{
    if (int card = std::exchange(m_Turning, -1); m_Lines.contains(card)) Multiply(card);
    MarkAgain(); // this also turns the next wheel, or lets the balls go on
}

void SuperLineCards::Settle()
{
    if (m_Wheel) m_Wheel->Hide();
    m_Turning = -1;
    while (!m_Lines.empty()) Multiply(m_Lines.begin()->first);
    MarkAgain();
}

void SuperLineCards::MarkAll()
{
    CardManager::MarkAll();
    Settle();
}

void ZadAzidu::Refused()
{
    if (auto* cards = dynamic_cast<SuperLineCards*>(Board().Cards())) cards->Settle();
    BingoMachine::Refused();
}
