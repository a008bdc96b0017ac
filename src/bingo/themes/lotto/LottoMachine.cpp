#include "bingo/themes/lotto/LottoMachine.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/UIManager.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "gameshell/GameUIController.h"
#include "gameshell/OpenGame.h"
#include "gameshell/RulesOf.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"

namespace {

constexpr float LastBreath = 1.6f, AfterWin = 1, AfterNothing = 0.3f; // seconds
constexpr const char* Breath = "breath";
constexpr int GreatRow = 50; // bets: a row that pays this has a sound of its own

}

void LottoMachine::Register(ComponentTypes& types)
{
    types.Add<LottoMachine, GameMachine>("LottoMachine")
        .Field("cards", &LottoMachine::m_Cards)
        .Field("prizes", &LottoMachine::m_Prizes)
        .Field("balls", &LottoMachine::m_Balls)
        .Field("thrill", &LottoMachine::m_Thrill);
}

void LottoMachine::Awake()
{
    m_Rules = RulesOf(lotto::ReadMachines(app().files), m_GameID);
    GameMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LottoMachine::onLogin);
    bus.AddListener(*this, &LottoMachine::onEnterGame);
    bus.AddListener(*this, &LottoMachine::onBallMove);
    bus.AddListener(*this, &LottoMachine::onLastBall);
}

void LottoMachine::Start()
{
    for (auto& card : m_Cards) card->Shuffle();
    GameMachine::Start();
}

void LottoMachine::onLogin(const events::ServerLoginEvent&)
{
    Object* bar = UIManager::Instance().GetCurrentBar(); // the lottery shows its own jackpot in its place
    if (auto* common = bar ? bar->GetBelow<UIJackpot>(Inactive::Include) : nullptr) common->object().Destroy();
}

// Tells players whose level doesn't allow the highest bet yet: the jackpot grows with the bet.
void LottoMachine::onEnterGame(const events::UIEnterGame&)
{
    auto bets = SocialImpl::Instance().GetUserVO().BetStepValuesList();
    Object* bar = UIManager::Instance().GetCurrentBar();
    auto* buttons = bar ? bar->GetBelow<GameUIController>() : nullptr;
    if (buttons && !bets.empty() && bets.back() < m_Rules.maxBet) buttons->ShowLimitLevelTip();
}

// Digits can't be changed from the moment that the server is asked until the round is over.
void LottoMachine::OnPhase()
{
    for (auto& card : m_Cards) card->LetChange(Status().phase == Phase::Idle);
}

void LottoMachine::Spin()
{
    m_Paid = 0;
    std::vector<int> digits;
    for (auto& card : m_Cards) {
        card->Clean();
        for (int digit : card->GetNumbers()) digits.push_back(digit);
    }
    m_Draw.emplace(m_Rules, CurrentBet(), digits);
    m_Prizes->Show(m_Draw->Cards());
    m_Server->CallSpin(digits);
}

// If the server refuses the end of a round, the win is collected with another command.
void LottoMachine::Refused()
{
    Breathe();
    if (Status().phase != Phase::Closing) return Enter(Phase::Idle);
    if (m_Ending) return; // the server hasn't been told yet
    Invoke("Collect", 1, [this] {
        if (Status().phase == Phase::Closing) m_Server->CallCollectRound();
    });
}

// The draw

void LottoMachine::onBallMove(const events::GPBallMoveEvent& e)
{
    BingoBall* ball = e.bingoBall.Get();
    auto* balls = dynamic_cast<LottoBallsManager*>(m_Balls.Get());
    if (!m_Draw || !ball || !balls || m_Draw->Drawn() >= m_Rules.Places()) return;
    const std::vector<lotto::Card> before = m_Draw->Cards();
    m_Draw->Ball(ball->Number(), balls->TypeOf(m_Draw->Drawn()));
    int best = 0;
    for (std::size_t i = 0; i < m_Cards.size() && i < before.size(); ++i) {
        const lotto::Card& card = m_Draw->Cards()[i];
        m_Cards[i]->Show(card, m_Rules);
        if (card.sequence.pattern != before[i].sequence.pattern)
            best = std::max(best, m_Rules.sequence[std::size_t(card.sequence.pattern)].prize);
        if (card.any.pattern != before[i].any.pattern) best = std::max(best, m_Rules.any[std::size_t(card.any.pattern)].prize);
    }
    m_Prizes->Show(m_Draw->Cards());
    if (best > 0) {
        Say(best >= GreatRow ? "great_row" : "row");
        Events::Instance().Raise(events::GPCardWinEvent(m_Draw->Win(), best));
    }
    HoldBreath();
}

