#pragma once
#include "backend/BonusEvents.h"
#include "backend/Request.h"
#include "backend/RewardItem.h"
#include "core/AssetDescription.h"
#include "core/Localization.h"
#include <array>
#include <string>
#include <vector>

enum class eContactWayType { Default, WhatsApp, Email, Instagram, FanPage, FaceBookGroup };

// Tells the backend that a message was read, or collects its gift: SocialBonusCoinsCollectedEvent.
Request& CallConfirmVIPMessage(int id, bool gift);

// The messages that players of the VIP club get: some to read, some with a gift. A text or picture that lacks in the player's
// language is the English one.
class VIPClubVO : public Tracked {
public:
    using ByLanguage = std::array<std::string, 7>; // by language code

    struct Message {
        explicit Message(const Value& message); // throws MissingData without an id

        int ID = 0;
        ByLanguage VIPMessageList, SubjectList, ArtUrlList;
        bool IsText = false, IsConfirmed = false; // the player reads it, otherwise it has a gift; he has read or collected it
        std::vector<RewardItem> RewardItems;
        eContactWayType ContactWay{};
        std::string m_ContacWayVal; // a number, an address
    };

    VIPClubVO();
    bool Init(const Value& data); // false: it has no contact picture, so there is no club
    void ConfirmMessageStatus(int i_ID);
    std::vector<AssetDescription> Pictures() const; // the pictures that should be on the device: the contact's, and those of messages

    static const std::string& InLanguage(const ByLanguage& texts, eLanguageCode language);
    static std::string FileName(const std::string& url) { return url.substr(url.rfind('/') + 1); }

    std::vector<Message> Messages;
    ByLanguage ContactFileURLList;

private:
    void OnConfirmed(const events::SocialBonusCoinsCollectedEvent& event);
};
