#include "models/VIPClubVO.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include <algorithm>

namespace {

constexpr std::array<const char*, 7> Languages{"pt", "en", "es", "fr", "ph", "it", "ptpt"};

VIPClubVO::ByLanguage Read(const Value& table, const std::string& before, bool upperCase = false)
{
    VIPClubVO::ByLanguage texts;
    for (std::size_t i = 0; i < texts.size(); ++i)
        texts[i] = table[before + (upperCase ? Utils::UpperCase(Languages[i]) : Languages[i])].Text();
    return texts;
}

bool HasAny(const VIPClubVO::ByLanguage& texts)
{
    return std::any_of(texts.begin(), texts.end(), [](const std::string& text) { return !text.empty(); });
}

}

VIPClubVO::Message::Message(const Value& message)
    : ID(message["id"].Int()), VIPMessageList(Read(message, "message_")), SubjectList(Read(message, "subject_")),
      ArtUrlList(Read(message["art_url"], "", true)), IsText(message.Has("is_confirm")),
      ContactWay(eContactWayType(message["contact_way"].Int())), m_ContacWayVal(message["contact_way_val"].Text())
{
    if (!message["id"]) throw MissingData("the id of a VIP message");
    IsConfirmed = message[IsText ? "is_confirm" : "is_collected"].Text() == "1";
    if (!IsText) RewardItems = RewardItem::ParseItems(message["reward_items"]);
}

VIPClubVO::VIPClubVO() { Events::Instance().AddListener(*this, &VIPClubVO::OnConfirmed); }

void VIPClubVO::OnConfirmed(const events::SocialBonusCoinsCollectedEvent& event) { ConfirmMessageStatus(event.id); }

bool VIPClubVO::Init(const Value& data)
{
    for (std::size_t i = 0; i < data["message"].Size(); ++i) Messages.emplace_back(data["message"][i]);
    ContactFileURLList = Read(data["contact_file"], "", true);
    return HasAny(ContactFileURLList);
}

void VIPClubVO::ConfirmMessageStatus(int i_ID)
{
    for (Message& message : Messages) message.IsConfirmed = message.IsConfirmed || message.ID == i_ID;
}

const std::string& VIPClubVO::InLanguage(const ByLanguage& texts, eLanguageCode language)
{
    std::size_t code = std::size_t(language); // -1 lies beyond the end
    return texts[code < texts.size() && !texts[code].empty() ? code : std::size_t(eLanguageCode::en_US)];
}

std::vector<AssetDescription> VIPClubVO::Pictures() const
{
    auto language = eLanguageCode(Localization::Instance().CurrentLanguage());
    std::vector<AssetDescription> pictures;
    auto add = [&](const ByLanguage& urls) {
        const std::string& url = InLanguage(urls, language);
        if (!url.empty()) pictures.push_back({FileName(url), true, url, ""});
    };
    add(ContactFileURLList);
    for (const Message& message : Messages) add(message.ArtUrlList);
    return pictures;
}

Request& CallConfirmVIPMessage(int id, bool gift)
{
    return SocialImpl::Instance()
        .Command("vip_club", {{"id", id}, {"type", gift ? "collect" : "confirm"}}, Once{})
        .ShowBusy()
        .Ok([gift](Reply& reply) {
        Events::Instance().Raise(events::SocialBonusCoinsCollectedEvent(reply.data["id"].Int()));
        if (gift) replies::RewardsWithEffects(reply);
    });
}
