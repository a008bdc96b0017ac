#include "backend/ExternalContentVO.h"
#include "core/QA.h"
#include "core/Storage.h"
#include "engine/Date.h"
#include "engine/Http.h"
#include <algorithm>
#include <map>

namespace {

// In which language a picture is looked for, by the player's.
constexpr std::string_view ArtLanguage(eLocalizationLanguages language)
{
    using enum eLocalizationLanguages;
    switch (language) {
    case Portuguese:
    case PortuguesePT: return "PT";
    case Spanish: return "ES";
    case Filipino: return "PH";
    default: return "EN";
    }
}

}

ExternalContentVO::Make& ExternalContentVO::Maker(TypeEnum type)
{
    struct Makers : std::map<TypeEnum, Make> {
        Makers()
        {
            (*this)[TypeEnum::bonus] = [] { return std::make_shared<BonusVO>(); };
            (*this)[TypeEnum::variables] = [] { return std::make_shared<CustomVO>(); };
        }
    };
    return Service<Makers>()[type];
}

std::shared_ptr<ExternalContentVO> ExternalContentVO::FactoryCreate(TypeEnum type)
{
    const Make& make = Maker(type);
    auto content = make ? make() : nullptr;
    if (content) content->Type = type;
    return content;
}

bool ExternalContentVO::Init(const Value& item)
{
    if (!item.IsTable()) return false;
    Name = item["name"].Text();
    FeatureId = item["feature_id"].Text();
    DisplayStartTime = item["display_start_time"].Text();
    DisplayEndTime = item["display_end_time"].Text();
    StartInTime = item["start_in"].Text();
    EndInTime = item["end_in"].Text();
    TimerSeconds = item["timer_seconds"].Text();
    if (!TimerSeconds.empty()) {
        ExpiredTime = item["expired_time"].Number();
        CDEndTime = item["cooldown_end_time"].Number();
    }
    OpenMachineID = item["click_show_game_id"].Int(-1);
    Triggers.Read(item["triggers"]);
    const Value& art = item["art"];
    for (std::size_t i = 0; i < art.Size(); ++i)
        Arts.push_back({art[i]["lang"].Text(), UrlDecoded(art[i]["file"]["file_id_android"].TextView())});
    return true;
}

std::string ExternalContentVO::FileURL() const
{
    for (std::string_view language : {std::string_view("all"), ArtLanguage(Localization::Instance().CurrentLanguage()),
             std::string_view("PT"), std::string_view("EN")}) {
        auto found = std::find_if(Arts.begin(), Arts.end(), [&](const Art& art) { return art.Language == language; });
        if (found != Arts.end()) return found->Url;
    }
    return Arts.empty() ? "" : Arts.front().Url;
}

std::string ExternalContentVO::FileName() const
{
    std::string url = FileURL();
    return url.substr(url.rfind('/') + 1); // without one: all
}

bool ExternalContentVO::GetOpenForTime() const
{
    double now = Storage::Instance().ServerDateTime();
    auto start = ReadDate(DisplayStartTime), end = ReadDate(DisplayEndTime);
    return !(start && now < *start) && !(end && now > *end);
}

bool BonusVO::Init(const Value& item)
{
    if (!ExternalContentVO::Init(item) || item.Has("bonuses_status")) return false;
    Bonus_amount = item["amount"].Int();
    Bonus_id = item["bonus_id"].Text();
    bonusType = item["bonus_type"].Text();
    RewardItems = RewardItem::ParseItems(item["reward_items"]);
    if (Bonus_id.empty()) QA::Log("Error Initializing bonusVO: it has no id");
    return !Bonus_id.empty();
}

bool CustomVO::Init(const Value& item)
{
    const Value& variables = item["variables"];
    auto on = [&](const char* key) { return variables[key].Bool() || variables[key].Number() != 0; };
    IsMultiplayer = on("is_multiplayer");
    IsMultiplayerPopup = on("is_multiplayer_popup");
    IsMultiplayerVideoBingo = on("is_video_bingo");
    return variables.IsTable();
}
