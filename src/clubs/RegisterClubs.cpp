#include "clubs/RegisterClubs.h"
#include "account/Support.h"
#include "backend/LoginSteps.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubFinder.h"
#include "clubs/ClubSeason.h"
#include "clubs/ClubShop.h"
#include "clubs/ClubSystem.h"
#include "clubs/UIClubBtn.h"
#include "clubs/UIClubMember.h"
#include "clubs/UIJoinClubView.h"
#include "clubs/chat/ClubChatList.h"
#include "clubs/chat/UIChatEmotion.h"
#include "clubs/chat/UIChatMessage.h"
#include "clubs/chat/UIClubChatView.h"
#include "clubs/pages/UIClubEventPage.h"
#include "clubs/pages/UIClubInfoPage.h"
#include "clubs/pages/UIClubProfilePage.h"
#include "clubs/pages/UIClubReport.h"
#include "clubs/pages/UIClubSeasonPage.h"
#include "clubs/pages/UIClubSetting.h"
#include "clubs/pages/UIClubTutorial.h"
#include "clubs/pages/UIDonationPage.h"
#include "core/Localization.h"
#include "core/NotificationManager.h"
#include "engine/ComponentTypes.h"
#include "engine/ScrollView.h"
#include "models/TutorialManager.h"
#include "ui/ClickBehaviours.h"
#include "ui/TextPopup.h"
#include "ui/widgets/UIUserImage.h"

namespace {

void RegisterView(ComponentTypes& types)
{
    types.Register<ClubSystem>();
    types.Register<ClubFinder>();
    types.Add<ClubActions>("ClubActions");
    types.Register<ClubShop>();

    types.Register<ClubPurse, ClubLoading, ClubHomeButton>();
    types.Register<ClubScrollingTipsPopup, ReasonButton, ClubPage, ClubAccordion, UIClubChatInfoTips>();
}

void RegisterOutside(ComponentTypes& types)
{
    types.Register<UIClubBtn>();
    types.Register<UIClubMember>();
    types.Register<UIJoinClubView, ClubForm, UIClubIconItem>();
    types.Add<UIClubIconList>("UIClubIconList");
}

void RegisterRoom(ComponentTypes& types)
{
    types.Register<UIClubChatView, ClubChatList>();
    types.Register<UIChatMessage, UIChatEmotion, UIChatEmotionsListView>();
}

void RegisterPages(ComponentTypes& types)
{
    types.Register<UIClubGame, UIClubProfilePage, UIDonationStep>();
    types.Register<UIDonationPage>();
    types.Register<UIClubEventNode>();
    types.Register<UIClubEvent, UIClubEventPage>();
    types.Register<UIClubSeasonCategory, ClubSeasonRankRewardInfo>();
    types.Register<UIClubSeasonPage, UIClubSetting, UIClubQuestion, UIClubVideo, UIClubInfoPage, UIClubReport>();
    types.Register<UIClubTutorial>();
}

}

void RegisterClubs(ComponentTypes& types)
{
    RegisterView(types);
    RegisterOutside(types);
    RegisterRoom(types);
    RegisterPages(types);
    LoginSteps::Instance().Set("clubs", [](SocialImpl& session, const Value& login) {
        session.Make<ClubModel>(login);
        CallGetClubSeasonData();
    });
    NotificationManager::Instance().Set("club season", [] {
        const ClubModel* clubs = ClubModel::CurrentClubId ? ClubModel::Get() : nullptr;
        return clubs ? Notice{clubs->GetLeftTime(), Localize("notice_club_season")} : Notice{};
    });
    for (const auto& [behaviour, page] : {std::pair{eOnClickBehaviour::open_club, ""}, {eOnClickBehaviour::open_club_event, "EventPage"}})
        ClickBehaviours::Instance().Set(behaviour, [page](const PopupVO&) {
            if (ReadLoginData("is_block_enter_club").Bool()) ShowMessage("club_blocked", [] { OpenSupport(); });
            else if (TutorialManager::Instance().HasLevelFor(TutorialManager::club_system)) SocialEngine::Instance().LoadClubView(page);
        });
}
