#pragma once
#include "backend/LevelEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/PlayButtonsViewManager.h"
#include "models/MissionModel.h"
#include <functional>
#include <string_view>

// What a bet can open, and from which bet on; 0: not to be had here.
enum class BetFeature : std::uint8_t { puzzle, mission, happyHour, jackpot, freeSpin, missionTournament };
struct FeatureBet {
    BetFeature feature;
    std::int64_t bet;
    bool operator==(const FeatureBet&) const = default;
};

// Gathers the least bet of each feature of the open game: from its server, from the missions and from the player's bet steps.
class BetStepProgressBarModel final : public Tracked {
public:
    explicit BetStepProgressBarModel(EMissionType type);

    std::int64_t CurrentBet = 0;
    std::vector<double> BetStepList;                // lowest first
    std::vector<FeatureBet> FeatureBetPair() const; // in the order of BetFeature
    std::function<void()> BetChangeReply;           // after every bet change

private:
    void OnBetChange(const events::GBBetChangeEvent& event);
    void onServerLogin(const events::ServerLoginEvent& event);
    void onServerRoundOver(const events::ServerRoundOverResponseEvent& event);
    void OnMachineBetStepsUpdate(const events::SocialMachineBetStepsUpdate&) { SetMissionTournamentMinBet(); }
    void OnCollectMission();
    void SetMissionTournamentMinBet();
    void Read(const MachineNews& news);
    std::int64_t WithinReach(std::int64_t bet) const;

    EMissionType m_Type;
    std::int64_t m_MinMissionBet = 0, m_MinPuzzleBet = 0, MinJackpotBet = 0, MinMissionTournamentBet = 0;
    bool allowFreeSpin = false;
    HappyHour m_HappyHour;
};
