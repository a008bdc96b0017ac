#pragma once
#include "backend/LevelEvents.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include "gameshell/PlayButtonsViewManager.h"
#include "models/MissionModel.h"
#include <functional>
#include <string_view>

// What a higher bet can open.
enum class BetFeature : std::uint8_t { puzzle, mission, happyHour, jackpot, freeSpin, missionTournament };
struct FeatureBet {
    BetFeature feature;
    std::int64_t bet; // the lowest one that opens it; 0: this game doesn't have it
    bool operator==(const FeatureBet&) const = default;
};

// Knows from which bet on the open game has each feature: its server tells some of them, the missions and the bet steps the others.
class BetStepProgressBarModel final : public Tracked {
public:
    explicit BetStepProgressBarModel(EMissionType type);

    std::vector<FeatureBet> FeatureBetPair() const; // in the order of BetFeature
    std::function<void()> BetChangeReply;           // after every bet change

private:
    void OnBetChange(const events::GBBetChangeEvent&);
    void onServerLogin(const events::ServerLoginEvent& event);
    void onServerRoundOver(const events::ServerRoundOverResponseEvent& event);
    void OnMachineBetStepsUpdate(const events::SocialMachineBetStepsUpdate&) { SetMissionTournamentMinBet(); }
    void SetMissionTournamentMinBet();
    void Read(const MachineNews& news);

    EMissionType m_Type;
    std::int64_t m_MinPuzzleBet = 0, MinJackpotBet = 0, MinMissionTournamentBet = 0;
    bool allowFreeSpin = false;
    HappyHour m_HappyHour;
};
