#include "social/MissionRace.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameserver/TournamentData.h"
#include "models/LobbyModel.h"
#include "social/MissionPopup.h"
#include "social/TournamentArena.h"

namespace {

void AskForResult()
{
    if (auto* missions = SocialImpl::Instance().Get<MissionModel>()) missions->CallGetMissionTournamentReward().InBackground();
}

}

void MissionRacePopup::Register(ComponentTypes& types)
{
    types.Add<MissionRacePopup, BasicPopup>("MissionRacePopup")
        .Field("race", &MissionRacePopup::m_Race)
        .Field("result", &MissionRacePopup::m_Result)
        .Field("games", &MissionRacePopup::m_Games)
        .Field("bet", &MissionRacePopup::m_Bet)
        .Field("place", &MissionRacePopup::m_Place)
        .Field("told", &MissionRacePopup::m_Told)
        .Field("prize", &MissionRacePopup::m_Prize)
        .Field("time", &MissionRacePopup::m_Time)
        .Field("ranks", &MissionRacePopup::m_Ranks)
        .Field("close", &MissionRacePopup::m_Close)
        .Call("Close", &MissionRacePopup::Close);
}

void MissionRacePopup::Start()
{
    auto* missions = SocialImpl::Instance().Get<MissionModel>();
    if (!missions || !missions->LoppyRacing) return ClosePopup();
    missions->OnUpdateMission.Add(*this, &MissionRacePopup::Show);
    m_Time->onEnd.Add(*this, [this] { Invoke("Ask", MissionTournament::ResultComes, AskForResult); });
    Show();
    missions->CallGetMissionTournament().InBackground();
}

void MissionRacePopup::Show()
{
    const auto& race = SocialImpl::Instance().Get<MissionModel>()->LoppyRacing;
    if (!race) return ClosePopup();
    m_Race->SetActive(!race->Reward);
    m_Result->SetActive(race->Reward.has_value());
    if (race->Reward) {
        auto rewards = RewardItem::ParseItems(race->Reward->Rewards);
        m_Place->SetText(Utils::FormatAddOrdinal(race->Reward->Rank));
        m_Told->SetKey(rewards.empty() ? "mission_race_lost" : "mission_race_won");
        m_Prize->SetText(rewards.empty() ? "" : rewards.front().ShownWithIcon());
        m_Close->object().Part<Text>("Label").SetKey(rewards.empty() ? "continue" : "collect");
        return;
    }

    const LobbyButtonVO* first = nullptr;
    for (std::size_t i = 0; i < m_Games.size(); ++i) {
        const LobbyButtonVO* game = i < race->Games.size() ? LobbyModel::Find(race->Games[i]) : nullptr;
        m_Games[i]->object().SetActive(game != nullptr);
        if (game) m_Games[i]->SetSprite(game->Sprite());
        if (game && !first) first = game;
    }
    MissionVO bet; // its words are those of a mission with a least bet
    if (first && first->MachineType == LobbyButtonVO::EMachineType::Slot) bet.Type = EMissionType::SlotGame;
    bet.LimitBet = int(race->LeastBet());
    m_Bet->SetText(BetFor(bet));
    m_Time->Run(race->LimitTime);
    std::vector<TournamentData::Player> players;
    FieldType<std::vector<TournamentData::Player>>::Read(race->Ranking, players, {});
    m_Ranks->Fill<TournamentRank>(players, [](TournamentRank& row, const TournamentData::Player& player) { row.Show(player); });
}

void MissionRacePopup::Close()
{
    auto* missions = SocialImpl::Instance().Get<MissionModel>();
    if (missions && missions->LoppyRacing && missions->LoppyRacing->Reward)
        missions->CallCollectMissionTournamentReward(missions->LoppyRacing->Reward->ID);
}
