#include "clubs/RegisterClubs.h"
#include "backend/LoginSteps.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubFinder.h"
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
#include "engine/ComponentTypes.h"
#include "engine/ScrollView.h"
#include "models/TutorialManager.h"
#include "ui/ClickBehaviours.h"
#include "ui/widgets/UIUserImage.h"

namespace {

void RegisterView(ComponentTypes& types)
{
    types.Add<ClubSystem>("ClubSystem")
        .Field("loading", &ClubSystem::m_ClubLoading).Field("pages", &ClubSystem::m_Pages).Field("room", &ClubSystem::m_Room).Field("party", &ClubSystem::m_Party).Field("cheer", &ClubSystem::m_Cheer)
        .Call("Open", &ClubSystem::Open).Call("ShowSelf", &ClubSystem::ShowSelf).Call("OnClickExitBtn", &ClubSystem::OnClickExitBtn);
    using Finder = ClubFinder;
    types.Add<Finder>("ClubFinder")
        .Field("outside", &Finder::m_JoinOrCreateView).Field("joinPage", &Finder::m_JoinView).Field("createPage", &Finder::m_CreateView).Field("nothing", &Finder::m_NothingFound)
        .Field("rows", &Finder::m_ClubRows).Field("detail", &Finder::m_UIJoinClubView).Field("form", &Finder::m_Form).Field("createLabel", &Finder::m_CreateClubText)
        .Call("ShowTab", &Finder::ShowTab).Call("ClickToSearch", &Finder::ClickToSearch).Call("JoinClub", &Finder::JoinClub)
        .Call("CheckClubName", &Finder::CheckClubName).Call("CreateClub", &Finder::CreateClub);
    types.Add<ClubActions>("ClubActions");
    types.Add<ClubShop>("ClubShop").Call("TryUpdateSeasonInfo", &ClubShop::TryUpdateSeasonInfo);

    types.Add<ClubPurse>("ClubPurse").Field("group", &ClubPurse::m_Group);
    types.Add<ClubLoading>("ClubLoading").Field("bar", &ClubLoading::m_Slider).Field("effect", &ClubLoading::m_IsEffect);
    types.Add<ClubHomeButton, HomeButton>("ClubHomeButton").Call("OnHomeClick", &ClubHomeButton::OnHomeClick);
    using Tips = ClubScrollingTipsPopup;
    types.Add<Tips>("ClubScrollingTipsPopup")
        .Field("notice", &Tips::m_TipsMessageObj).Field("text", &Tips::m_TipsMessageText).Field("from", &Tips::m_StartPoint).Field("to", &Tips::m_EndPoint).Field("seconds", &Tips::m_Duration);
    types.Add<ReasonButton>("ReasonButton").Field("onClick", &ReasonButton::onClick).Call("OnClick", &ReasonButton::OnClick);
    types.Add<ClubPage>("ClubPage").Field("frame", &ClubPage::m_Frame).Call("Close", &ClubPage::Close);
    types.Add<ClubAccordion>("ClubAccordion").Field("detail", &ClubAccordion::m_Detail).Field("arrow", &ClubAccordion::m_Arrow).Call("OnClick", &ClubAccordion::OnClick);
    types.Add<UIClubChatInfoTips>("UIClubChatInfoTips").Field("content", &UIClubChatInfoTips::m_Content).Field("texts", &UIClubChatInfoTips::m_Texts).Field("picture", &UIClubChatInfoTips::m_Image).Call("Hide", &UIClubChatInfoTips::Hide);
}

void RegisterOutside(ComponentTypes& types)
{
    using Row = UIClubBtn;
    types.Add<Row>("UIClubBtn")
        .Field("title", &Row::m_ClubName).Field("about", &Row::m_Description).Field("joinType", &Row::m_InviteType).Field("members", &Row::m_MemberAcount).Field("points", &Row::m_LeaguePoints)
        .Field("rank", &Row::m_RankText).Field("shield", &Row::m_Icon).Field("league", &Row::m_SeasonLevelIcon).Field("up", &Row::m_UpIcon).Field("stays", &Row::m_KeepIcon)
        .Field("down", &Row::m_DownIcon).Field("light", &Row::m_HighLightImage).Call("OnClick", &Row::OnClick);
    using Member = UIClubMember;
    types.Add<Member>("UIClubMember")
        .Field("rank", &Member::m_TextRank).Field("level", &Member::m_TextLevel).Field("title", &Member::m_MemberName).Field("role", &Member::m_MemberType)
        .Field("donated", &Member::m_DonateCoins).Field("points", &Member::m_LeaguePoints).Field("face", &Member::m_Icon).Field("online", &Member::m_Online)
        .Field("crown", &Member::m_Crown).Field("stripe", &Member::m_LightImage).Field("light", &Member::m_HightLigt).Call("OnClick", &Member::OnClick);
    using Detail = UIJoinClubView;
    types.Add<Detail>("UIJoinClubView")
        .Field("level", &Detail::m_ClubLevel).Field("title", &Detail::m_ClubName).Field("about", &Detail::m_TextDesc).Field("joinType", &Detail::m_InviteType)
        .Field("donated", &Detail::m_TextDonateCoins).Field("points", &Detail::m_TextLeaguePoints).Field("days", &Detail::m_GuardDays).Field("count", &Detail::m_MemberAcount)
        .Field("bar", &Detail::m_LevelBar).Field("shield", &Detail::m_ClubIcon).Field("league", &Detail::m_League).Field("join", &Detail::m_JoinBtn).Field("full", &Detail::m_FullBtn)
        .Field("request", &Detail::m_RequestBtn).Field("requestLabel", &Detail::m_RequestBtnText).Field("members", &Detail::m_ClubMembers).Call("OnFull", &Detail::OnFull);
    types.Add<ClubForm>("ClubForm")
        .Field("title", &ClubForm::m_ClubName).Field("about", &ClubForm::m_ClubDesc).Field("shield", &ClubForm::m_ClubIcon).Field("days", &ClubForm::m_GuardDay).Field("joinType", &ClubForm::m_InviteType);
    types.Add<UIClubIconItem>("UIClubIconItem")
        .Field("picture", &UIClubIconItem::m_Icon).Field("badge", &UIClubIconItem::m_BuyObj).Field("price", &UIClubIconItem::m_BuyPriceText).Call("OnClick", &UIClubIconItem::OnClick);
    types.Add<UIClubIconList>("UIClubIconList");
}

void RegisterRoom(ComponentTypes& types)
{
    using Room = UIClubChatView;
    types.Add<Room>("UIClubChatView")
        .Field("level", &Room::m_ClubLevel).Field("title", &Room::m_ClubName).Field("joinType", &Room::m_InviteType).Field("donated", &Room::m_TextDonateCoins)
        .Field("points", &Room::m_TextLeaguePoints).Field("online", &Room::m_Online).Field("bar", &Room::m_LevelBar).Field("shield", &Room::m_ClubIcon).Field("league", &Room::m_ClubCategoryIcon)
        .Field("membersPanel", &Room::m_MembersPanel).Field("chatPanel", &Room::m_ChatPanel).Field("drawer", &Room::m_Drawer).Field("foldArrow", &Room::m_FoldArrow)
        .Field("members", &Room::m_Members).Field("membersScroll", &Room::m_MembersScroll).Field("messages", &Room::m_Messages).Field("input", &Room::m_ChatInputField)
        .Field("events", &Room::m_OpenEventButton).Field("donate", &Room::m_OpenDonationButton).Field("season", &Room::m_SeasonBtn).Field("noSeason", &Room::m_SeasonEndBtn)
        .Field("seasonTimer", &Room::m_SeasonTimer).Field("settings", &Room::m_SettingBtn).Field("leave", &Room::m_ExitBtn).Field("leaveLabel", &Room::m_ExitText).Field("tips", &Room::m_Tips)
        .Call("ClickToSendMessage", &Room::ClickToSendMessage).Call("SendPresetMessage", &Room::SendPresetMessage).Call("OnClickMemberFoldBtn", &Room::OnClickMemberFoldBtn)
        .Call("OnClickChatInputCBtn", &Room::OnClickChatInputCBtn).Call("FitChat", &Room::FitChat).Call("ShowTips", &Room::ShowTips).Call("OnSeasonEnded", &Room::OnSeasonEnded).Call("UpdateSeason", &Room::UpdateSeason);
    types.Add<ClubChatList>("ClubChatList")
        .Field("scroll", &ClubChatList::m_Scroll).Field("entries", &ClubChatList::m_MessageParent).Field("atOnce", &ClubChatList::m_OnceLoadMessagesAmount);
    using Message = UIChatMessage;
    types.Add<Message>("UIChatMessage")
        .Field("sender", &Message::m_UserName).Field("title", &Message::m_Title).Field("message", &Message::m_MsgText).Field("level", &Message::m_Level).Field("number", &Message::m_Number)
        .Field("face", &Message::m_Head).Field("shield", &Message::m_ClubAvatar).Field("league", &Message::m_ClubCategoryIcon).Field("picture", &Message::m_Icon)
        .Field("emotion", &Message::m_Emotion).Field("ground", &Message::m_Bg).Field("collect", &Message::m_RewardButton).Field("reward", &Message::m_RewardText)
        .Field("answers", &Message::m_ButtonGroupObj).Field("yes", &Message::m_YesButton).Field("no", &Message::m_NoButton)
        .Field("up", &Message::m_ArrowUP).Field("down", &Message::m_ArrowDown).Field("shine", &Message::m_Highlight)
        .Call("Collect", &Message::Collect).Call("Answer", &Message::Answer);
    types.Add<UIChatEmotion>("UIChatEmotion")
        .Field("picture", &UIChatEmotion::m_Emotion).Field("badge", &UIChatEmotion::m_BuyObj).Field("price", &UIChatEmotion::m_Price).Call("OnClick", &UIChatEmotion::OnClick);
    types.Add<UIChatEmotionsListView>("UIChatEmotionsListView").Field("emotions", &UIChatEmotionsListView::m_Emotions);
}

void RegisterPages(ComponentTypes& types)
{
    using Profile = UIClubProfilePage;
    types.Add<UIClubGame>("UIClubGame").Field("picture", &UIClubGame::m_Picture).Call("OnClick", &UIClubGame::OnClick);
    types.Add<Profile, ClubPage>("UIClubProfilePage")
        .Field("face", &Profile::m_HeadIcon).Field("title", &Profile::m_TextName).Field("level", &Profile::m_TextLevel).Field("donated", &Profile::m_Donate).Field("points", &Profile::m_LeaguePoints)
        .Field("joined", &Profile::m_JoinClubDate).Field("comment", &Profile::m_TextMind).Field("words", &Profile::m_Words).Field("kick", &Profile::m_KickBtn).Field("report", &Profile::m_ReportBtn)
        .Field("noGames", &Profile::m_FavoriteGameText).Field("games", &Profile::m_Games).Call("Kick", &Profile::Kick);
    types.Add<UIDonationStep>("UIDonationStep")
        .Field("number", &UIDonationStep::m_Num).Field("coins", &UIDonationStep::m_Coins).Field("dot", &UIDonationStep::m_LightPoint).Field("bubble", &UIDonationStep::m_Bubble).Field("group", &UIDonationStep::m_Group).Call("OnClick", &UIDonationStep::OnClick);
    using Donation = UIDonationPage;
    types.Add<Donation, ClubPage>("UIDonationPage")
        .Field("level", &Donation::m_CurrentLevelText).Field("room", &Donation::m_CurrentMaxMemberText).Field("nextLevel", &Donation::m_NextLevelText).Field("nextRoom", &Donation::m_NextMaxMemberText)
        .Field("needed", &Donation::m_DonationNumberText).Field("about", &Donation::m_Desc).Field("donate", &Donation::m_DonationBtn).Field("chooser", &Donation::m_DonationBar)
        .Field("bar", &Donation::m_LevelBar).Field("steps", &Donation::m_Steps).Field("timer", &Donation::m_DonationTimer)
        .Call("Donate", &Donation::Donate).Call("OnSelectStep", &Donation::OnSelectStep);
    using Node = UIClubEventNode;
    types.Add<Node>("UIClubEventNode").Field("coins", &Node::m_RewardCoins).Field("points", &Node::m_RewardLeaguePoints).Field("target", &Node::m_Target).Field("mark", &Node::m_Mark);
    using Event = UIClubEvent;
    types.Add<Event, ClubAccordion>("UIClubEvent")
        .Field("title", &Event::m_Description).Field("end", &Event::m_EndTime).Field("points", &Event::m_Points).Field("picture", &Event::m_Game_Picture).Field("bar", &Event::m_ProcessBar)
        .Field("overviewBar", &Event::m_OverviewProcessBar).Field("overview", &Event::m_Overview).Field("timer", &Event::m_Timer).Field("goals", &Event::m_Nodes)
        .Call("OnGame", &Event::OnGame).Call("OnEnd", &Event::OnEnd);
    types.Add<UIClubEventPage, ClubPage>("UIClubEventPage").Field("events", &UIClubEventPage::m_ClubEvents);
    using League = UIClubSeasonCategory;
    types.Add<League>("UIClubSeasonCategory").Field("picture", &League::m_Icon).Field("title", &League::m_Name).Field("clubs", &League::m_Text).Field("light", &League::m_LightBG);
    types.Add<ClubSeasonRankRewardInfo>("ClubSeasonRankRewardInfo").Field("rank", &ClubSeasonRankRewardInfo::m_RankText).Field("reward", &ClubSeasonRankRewardInfo::m_RewardText);
    using Season = UIClubSeasonPage;
    types.Add<Season, ClubPage>("UIClubSeasonPage")
        .Field("leagues", &Season::m_Categories).Field("leagueScroll", &Season::m_CategoryScroll).Field("clubs", &Season::m_Clubs).Field("rewards", &Season::m_Rewards).Field("scroll", &Season::m_ClubScroll).Field("timer", &Season::m_Timer)
        .Field("tip", &Season::m_SeasonBtnInfoTips).Field("tipText", &Season::m_SeasonBtnInfoText).Field("rewardArea", &Season::m_RewardArea);
    types.Add<UIClubSetting, ClubPage>("UIClubSetting").Field("form", &UIClubSetting::m_Form).Call("OnClickUpdate", &UIClubSetting::OnClickUpdate);
    types.Add<UIClubQuestion, ClubAccordion>("UIClubQuestion").Field("question", &UIClubQuestion::m_Question).Field("answer", &UIClubQuestion::m_Answer);
    types.Add<UIClubVideo>("UIClubVideo").Field("lesson", &UIClubVideo::m_Lesson).Field("onClick", &UIClubVideo::onClick).Call("OnClick", &UIClubVideo::OnClick);
    types.Add<UIClubInfoPage, ClubPage>("UIClubInfoPage").Field("questions", &UIClubInfoPage::m_Questions);
    types.Add<UIClubReport, ClubPage>("UIClubReport")
        .Field("reasons", &UIClubReport::m_Reasons).Field("other", &UIClubReport::m_InputField).Field("about", &UIClubReport::m_About).Call("Send", &UIClubReport::Send);
    using Guide = UIClubTutorial;
    types.Add<Guide>("UIClubTutorial").Field("text", &Guide::m_Text).Field("host", &Guide::m_Brevik).Field("bubble", &Guide::m_TextBubble).Field("veil", &Guide::m_Veil).Call("OnPress", &Guide::OnPress);
}

}

void RegisterClubs(ComponentTypes& types)
{
    RegisterView(types);
    RegisterOutside(types);
    RegisterRoom(types);
    RegisterPages(types);
    LoginSteps::Instance().Set("clubs", [](SocialImpl& session, const Value& login) {
        ClubModel& clubs = session.Make<ClubModel>(login);
        session.UpdateClubSeason = [&clubs](const Value& reply) { clubs.UpdateSeason(reply); };
        session.CallGetClubSeasonData();
    });
    for (const auto& [behaviour, page] : {std::pair{eOnClickBehaviour::open_club, ""}, {eOnClickBehaviour::open_club_event, "EventPage"}})
        ClickBehaviours::Instance().Set(behaviour, [page](const PopupVO&) {
            if (TutorialManager::Instance().HasLevelFor(TutorialManager::club_system)) SocialEngine::Instance().LoadClubView(page);
        });
}
