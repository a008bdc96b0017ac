#include "social/MissionPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Localization.h"
#include "core/UIManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameshell/GameUIController.h"
#include "gameshell/OpenGame.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>
#include <utility>

namespace {

constexpr float NewWeekComes = 2; // seconds after the end of the last one

MissionModel* Missions() { return SocialImpl::Instance().Get<MissionModel>(); }

float Progress(double value, double target) { return target > 0 ? float(std::clamp(value / target, 0.0, 1.0)) : 0; }
std::string Count(double value, double target)
{
    return Utils::FormatNumber(std::min(value, target)) + " / " + Utils::FormatNumber(target);
}

EMissionType TypeOf(FreeGameVO::EMachineType kind)
{
    if (kind == FreeGameVO::Slot) return EMissionType::SlotGame;
    return kind == FreeGameVO::Poker ? EMissionType::PokerGame : EMissionType::BingoGame;
}

bool IsNew(double& known, double end) { return std::exchange(known, end) != end; }

EMissionType OpenKind()
{
    if (!OpenGame::Game()) return EMissionType::None;
    switch (UIManager::Instance().CurrentModeType()) {
    case eUIState::SlotsGame: return EMissionType::SlotGame;
    case eUIState::PokerGame: return EMissionType::PokerGame;
    default: return EMissionType::BingoGame;
    }
}

}

std::string BetFor(const MissionVO& mission)
{
    if (mission.LimitBet <= 0) return {};
    if (mission.Type == OpenKind()) return Localize("jackpot_from_bet", {OpenGame::PriceOf(mission.LimitBet)});
    if (mission.Type == EMissionType::PokerGame) return Localize("jackpot_from_bet", {mission.LimitBet});
    return Localize(mission.Type == EMissionType::SlotGame ? "mission_bet_on_line" : "mission_bet_on_card", {mission.LimitBet});
}

namespace {

const char* IconOf(EMissionType type)
{
    switch (type) {
    case EMissionType::BingoGame: return "icons/bingo_ball";
    case EMissionType::SlotGame: return "icons/slots";
    case EMissionType::PokerGame: return "icons/clubs";
    default: return "icons/gift";
    }
}

}

// The bar

void MissionBar::Register(ComponentTypes& types)
{
    types.Add<MissionBar>("MissionBar")
        .Field("button", &MissionBar::m_Button)
        .Field("progress", &MissionBar::m_Progress)
        .Field("label", &MissionBar::m_Label)
        .Call("Open", &MissionBar::Open);
}

void MissionBar::Start()
{
    MissionModel* missions = Missions();
    if (!missions) return object().SetActive(false);
    if (auto* bar = object().GetAbove<GameUIController>()) {
        m_Type = TypeOf(bar->m_Rules.kind);
        bar->onState.Add(*this, [this](int state) { OnChangeState(eGameUIState(state)); });
    }
    missions->OnUpdateMission.Add(*this, &MissionBar::Show);
    if (missions->LoppyRacing && missions->LoppyRacing->Games.empty()) missions->CallGetMissionTournament().InBackground();
    Show();
}

void MissionBar::OnChangeState(eGameUIState state)
{
    using enum eGameUIState;
    const bool rests = state == Play || state == FreeSpin || state == GameFreeSpin;
    if (rests) m_Button->SetInteractable(true);
    else if (state == PlayDimmed || state == AutoSpinStop) m_Button->SetInteractable(false);
    MissionModel* missions = Missions();
    if (!missions) return; // the player is signing out
    if (rests) AskWhatFollows(*missions);
    Show(); // a new level may have opened the missions
}

// A new player gets his missions after his first round, and everybody gets others when a new week has begun. A race that has ended
// may have brought a prize.
void MissionBar::AskWhatFollows(MissionModel& missions)
{
    const double now = Storage::Instance().ServerTime;
    const bool isOver = missions.noMission() || missions.EndTime < now;
    if (isOver && IsNew(m_EndedWeek, missions.EndTime)) missions.CallGetMission().InBackground();
    const auto& race = missions.LoppyRacing;
    if (race && race->LimitTime + race->ResultComes < now && IsNew(m_EndedRace, race->LimitTime))
        missions.CallGetMissionTournamentReward().InBackground();
}

void MissionBar::Show()
{
    const MissionModel* missions = Missions();
    // Beginners don't see it, as they have enough to look at.
    object().SetActive(missions->GetLockInfo().empty() && !missions->noMission());
    const MissionVO* mission = missions->GetCurrentMission(m_Type);
    bool waits = missions->HasPrize();
    float part = waits ? 1 : mission ? Progress(double(mission->Value), double(mission->Target)) : 0;
    m_Progress->SetFill(part);
    m_Label->SetText(waits ? Localize("collect") : mission ? std::to_string(int(part * 100)) + "%" : Localize("bet_opens_mission"));
}

void MissionBar::Open() { MissionPopup::Open(m_Type); }

// A row

void MissionRow::Register(ComponentTypes& types)
{
    types.Add<MissionRow>("MissionRow")
        .Field("icon", &MissionRow::m_Icon)
        .Field("progress", &MissionRow::m_Progress)
        .Field("text", &MissionRow::m_Text)
        .Field("count", &MissionRow::m_Count)
        .Field("bet", &MissionRow::m_Bet)
        .Field("rewards", &MissionRow::m_Rewards)
        .Field("score", &MissionRow::m_Score)
        .Field("collect", &MissionRow::m_Collect)
        .Field("change", &MissionRow::m_Change)
        .Call("Collect", &MissionRow::Collect)
        .Call("Change", &MissionRow::Change);
}

