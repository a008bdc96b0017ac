#include "bingo/engine/BingoMachine.h"
#include "backend/SocialImpl.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/OtherServers.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "core/UIManager.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Scene.h"
#include "gameserver/ServerLine.h"
#include "gameshell/GameUIController.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"
#include <algorithm>

namespace {

Ref<BingoMachine> current;

void AddLook(PatternLook& to, const PatternLook& from)
{
    static const PatternLook plain;
    auto take = [&](auto... fields) { ((from.*fields == plain.*fields ? void() : void(to.*fields = from.*fields)), ...); };
    take(&PatternLook::effect, &PatternLook::cells, &PatternLook::missing, &PatternLook::extraEffectOnCard, &PatternLook::effectScreen,
         &PatternLook::m_AlmostSoundKey, &PatternLook::interuptDuration, &PatternLook::m_ShowMissingArrows);
}

}

BingoMachine* BingoMachine::GetInstance() { return current.Get(); }

void BingoMachine::FlagDestroy() { if (current == this) current = nullptr; }
BingoBallsManager* BingoMachine::Balls() const { return object().GetBelow<BingoBallsManager>(); }

void BingoMachine::Awake()
{
    current = this;
    LoadRules();
    SocialImpl::Instance().MachineID = m_GameID;
    VOSource::GetMachineSound = [](std::string_view key) { return current ? current->GetValuesByKey(key) : VOSource::MachineSound(); };
    m_CardManagerReference = object().GetBelow<CardManager>(Inactive::Include);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoMachine::onServerSpin);
    bus.AddListener(*this, &BingoMachine::onServerEBEvent);
    bus.AddListener(*this, &BingoMachine::onLastballArrived);
    bus.AddListener(*this, &BingoMachine::onGPCardWinEvent);
    bus.AddListener(*this, &BingoMachine::onGBBetChangeEvent);
    bus.AddListener(*this, &BingoMachine::onServerJackpotWinEvent);
    bus.AddListener(*this, &BingoMachine::onServerRoundOverResponseEvent);
    bus.AddListener(*this, &BingoMachine::onServerChangeNumberEvent);
    bus.AddListener(*this, &BingoMachine::onServerError);
    bus.AddListener(*this, &BingoMachine::onDisconnect);
    bus.AddListener(*this, &BingoMachine::onLowBalance);
    bus.AddListener(*this, &BingoMachine::onInfo);
    bus.AddListener(*this, &BingoMachine::onUIPeekClicked);
    bus.AddListener(*this, &BingoMachine::onJoinTournament);
    bus.AddListener(*this, &BingoMachine::onTournamentLevelUp);
    bus.AddListener(*this, &BingoMachine::onBetSteps);
    bus.AddListener(*this, &BingoMachine::onLevel);
}

// The rules that the server pays by, each pattern with the look that fits it best: its own, its group's, or everybody's.
void BingoMachine::LoadRules()
{
    auto machines = bingo::ReadMachines(app().files);
    if (auto found = machines.find(m_GameID); found != machines.end()) m_Rules = found->second;
    else QA::LogError("no rules for machine " + std::to_string(m_GameID));
    for (int i = 0; i < m_Rules.patterns.size(); ++i) {
        const bingo::Pattern& pattern = m_Rules.patterns[i];
        PatternLook look;
        for (std::string_view name : {std::string_view("*"), std::string_view(pattern.group), std::string_view(pattern.name)})
            for (const auto* looks : {&m_CommonLooks, &m_Looks})
                for (const PatternLook& more : *looks) if (more.pattern == name) AddLook(look, more);
        m_Paytables.push_back(std::make_shared<Paytable>(pattern, look, i));
    }
}

void BingoMachine::Start()
{
    auto made = MakeServer();
    server = made.get();                                           // it's there even if it can't connect
    object().GetOrAdd<ServerLine>().Open(std::move(made));
    SetCurrentBet(StoredValue<int>("last_bet_Sala" + std::to_string(m_GameID)));
    UIManager::Instance().LoadState(eUIState::Game);
    GameUIController::Bind(*this);
}

void BingoMachine::OnDestroy() { FlagDestroy(); }

std::unique_ptr<SFSBingoV2Impl> BingoMachine::MakeServer()
{
    switch (m_ServerType) {
    case ServerType::Zirevu: return std::make_unique<SFSZazizaDevidImpl>(m_GameID);
    case ServerType::Licious: return std::make_unique<SFSBingoLicious>(m_GameID);
    default: return std::make_unique<SFSBingoV2Impl>(m_GameID);
    }
}

