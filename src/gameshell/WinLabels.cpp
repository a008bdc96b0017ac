#include "gameshell/WinLabels.h"
#include "core/LoginValue.h"
#include "core/SoundManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/OpenGame.h"
#include <cmath>

using namespace events;

namespace {

// Great wins take longer to count.
float getAnimTime(int multiplier) { return multiplier < 2 ? 1 : multiplier < 10 ? 2 : multiplier < 50 ? 3 : 4; }

const LoginValue<std::int64_t> CurrentClub{"current_club_id", 0}; // 0: he is in none
constexpr float LineStays = 1, LineMoves = 0.5f;                  // seconds

}

void UIGameWinLabel::Register(ComponentTypes& types)
{
    types.Add<UIGameWinLabel, RollingAmount>("UIGameWinLabel")
        .Field("nothingSound", &UIGameWinLabel::m_NothingSound)
        .Field("waits", &UIGameWinLabel::m_Waits);
}

void UIGameWinLabel::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIGameWinLabel::onNewRound<ServerSpinEvent>);
    bus.AddListener(*this, &UIGameWinLabel::onNewRound<ServerChangeNumberEvent>);
    bus.AddListener(*this, &UIGameWinLabel::onCardWin);
    bus.AddListener(*this, &UIGameWinLabel::onOffer<GPExtraBallExpected>);
    bus.AddListener(*this, &UIGameWinLabel::onOffer<GPMegaBallExpected>);
    bus.AddListener(*this, &UIGameWinLabel::onCounted);
    bus.AddListener(*this, &UIGameWinLabel::onRoundOver);
    bus.AddListener(*this, &UIGameWinLabel::onTotalWin);
}

void UIGameWinLabel::onCardWin(const GPCardWinEvent& event)
{
    IMachine* machine = OpenGame::Machine();
    if (machine && !(m_Waits && DeservesCelebration(machine->GetTotalPrize(), double(machine->CurrentBet()) * machine->Units())))
        Roll(machine->GetTotalPrize(), getAnimTime(event.paytable_prize));
}

template<class Event> void UIGameWinLabel::onOffer(const Event&)
{
    if (IMachine* machine = OpenGame::Machine()) Roll(machine->GetTotalPrize(), 1);
}

void UIGameWinLabel::onRoundOver(const ServerRoundOverResponseEvent& event)
{
    const bool jackpot = OpenGame::Game() && OpenGame::Game()->Status().jackpot > 0;
    if (event.totalWin < 1) SoundManager::Instance().PlaySound(m_NothingSound);
    Roll(event.totalWin, getAnimTime(jackpot ? 100 : 1));
}

void UIGameWinLabel::onTotalWin(const UpdateTotalWin& event)
{
    if (event.TotalWin != 0) Roll(event.TotalWin, getAnimTime(event.bet));
    else onNewRound(event);
}

void UIGameMissingOneLabel::Register(ComponentTypes& types)
{
    types.Add<UIGameMissingOneLabel, RollingAmount>("UIGameMissingOneLabel").Field("frame", &UIGameMissingOneLabel::m_Frame);
}

void UIGameMissingOneLabel::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIGameMissingOneLabel::onNewRound<ServerSpinEvent>);
    bus.AddListener(*this, &UIGameMissingOneLabel::onNewRound<ServerChangeNumberEvent>);
    bus.AddListener(*this, &UIGameMissingOneLabel::onLastBall);
    if (IMachine* machine = OpenGame::Machine(); machine && machine->IsEBRound()) Show(); // this label is made only when a ball is offered
}

void UIGameMissingOneLabel::Show()
{
    IMachine* machine = OpenGame::Machine();
    if (!machine) return;
    double possible = machine->GetTotalPossible();
    if (m_Frame) m_Frame->SetActive(possible > 0);
    Roll(possible, 0.6f, false); // quickly, as the player has to decide
}

void CollectWords::Register(ComponentTypes& types)
{
    types.Add<CollectWords>("CollectWords").Field("won", &CollectWords::m_Won).Field("nothing", &CollectWords::m_Nothing);
}