void MissionRow::Show(const MissionVO& mission)
{
    m_ID = mission.ID;
    m_Icon->SetSprite(Sprite(IconOf(mission.Type)));
    m_Text->SetText(Localize(mission.Text, {Utils::FormatNumber(double(mission.Target))}));
    m_Bet->SetText(BetFor(mission));
    m_Progress->SetFill(Progress(double(mission.Value), double(mission.Target)));
    m_Count->SetText(Count(double(mission.Value), double(mission.Target)));
    std::string rewards;
    for (const RewardItem& item : RewardItem::ParseItems(mission.Rewards)) rewards += (rewards.empty() ? "" : "  ") + item.ShownWithIcon();
    m_Rewards->SetText(rewards);
    m_Score->SetText(Localize("mission_points", {mission.Score}));
    m_Score->object().SetActive(!mission.IsDone() && mission.Score > 0);
    m_Collect->SetActive(mission.IsDone());
    m_Change->SetActive(!mission.IsDone() && SocialImpl::Instance().LoyaltyVO().IsMissionRefresh());
}

void MissionRow::Collect() { Missions()->CallCollectMission(m_ID); }

void MissionRow::Change()
{
    Missions()->CallRefreshMission(m_ID).TellsItself().OnEnd(*this, [](Request::Result result) {
        if (result == Request::Result::Refused) ShowMessage("mission_not_changed");
    });
}

// The popup

void MissionPopup::Register(ComponentTypes& types)
{
    types.Add<MissionPopup, BasicPopup>("MissionPopup")
        .Field("race", &MissionPopup::m_Race)
        .Field("raceWaits", &MissionPopup::m_RaceWaits)
        .Field("open", &MissionPopup::m_Open)
        .Field("closed", &MissionPopup::m_Closed)
        .Field("why", &MissionPopup::m_Why)
        .Field("rows", &MissionPopup::m_Rows)
        .Field("weekProgress", &MissionPopup::m_WeekProgress)
        .Field("weekCount", &MissionPopup::m_WeekCount)
        .Field("weekReward", &MissionPopup::m_WeekReward)
        .Field("weekCollect", &MissionPopup::m_WeekCollect)
        .Field("weekLeft", &MissionPopup::m_WeekLeft)
        .Call("CollectWeek", &MissionPopup::CollectWeek);
}

void MissionPopup::Open(EMissionType first)
{
    if (auto* popup = PopupManager::Instance().Open<MissionPopup>({.popup = "popup_mission"})) popup->m_Type = first;
}

void MissionPopup::Start()
{
    MissionModel* missions = Missions();
    if (!missions) return ClosePopup();
    missions->OnUpdateMission.Add(*this, &MissionPopup::Show);
    m_WeekLeft->onEnd.Add(*this, &MissionPopup::EndWeek);
    Show();
    missions->CallGetMission().InBackground(); // a new week may have begun
}

void MissionPopup::Show()
{
    const MissionModel& missions = *Missions();
    std::string locked = missions.GetLockInfo();
    bool open = locked.empty() && !missions.noMission();
    m_Open->SetActive(open);
    m_Closed->SetActive(!open);
    m_Race->SetActive(open && missions.LoppyRacing);
    m_RaceWaits->SetActive(missions.LoppyRacing && missions.LoppyRacing->Reward);
    if (!open) return m_Why->SetText(locked.empty() ? Localize("mission_none") : locked);

    std::vector<MissionVO> shown;
    for (bool ofThisGame : {true, false})
        for (const MissionVO& mission : missions.Missions())
            if ((mission.Type == m_Type) == ofThisGame) shown.push_back(mission);
    m_Rows->Fill<MissionRow>(shown, [](MissionRow& row, const MissionVO& mission) { row.Show(mission); });
    ShowWeek(missions);
}

void MissionPopup::ShowWeek(const MissionModel& missions)
{
    m_WeekProgress->SetFill(Progress(missions.WeekScore, missions.WeekTarget));
    m_WeekCount->SetText(Count(missions.WeekScore, missions.WeekTarget));
    m_WeekReward->SetText(missions.WeekReward ? missions.WeekReward->ShownWithIcon() : "");
    m_WeekCollect->SetActive(missions.WeekIsDone());
    m_WeekLeft->Run(missions.EndTime);
}

void MissionPopup::EndWeek()
{
    const MissionModel* missions = Missions();
    const double end = missions ? missions->EndTime : 0;
    if (end <= 0 || !IsNew(m_EndedWeek, end)) return;
    Invoke("New week", NewWeekComes, [] {
        if (MissionModel* missions = Missions()) missions->CallGetMission().InBackground();
    });
}

void MissionPopup::CollectWeek()
{
    const auto reward = Missions()->WeekReward;
    const char* effect = nullptr;
    if (reward && reward->Type == RewardItem::RewardType::coins) effect = "effect_popup_coins";
    if (reward && reward->Type == RewardItem::RewardType::chips) effect = "effect_popup_chips";
    Missions()->CallCollectWeekMission().OnEnd(*this, [effect](Request::Result result) {
        if (effect && result == Request::Result::Ok) EffectManager::Instance().AddEffect(effect);
    });
}
