#include "clubs/ClubModel.h"
#include "backend/SocialImpl.h"
#include "engine/Date.h"
#include <algorithm>

ClubModel::ClubModel(const Value& login)
    : JoinClubLevelLimit(login["join_club_level_limit"].Int()), IsSeason(login.Has("club_season_end_time")),
      IsBlock(login["is_block_enter_club"].Bool()), SeasonStartTime(ReadDate(login["club_season_start_time"].TextView()).value_or(0)),
      SeasonEndTime(ReadDate(login["club_season_end_time"].TextView()).value_or(0))
{}

ClubModel* ClubModel::Get() { return SocialEngine::Instance().server ? SocialImpl::Instance().Get<ClubModel>() : nullptr; }

void ClubModel::SetCurrentClub(std::shared_ptr<ClubVO> club)
{
    if (!club) ChatMessages.clear();
    if (HasLoginData() && (!club || club->id)) CurrentClubId = club ? club->id : 0; // not every server tells its number
    CurrentClub = std::move(club);
    if (!CurrentClub) return;
    CurrentClub->Self = CurrentClub->GetClubMemberInfo(Storage::Instance().UserID.Get());
    UpdateDonationTimes();
}

void ClubModel::UpdateDonationTimes()
{
    if (!CurrentClub || !CurrentClub->Self) return;
    CurrentClub->Self->LeftDonationTimes = std::max(0, CurrentClub->max_donation_times_24_hours - CurrentClub->Self->today_donation);
}

bool ClubModel::LowBalance(int donationTimes) const
{
    return CurrentClub && Storage::Instance().Coins < CurrentClub->DonationCost() * donationTimes;
}

const ClubLevelVO* ClubModel::LevelVO(int level) const
{
    auto found = std::ranges::find(ClubLevelVOs, level, &ClubLevelVO::level);
    return found == ClubLevelVOs.end() ? nullptr : &*found;
}

float ClubModel::Progress(const ClubVO& club) const
{
    const ClubLevelVO* next = LevelVO(club.level + 1);
    return next && next->donation > 0 ? std::clamp(float(club.donation) / float(next->donation), 0.f, 1.f) : 1;
}

// The chat

bool ClubModel::Knows(std::int64_t id) const { return id && GetMessageForId(id); }

void ClubModel::SetChatMessage(ClubMessages history)
{
    ClubMessages early = std::exchange(ChatMessages, std::move(history));
    AddChatMessage(early);
}

ClubMessages ClubModel::AddChatMessage(const ClubMessages& messages)
{
    ClubMessages added;
    for (const auto& message : messages)
        if (!Knows(message->Id)) {
            ChatMessages.push_back(message);
            added.push_back(message);
        }
    return added;
}

std::shared_ptr<ClubChatMessageVO> ClubModel::GetMessageForId(std::int64_t id) const
{
    // from the end, as recent messages are looked up most
    auto found = std::find_if(ChatMessages.rbegin(), ChatMessages.rend(), [&](const auto& message) { return message->Id == id; });
    return found == ChatMessages.rend() ? nullptr : *found;
}

// The season

void ClubModel::UpdateSeason(const Value& reply)
{
    ClubSeasonData = std::make_shared<ClubSeasonVO>(reply);
    if (auto end = ReadDate(ClubSeasonData->SeasonEndTime)) SeasonEndTime = *end;
    auto own = ClubSeasonData->Own();
    if (own && HasLoginData()) CurrentClubId = own->id;
    if (own && CurrentClub && !CurrentClub->id) CurrentClub->id = own->id;
}

bool ClubModel::IsOutdate() const { return GetLeftTime() <= 0; }
double ClubModel::GetLeftTime() const { return SeasonEndTime - Storage::Instance().ServerDateTime(); }