std::vector<int> BingoMachine::ReadBalls(const Value& numbers, int most) const
{
    auto balls = numbers.As<std::vector<int>>().value_or(std::vector<int>());
    std::size_t told = balls.size();
    std::erase_if(balls, [&](int ball) { return ball < 1 || ball > m_Rules.numbers; });
    if (int(balls.size()) > most) balls.resize(std::size_t(std::max(0, most)));
    if (balls.size() != told) QA::LogError("the server drew balls that this machine doesn't have");
    return balls;
}

void BingoMachine::AnticipationLogic(bool i_Active) { if (m_Anticipation) m_Anticipation->SetActive(i_Active); }

VOSource::MachineSound BingoMachine::GetValuesByKey(std::string_view key) const
{
    return m_SoundDictionary ? m_SoundDictionary->Find(key) : VOSource::MachineSound();
}

int BingoMachine::OpenCardAmount() const { return m_CardManagerReference ? m_CardManagerReference->m_CurrentOpenCardAmount : 0; }
double BingoMachine::GetTotalPrize() const { return m_CardManagerReference ? m_CardManagerReference->GetCardsTotalPrize() : 0; }
std::vector<IMachine::CardWin> BingoMachine::CardWins() const
{
    std::vector<CardWin> wins;
    if (!m_CardManagerReference) return wins;
    const auto& cards = m_CardManagerReference->CardList();
    for (std::size_t i = 0; i < cards.size(); ++i)
        if (cards[i] && cards[i]->CurrentWinAmount() != 0) wins.push_back({int(i) + 1, cards[i]->CurrentWinAmount()});
    return wins;
}

double BingoMachine::GetTotalPossible() const { return m_CardManagerReference ? m_CardManagerReference->GetCardsTotalPossible() : 0; }

// Bets and rounds

void BingoMachine::SetCurrentBet(int bet)
{
    StoredValue<int>("last_bet_Sala" + std::to_string(m_GameID)) = bet;
    Storage::Instance().CurrentBet(m_GameID) = bet;
    SocialImpl::Instance().CurrentBet = bet;
}

void BingoMachine::onGBBetChangeEvent(const events::GBBetChangeEvent& e)
{
    SetCurrentBet(e["bet"].Int());
    server->CallChangeBet();
}

void BingoMachine::SetAutoMode(bool on)
{
    if (on) Events::Instance().Raise(events::GBAutoPlay(Table()));
    m_AutoMode = on;
}

bool BingoMachine::Affords(const char* type, const char* action, bool low)
{
    if (low) Events::Instance().Raise(events::UILowBalanceSpinEvent(Table{{"type", type}, {"action", action}, {"game_id", m_GameID}}));
    return !low;
}

bool BingoMachine::CallSpin()
{
    if (!Affords("coin", "spin", !OpenGame::IsFree() && LowBalance(double(CurrentBet()) * OpenCardAmount()))) return false;
    onUISpin();
    return true;
}

void BingoMachine::onUISpin()
{
    isRoundStart = true;
    isJackpotRound = false;
    m_Gate.Reset();
    server->CallSpin(CurrentBet(), OpenCardAmount());
    Voice().StopLoopDelayVO();
    Voice().Stop();
}

void BingoMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    currentEBPrice = e["EBPrice"].Number();
    isebRound = e["isExtraBallPendding"].Bool();
    ismbRound = e["isMegaBallPending"].Bool();
    currentTotalPrice = double(CurrentBet()) * OpenCardAmount();
    m_IsDrawn = true;
    m_IsClosing = false;
}

void BingoMachine::onServerEBEvent(const events::ServerEBEvent& e)
{
    currentTotalPrice += currentEBPrice;                           // what the ball that came was offered for
    currentEBPrice = e["EBPrice"].Number();
    isebRound = e["isExtraBallPendding"].Bool();
    ismbRound = e["isMegaBallPending"].Bool(ismbRound);
    if (!IsPeekMode()) {
        if (auto* balls = Balls()) balls->MoveBall(e.param);
        return;
    }
    m_Peeked = e.param;
    m_PeekLogic->Initialize();
    if (auto* balls = Balls(); balls && balls->m_LastBallDisplay) balls->m_LastBallDisplay->setNumber(e["number"].Int(), true, false);
    if (Clip peek = GetSoundByKey(PeekModeAc)) Voice().PlayLoopDelayVO(peek, peek.Seconds());
    Events::Instance().Raise(events::UIPeekMode(Table()));
}