void LottoMachine::HoldBreath()
{
    const int last = m_Rules.Places() - 1;
    auto almost = [&](const lotto::Card& card) { return std::ranges::count(card.marks, lotto::Card::Mark::None) == 1; };
    if (m_Draw->Drawn() != last || std::ranges::none_of(m_Draw->Cards(), almost)) return;
    m_Balls->Hold(Breath, last);
    if (m_Thrill) m_Thrill->SetActive(true);
    Say("breath");
    Invoke(Breath, LastBreath, [this] { Breathe(); });
}

void LottoMachine::Breathe()
{
    CancelInvoke(Breath);
    if (!m_Thrill || !m_Thrill->ActiveSelf()) return;
    m_Thrill->SetActive(false);
    Voice().StopLoopDelayVO();
    Voice().Stop();
    m_Balls->Release(Breath);
}

void LottoMachine::onLastBall(const events::GPLastBallArrivedEvent&)
{
    if (Status().phase != Phase::Playing) return;
    m_Paid = m_Server->GetCurrentTotalWin();
    Close(EndRound());
}

Routine LottoMachine::EndRound()
{
    // The jackpot's window counts this win too
    const bool tellsLater = m_Draw && m_Draw->IsJackpot() && CurrentBet() >= m_Rules.jackpot.minBet;
    if (Ref<WinCelebration> win = tellsLater ? nullptr : CelebrateWin(GetTotalPrize(), double(CurrentBet()) * Units()))
        co_await While([win] { return bool(win); });
    co_await Look(GetTotalPrize() > 0 ? AfterWin : AfterNothing);
    m_Server->CallRoundOver();
}

void LottoMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    Breathe();
    GameMachine::onServerRoundOverResponseEvent(e);
}

void LottoUIJackpot::Celebrate(double won)
{
    if (auto* popup = PopupManager::Instance().Open<PopupJackpotEffect>({.popup = "popup_lotto_win", .act = Act::Prize}))
        popup->SetWin(won + (OpenGame::Machine() ? OpenGame::Machine()->GetTotalPrize() : 0));
}

std::vector<IMachine::CardWin> LottoMachine::CardWins() const
{
    std::vector<CardWin> wins;
    if (!m_Draw) return wins;
    for (std::size_t i = 0; i < m_Draw->Cards().size(); ++i)
        if (double win = m_Draw->Cards()[i].Win(); win > 0) wins.push_back({int(i) + 1, win});
    return wins;
}

// Balls

void LottoBallsManager::Register(ComponentTypes& types)
{
    types.Add<LottoBallsManager, BingoBallsManager>("LottoBallsManager")
        .Field("silver", &LottoBallsManager::m_SilverBall)
        .Field("gold", &LottoBallsManager::m_GoldBall);
}

void LottoBallsManager::ReadFactors(const Value& balls, int places)
{
    m_SilveBallIndex = m_GoldBallIndex = -1;
    for (std::size_t i = 0; i < balls.Size(); ++i) {
        int factor = balls[i]["multi"].Int(), place = balls[i]["ball_index"].Int(-1);
        if (place < 0 || place >= places) QA::LogError("a ball multiplies that wasn't drawn");
        else if (factor == 2) m_SilveBallIndex = place;
        else if (factor == 3) m_GoldBallIndex = place;
    }
}

void LottoBallsManager::onSpin(const events::ServerSpinEvent& e)
{
    Clear();
    auto* machine = object().GetAbove<LottoMachine>();
    const int places = machine ? machine->Rules().Places() : 0;
    std::vector<int> numbers = e.numbers;
    std::erase_if(numbers, [](int digit) { return digit < 0 || digit > 9; });
    if (int(numbers.size()) != places) QA::LogError("the server drew digits that don't fit the cards");
    numbers.resize(std::min(numbers.size(), std::size_t(places)));
    ReadFactors(e.reply["multi_prize_balls"], places);
    if (numbers.empty()) return Events::Instance().Raise(events::GPLastBallArrivedEvent(), 0); // the round ends all the same
    for (int i = 0; i < int(numbers.size()); ++i) {
        const lotto::BallType type = TypeOf(i);
        Launch({.number = numbers[std::size_t(i)],
            .last = i + 1 == int(numbers.size()),
            .ball = type == lotto::BallType::Slive ? m_SilverBall
                : type == lotto::BallType::Gold    ? m_GoldBall
                                                   : ""});
    }
}