void CollectWords::Show()
{
    IMachine* machine = OpenGame::Machine();
    if (auto* text = object().Get<Text>()) text->SetKey(machine && machine->GetTotalPrize() >= 1 ? m_Won : m_Nothing);
}

void UISlotsGameWinLabel::Start()
{
    Events::Instance().AddListener(*this, &UISlotsGameWinLabel::onSpin);
    Events::Instance().AddListener(*this, &UISlotsGameWinLabel::onWin);
    Events::Instance().AddListener(*this, &UISlotsGameWinLabel::onCounted);
    Events::Instance().AddListener(*this, &UISlotsGameWinLabel::onRoundOver);
}

void UISlotsGameWinLabel::onWin(const GPCardWinEvent&)
{
    if (const IGame* game = OpenGame::Game()) Roll(game->GetTotalPrize(), 1, false);
}

// Two lines

std::string LeaguePointsLabel::Format(double amount) const { return Utils::FormatLongNumber(std::floor(amount)) + m_Suffix; }

void UIGameWinBar::Register(ComponentTypes& types)
{
    types.Add<UIGameWinBar>("UIGameWinBar")
        .Field("coins", &UIGameWinBar::m_TextCoin)
        .Field("league", &UIGameWinBar::m_TextLeague)
        .Field("news", &UIGameWinBar::m_News)
        .Field("out", &UIGameWinBar::m_Out);
}

void UIGameWinBar::Start()
{
    m_LeaguePos = m_TextLeague->object().LocalPosition();
    m_CoinPos = m_TextCoin->LocalPosition();
    if (m_News) m_NewsPos = m_News->Position();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &UIGameWinBar::onPoints);
    bus.AddListener(*this, &UIGameWinBar::onNewRound<ServerSpinEvent>);
    bus.AddListener(*this, &UIGameWinBar::onNewRound<ServerChangeNumberEvent>);
}

void UIGameWinBar::Update()
{
    auto* amount = m_TextCoin->GetBelow<RollingAmount>();
    auto* coins = m_TextCoin->Get<CanvasGroup>();
    if (!amount || !coins || !m_News) return;
    const bool won = amount->CurrentAmount() != 0;
    coins->SetAlpha(won ? 1 : 0);
    const float middle = (m_News->Size().y - m_News->Parent()->Size().y) / 2;
    m_News->SetPosition(won || m_ScrollAnimation.Running() ? m_NewsPos : Vec2{m_NewsPos.x, middle});
}

void UIGameWinBar::onPoints(const ServerUpdateLeaguePoint& event)
{
    if (event.win <= 0 || !CurrentClub) return;
    m_TextLeague->Roll(event.win, 1, false);
    if (!m_ScrollAnimation.Running()) Turn();
}

void UIGameWinBar::Turn()
{
    Object &coins = *m_TextCoin, &league = m_TextLeague->object();
    auto move = [](Object& line, Vec2 to) { return MoveLocalTo(line, to, LineMoves).SetEase(Ease::InOutBack); };
    Vec2 out{m_CoinPos.x, m_Out};
    Sequence turn(*this);
    turn.AppendInterval(LineStays).Append(move(coins, out)).Join(move(league, m_CoinPos)).AppendInterval(LineStays);
    turn.AppendCall([this] { m_TextCoin->SetLocalPosition(m_LeaguePos); });
    turn.Append(move(league, out)).Join(move(coins, m_CoinPos));
    turn.AppendCall([this] { m_TextLeague->object().SetLocalPosition(m_LeaguePos); });
    turn.OnComplete([this] { Turn(); });
    m_ScrollAnimation = turn;
}

void UIGameWinBar::Reset()
{
    m_ScrollAnimation.Kill();
    m_TextCoin->SetLocalPosition(m_CoinPos);
    m_TextLeague->object().SetLocalPosition(m_LeaguePos);
    m_TextLeague->Clear();
}