// Balls that could win much are uncovered by the player.
bool BingoMachine::IsPeekMode() const
{
    auto* balls = Balls();
    if (!m_PeekLogic || !balls || !m_CardManagerReference) return false;
    PaytableRef best = m_CardManagerReference->GetHighestNearPattern().paytable;
    if (!best) return false;
    if (!balls->NextIsLastExtraBall()) return best->pattern.peek;
    PaytableRef any = m_CardManagerReference->GetHighestNearPattern(false).paytable;
    return best->pattern.peekOnLastBall || best->pattern.peek || (m_PeekLastBallMultiplier > 0 && any->prize() >= m_PeekLastBallMultiplier);
}

void BingoMachine::onUIPeekClicked(const events::UIPeekClicked& e)
{
    if (!m_Peeked || !m_PeekLogic) return;
    if (e.m_LongPress) {
        if (e.m_ResetFirst) m_PeekLogic->Initialize();
        m_PeekLogic->FullReveal();
    } else if (!m_PeekLogic->Reveal()) return;
    Voice().StopLoopDelayVO();
    Value reply = std::exchange(m_Peeked, {});
    if (auto* balls = Balls()) balls->MoveBall(reply);
}

// The machine is silent while a card tells of its win.
void BingoMachine::onGPCardWinEvent(const events::GPCardWinEvent&)
{
    Voice().StopLoopDelayVO();
    Voice().Stop();
}

void BingoMachine::onLastballArrived(const events::GPLastBallArrivedEvent&)
{
    if (!m_IsDrawn) return;                                        // it was ended while they flew
    BeforeRoundGoesOn();
    m_Gate.WhenFree([this] { IsEBRound() ? callExtraBallLogic() : EndRound(); });
}

void BingoMachine::EndRound()
{
    AnticipationLogic(false);
    Voice().StopLoopDelayVO();
    int prize = int(std::min(GetTotalPrize(), 2e9));
    if (Clip won = GetSoundByKey(RoundOverWin); prize >= 1 && won) {
        Voice().Stop();
        VOSource::PlayAndDisposeGlobal(won, 2.f);
    }
    CloseRound(&SFSBingoV2Impl::CallRoundOver);
}

// Not before the player has seen what he won: auto play goes on with the answer.
void BingoMachine::CloseRound(void (SFSBingoV2Impl::*close)())
{
    if (!std::exchange(m_IsClosing, true)) StartRoutine(Celebrate(GetTotalPrize(), close));
}

// The words of the patterns come first, then the win as a whole.
Routine BingoMachine::Celebrate(double prize, void (SFSBingoV2Impl::*close)())
{
    auto speaks = [](const PaytableRef& paytable) {
        const TemplateRef& words = paytable->look.effectScreen;
        return words && EffectManager::Instance().IsEffectActive(words.ObjectName());
    };
    if (prize >= 1) {
        while (std::ranges::any_of(m_Paytables, speaks)) co_await NextFrame();
        if (Ref<WinCelebration> win = CelebrateWin(prize, double(CurrentBet()) * OpenCardAmount())) co_await While([win] { return bool(win); });
    }
    (server->*close)();
}

// Extra balls

void BingoMachine::callExtraBallLogic()
{
    if (!std::exchange(m_FirstTimeExtraModeAlreadyTriggered, true)) {
        if (Clip enter = GetSoundByKey(ExtraBallEnterModeAC)) Voice().PlayAndDispose(enter);
        Invoke("ExtraBallMode", 0.2f, [this] { m_EBMode = isRoundStart; });
    }
    if (auto phase = GetValuesByKey(ExtraBallModeAC); phase.clip) {
        if (phase.m_Loop) Voice().PlayLoopDelayVO(phase.clip, 1);
        else Voice().PlayVO(phase.clip, {.force = true});
    }
    PaytableRef best = m_CardManagerReference ? m_CardManagerReference->GetHighestNearPattern().paytable : nullptr;
    if (!best) {
        AnticipationLogic(false);
        Voice().Stop();
    } else if (best->pattern.anticipation) {
        AnticipationLogic(true);
        if (Clip almost = GetSoundByKey(best->look.m_AlmostSoundKey); almost && !Voice().isLooping())
            Voice().PlayLoopDelayVO(almost, almost.Seconds() - 0.116f);
    }
}

bool BingoMachine::CallExtraBall() { return Affords("coin", "extra_ball", LowBalance(currentEBPrice)) && CallEB(); }
bool BingoMachine::CallMegaBall() { return Affords("chip", "mega_ball", LowChips(currentEBPrice)) && CallEB(); }

