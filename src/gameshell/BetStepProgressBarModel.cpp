#include "gameshell/BetStepProgressBarModel.h"
#include "backend/SocialImpl.h"
#include "gameshell/OpenGame.h"
#include "models/PuzzleModel.h"
#include "models/TutorialManager.h"
#include <algorithm>

namespace {
MissionModel* Missions() { return SocialImpl::Instance().Get<MissionModel>(); }

// 0 where the player can't bet as much yet.
std::int64_t WithinReach(std::int64_t bet) { return double(bet) > Storage::Instance().BetMaxValue() ? 0 : bet; }

bool HasOpenPuzzle()
{
    auto* puzzles = SocialImpl::Instance().Get<PuzzleModel>();
    return puzzles && std::ranges::any_of(puzzles->Puzzles, [](const PuzzleVO& puzzle) { return !puzzle.PuzzleIsFull(); });
}
}

BetStepProgressBarModel::BetStepProgressBarModel(EMissionType type) : m_Type(type)
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BetStepProgressBarModel::onServerLogin);
    bus.AddListener(*this, &BetStepProgressBarModel::onServerRoundOver);
    bus.AddListener(*this, &BetStepProgressBarModel::OnBetChange);
    bus.AddListener(*this, &BetStepProgressBarModel::OnMachineBetStepsUpdate);
    if (MissionModel* missions = Missions()) {
        missions->OnUpdateMission.Add(*this, &BetStepProgressBarModel::SetMissionTournamentMinBet);
        missions->OnCloseFailedResult.Add(*this, &BetStepProgressBarModel::SetMissionTournamentMinBet);
        missions->OnCollectTournamentReward.Add(*this, &BetStepProgressBarModel::SetMissionTournamentMinBet);
    }
}

std::vector<FeatureBet> BetStepProgressBarModel::FeatureBetPair() const
{
    const Storage& storage = Storage::Instance();
    MissionModel* missions = Missions();
    const MissionVO* mission = missions && storage.Level >= missions->LimitLevel ? missions->GetCurrentMission(m_Type) : nullptr;
    bool happy = m_HappyHour.IsOpen(SocialImpl::Instance().MachineID);
    return {{BetFeature::puzzle, HasOpenPuzzle() ? WithinReach(m_MinPuzzleBet) : 0},
        {BetFeature::mission, mission ? WithinReach(mission->LimitBet) : 0},
        {BetFeature::happyHour, happy ? WithinReach(m_HappyHour.minBet) : 0}, {BetFeature::jackpot, MinJackpotBet},
        {BetFeature::freeSpin, allowFreeSpin ? std::int64_t(OpenGame::FreeBet()) : 0},
        {BetFeature::missionTournament, MinMissionTournamentBet}};
}

void BetStepProgressBarModel::OnBetChange(const events::GBBetChangeEvent&)
{
    // The bar would cover the cards of a guided round.
    auto guides = [](const auto& step) { return step->IsGuidedSpin() && !step->IsFinish; };
    if (BetChangeReply && std::ranges::none_of(TutorialManager::Instance().Tutorials(), guides)) BetChangeReply();
}

void BetStepProgressBarModel::onServerLogin(const events::ServerLoginEvent& event)
{
    m_HappyHour = event.happyHour.value_or(HappyHour());
    Read(event);
}

void BetStepProgressBarModel::onServerRoundOver(const events::ServerRoundOverResponseEvent& event)
{
    m_HappyHour.minBet = event.happy_hour_min_bet.value_or(m_HappyHour.minBet);
    Read(event);
}

void BetStepProgressBarModel::Read(const MachineNews& news)
{
    m_MinPuzzleBet = news.puzzle_min_bet.value_or(m_MinPuzzleBet);
    MinJackpotBet = news.jackpot_min_bet.value_or(MinJackpotBet);
    if (news.freeSpin) allowFreeSpin = *news.freeSpin > 0;
}

void BetStepProgressBarModel::SetMissionTournamentMinBet()
{
    MissionModel* missions = Missions();
    bool runs = missions && missions->HaveVuvozRace(SocialImpl::Instance().MachineID);
    MinMissionTournamentBet = runs ? std::int64_t(missions->LoppyRacing->LeastBet()) : 0;
}