bool BingoMachine::CallEB()
{
    if (GetSoundByKey(ExtraBallModeAC)) Voice().StopLoopDelayVO();
    server->callGetEB();
    Events::Instance().Raise(events::GPExtraBallClicked(Table()));
    return true;
}

void BingoMachine::OnUIEBCollect()
{
    Voice().Stop();
    Voice().StopLoopDelayVO();
    AnticipationLogic(false);
    CloseRound(&SFSBingoV2Impl::callCollectCredits);
}

void BingoMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    isRoundStart = m_IsDrawn = m_IsClosing = m_FirstTimeExtraModeAlreadyTriggered = m_EBMode = false;
    auto& session = SocialImpl::Instance();
    if (session.UpdateMission && e["mission_id"] && e["mission_value"]) session.UpdateMission(e.param);
    if (!isJackpotRound) return;
    Voice().Stop();
    auto jackpot = GetValuesByKey(JackpotAC);
    if (!jackpot.clip) return;
    if (m_CardManagerReference) m_CardManagerReference->StopCardsSound();
    if (jackpot.m_Loop) Voice().PlayLoopDelayVO(jackpot.clip, 1);
    else Voice().PlayVO(jackpot.clip, {.force = true});
}

// Cards

void BingoMachine::OnUIChangeNumber()
{
    server->callChangeNumbers();
    if (m_CardManagerReference) m_CardManagerReference->DimCards(true);
}

void BingoMachine::onServerChangeNumberEvent(const events::ServerChangeNumberEvent& e)
{
    if (!m_CardManagerReference) return;
    m_CardManagerReference->DimCards(false);
    if (auto numbers = e["cardNumbers"].As<std::vector<int>>()) m_CardManagerReference->ChangesNumbers(*numbers);
}

void BingoMachine::onUICloseCard() { if (!isRoundStart && m_CardManagerReference) m_CardManagerReference->CloseACard(); }

// What can go wrong

void BingoMachine::onServerError(const events::ServerInternalError&)
{
    isebRound = ismbRound = m_EBMode = m_FirstTimeExtraModeAlreadyTriggered = false;
    m_AutoMode = false;
    m_Peeked = {};
    m_Gate.Reset();
    if (m_CardManagerReference) m_CardManagerReference->DimCards(false);
    isRoundStart = m_IsDrawn && !std::exchange(m_IsClosing, false);        // the server still has it, and would refuse the next one
    if (isRoundStart) CloseRound(&SFSBingoV2Impl::callCollectCredits);
}

void BingoMachine::onDisconnect(const events::ServerDisconnectEvent& e) { if (e["openRound"].Bool()) SocialImpl::Instance().HasRoundPending = true; }
void BingoMachine::onLowBalance(const events::UILowBalanceSpinEvent& e) { if (server) server->CallRecordLowBalance(CurrentBet(), e.m_Action); }
void BingoMachine::onInfo(const events::UIInfoButtonClickedEvent&) { if (!m_Help.empty()) PopupManager::Instance().Open({.popup = m_Help}); }

// Tournaments, levels and bets

void BingoMachine::onJoinTournament(const events::UIClickJoinTournament& e)
{
    auto* data = e["data"].Unbox<std::shared_ptr<const TournamentData>>();
    if (!data || !*data) return;
    const TournamentData& tournament = **data;
    if (!Affords("chip", "joinTournament", tournament.IsGolden && LowChips(tournament.OptInChip))) return;
    if (Affords("coin", "joinTournament", LowBalance(tournament.OptInCoins))) server->CallJoinTournament(tournament);
}

void BingoMachine::onTournamentLevelUp(const events::UpdateTournamentOnUserLevelUp& e)
{
    if (auto* data = e["data"].Unbox<std::shared_ptr<const TournamentData>>(); data && *data) server->CallTournamentUserLevelUp(**data);
}

// The lobby shows the jackpot that the player's highest bet would win.
void BingoMachine::onBetSteps(const events::SocialMachineBetStepsUpdate&)
{
    auto steps = Storage::Instance().BetStepValues();
    if (const BetVO* highest = steps.empty() ? nullptr : server->GetBetVO(steps.back())) Storage::Instance().JackpotRate(m_GameID) = float(highest->JackpotRate);
}

void BingoMachine::onLevel(const events::UIUpdateLevel& e)
{
    int level = e["level"].Int();
    if (level < 1) return;
    if (Current_Level < 1) Current_Level = level;
    else if (Current_Level < level && level == server->TutorialHappyHoursTriggerLevel())
        PopupManager::Instance().OpenFromBundle({.popup = "popup_shoter_happyhour", .backgroundClose = false});
}
