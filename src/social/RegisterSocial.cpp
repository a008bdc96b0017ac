#include "social/RegisterSocial.h"
#include "backend/SocialImpl.h"
#include "core/events/UI.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "social/FriendsPopup.h"
#include "models/TutorialManager.h"
#include "social/LobbySteps.h"
#include "social/JourneySpinBar.h"
#include "social/MissionPopup.h"
#include "social/PopupSignUpGift.h"
#include "social/PopupSocialHandler.h"
#include "social/PreferenceController.h"
#include "social/PuzzlePopup.h"
#include "social/QuestionRoot.h"
#include "social/SettingPopup.h"
#include "social/SmallPopups.h"
#include "social/TournamentArena.h"
#include "social/TournamentManager.h"
#include "ui/ClickBehaviours.h"
#include "ui/Countdown.h"
#include "ui/PopupManager.h"
#include "ui/widgets/RowList.h"
#include "ui/widgets/UIUserImage.h"
#include "lobby/LobbyUIController.h"

namespace {

// Where banners lead. Whoever hasn't come that far stays where he is.
void RegisterClicks()
{
    using enum eOnClickBehaviour;
    auto& clicks = ClickBehaviours::Instance();
    clicks.Set(open_tournament, [](const PopupVO&) { Events::Instance().Raise(events::UILoadTournamentArena(Table())); });
    clicks.Set(open_collection, [](const PopupVO& banner) {
        if (!TutorialManager::Instance().HasLevelFor(TutorialManager::collect_system)) return;
        if (auto* collection = PopupManager::Instance().Open<PuzzlePopup>({.popup = "popup_puzzle"})) collection->m_InitAlbumID = banner.Featured();
    });
    for (const auto& [behaviour, first] : {std::pair{open_mission, EMissionType::BingoGame}, {open_mission_bingo, EMissionType::BingoGame},
                                           {open_mission_slot, EMissionType::SlotGame}, {open_mission_poker, EMissionType::PokerGame}})
        clicks.Set(behaviour, [first](const PopupVO&) {
            auto* missions = SocialImpl::Instance().Get<MissionModel>();
            if (missions && missions->GetLockInfo().empty()) MissionPopup::Open(first);
        });
}

}

void RegisterSocial(ComponentTypes& types)
{
    RegisterLobbySteps();
    RegisterClicks();
    types.Add<PopupSocialHandler>("PopupSocialHandler");

    LobbyUIController::GoldTournament = &TournamentManager::GoldTournament;
    types.Add<TournamentManager>("TournamentManager");
    types.Add<TournamentBoard>("TournamentBoard")
        .Field("sign", &TournamentBoard::m_Sign).Field("place", &TournamentBoard::m_Place).Field("time", &TournamentBoard::m_Time).Call("Open", &TournamentBoard::Open);
    types.Add<TournamentArena, BasicPopup>("TournamentArena")
        .Field("tabs", &TournamentArena::m_Tabs).Field("raceTab", &TournamentArena::m_RaceTab).Field("racePage", &TournamentArena::m_RacePage).Field("allPage", &TournamentArena::m_AllPage)
        .Field("minePage", &TournamentArena::m_MinePage).Field("nothing", &TournamentArena::m_Nothing).Field("wait", &TournamentArena::m_Wait)
        .Field("ranks", &TournamentArena::m_Ranks).Field("tournaments", &TournamentArena::m_Tournaments).Field("results", &TournamentArena::m_Results)
        .Field("hint", &TournamentArena::m_Hint).Field("prize", &TournamentArena::m_Prize).Field("price", &TournamentArena::m_Price)
        .Field("time", &TournamentArena::m_Time).Field("join", &TournamentArena::m_Join)
        .Call("ShowTab", &TournamentArena::ShowTab).Call("Join", &TournamentArena::Join);
    types.Add<TournamentRank>("TournamentRank")
        .Field("place", &TournamentRank::m_Place).Field("name", &TournamentRank::m_Name).Field("won", &TournamentRank::m_Won)
        .Field("prize", &TournamentRank::m_Prize).Field("picture", &TournamentRank::m_Picture).Field("mine", &TournamentRank::m_Mine);
    types.Add<TournamentItem>("TournamentItem")
        .Field("name", &TournamentItem::m_Name).Field("prize", &TournamentItem::m_Prize).Field("players", &TournamentItem::m_Players)
        .Field("game", &TournamentItem::m_Game).Field("time", &TournamentItem::m_Time).Field("play", &TournamentItem::m_Play).Call("Play", &TournamentItem::Play);
    types.Add<TournamentResult>("TournamentResult")
        .Field("name", &TournamentResult::m_Name).Field("place", &TournamentResult::m_Place).Field("prize", &TournamentResult::m_Prize).Field("game", &TournamentResult::m_Game);

    types.Add<WelcomePopup, BasicPopup>("WelcomePopup")
        .Field("amount", &WelcomePopup::m_AmountLabel).Field("welcome", &WelcomePopup::m_WelcomeLoop).Call("Collect", &WelcomePopup::Collect);
    types.Add<WelcomePopup, BasicPopup>("WelcomeChipPopup", [](WelcomePopup& popup) { popup.m_Chips = true; });
    types.Add<PopupLinkFacebook, BasicPopup>("PopupLinkFacebook").Field("coins", &PopupLinkFacebook::m_TextCoins).Call("Link", &PopupLinkFacebook::Link);
    types.Add<PopupRateUs, BasicPopup>("PopupRateUs").Call("RateUs", &PopupRateUs::RateUs).Call("OpenAppStore", &PopupRateUs::OpenAppStore);
    types.Add<DuplicatePopup, BasicPopup>("DuplicatePopup").Call("Support", &DuplicatePopup::Support).Call("LogOut", &DuplicatePopup::LogOut);
    types.Add<PopupBackToLobby, BasicPopup>("PopupBackToLobby").Call("Confirm", &PopupBackToLobby::Confirm);

    types.Add<ReceiveGiftsPopup, BasicPopup>("ReceiveGiftsPopup")
        .Field("friends", &ReceiveGiftsPopup::m_Friends).Field("coins", &ReceiveGiftsPopup::m_Coins).Call("Collect", &ReceiveGiftsPopup::Collect);
    types.Add<FriendsPopup, BasicPopup>("FriendsPopup")
        .Field("with", &FriendsPopup::m_With).Field("tab", &FriendsPopup::m_Tab).Field("without", &FriendsPopup::m_Without).Field("linkButton", &FriendsPopup::m_LinkButton)
        .Field("tabs", &FriendsPopup::m_Tabs).Field("rows", &FriendsPopup::m_Rows).Field("row", &FriendsPopup::m_Row).Field("cameRow", &FriendsPopup::m_CameRow).Field("nobody", &FriendsPopup::m_Nobody)
        .Field("message", &FriendsPopup::m_Message).Field("send", &FriendsPopup::m_Send).Field("sendLabel", &FriendsPopup::m_SendLabel)
        .Call("ShowTab", &FriendsPopup::ShowTab).Call("Send", &FriendsPopup::Send).Call("Link", &FriendsPopup::Link);
    types.Add<PuzzlePopup, BasicPopup>("PuzzlePopup")
        .Field("album", &PuzzlePopup::m_InitAlbumID).Field("albums", &PuzzlePopup::m_Albums).Field("puzzles", &PuzzlePopup::m_Puzzles)
        .Field("pictures", &PuzzlePopup::m_Pictures).Field("nothing", &PuzzlePopup::m_Nothing);
    types.Add<AlbumCard>("AlbumCard")
        .Field("name", &AlbumCard::m_Name).Field("progress", &AlbumCard::m_Progress).Field("chosen", &AlbumCard::m_Chosen).Field("timeLeft", &AlbumCard::m_TimeLeft)
        .Field("state", &AlbumCard::m_State).Field("signs", &AlbumCard::m_Signs).Call("Choose", &AlbumCard::Choose);
    types.Add<PuzzleCard>("PuzzleCard")
        .Field("name", &PuzzleCard::m_Name).Field("picture", &PuzzleCard::m_Picture).Field("covers", &PuzzleCard::m_Covers).Field("count", &PuzzleCard::m_Count)
        .Field("reward", &PuzzleCard::m_Reward).Field("coins", &PuzzleCard::m_Coins).Field("chips", &PuzzleCard::m_Chips).Field("collect", &PuzzleCard::m_Collect)
        .Field("lock", &PuzzleCard::m_Lock).Field("done", &PuzzleCard::m_Done).Call("Collect", &PuzzleCard::Collect);
    types.Add<MissionBar>("MissionBar")
        .Field("button", &MissionBar::m_Button).Field("progress", &MissionBar::m_Progress).Field("label", &MissionBar::m_Label).Call("Open", &MissionBar::Open);
    types.Add<JourneySpinBarController>("JourneySpinBarController")
        .Field("group", &JourneySpinBarController::m_Group).Field("progress", &JourneySpinBarController::m_Progress).Field("label", &JourneySpinBarController::m_Label);
    types.Add<MissionRow>("MissionRow")
        .Field("icon", &MissionRow::m_Icon).Field("progress", &MissionRow::m_Progress).Field("text", &MissionRow::m_Text).Field("count", &MissionRow::m_Count)
        .Field("rewards", &MissionRow::m_Rewards).Field("score", &MissionRow::m_Score).Field("collect", &MissionRow::m_Collect).Field("change", &MissionRow::m_Change)
        .Call("Collect", &MissionRow::Collect).Call("Change", &MissionRow::Change);
    types.Add<MissionPopup, BasicPopup>("MissionPopup")
        .Field("open", &MissionPopup::m_Open).Field("closed", &MissionPopup::m_Closed).Field("why", &MissionPopup::m_Why).Field("rows", &MissionPopup::m_Rows)
        .Field("weekProgress", &MissionPopup::m_WeekProgress).Field("weekCount", &MissionPopup::m_WeekCount).Field("weekReward", &MissionPopup::m_WeekReward)
        .Field("weekCollect", &MissionPopup::m_WeekCollect).Field("weekLeft", &MissionPopup::m_WeekLeft).Call("CollectWeek", &MissionPopup::CollectWeek);
    types.Add<PopupSignUpGift, BasicPopup>("PopupSignUpGift")
        .Field("inputView", &PopupSignUpGift::m_InputView).Field("confirmView", &PopupSignUpGift::m_ConfirmView)
        .Field("errorView", &PopupSignUpGift::m_ErrorView).Field("rewardView", &PopupSignUpGift::m_RewardView)
        .Field("input", &PopupSignUpGift::m_Input).Field("rewards", &PopupSignUpGift::m_Rewards).Field("error", &PopupSignUpGift::m_Error)
        .Call("Submit", &PopupSignUpGift::Submit).Call("BackToInput", &PopupSignUpGift::BackToInput).Call("EnterCode", &PopupSignUpGift::EnterCode).Call("Collect", &PopupSignUpGift::Collect);

    types.Add<SettingPopup, BasicPopup>("SettingPopup")
        .Field("music", &SettingPopup::m_Music).Field("sounds", &SettingPopup::m_SFX).Field("effects", &SettingPopup::m_Particles).Field("notifications", &SettingPopup::m_Notifications)
        .Field("languages", &SettingPopup::m_Languages).Field("language", &SettingPopup::m_SettingFlagList)
        .Field("version", &SettingPopup::m_Version).Field("userID", &SettingPopup::m_UserID).Field("userName", &SettingPopup::m_UserFullName)
        .Field("accountLink", &SettingPopup::m_AccountLink).Field("linked", &SettingPopup::m_GuestLinked).Field("notLinked", &SettingPopup::m_GuestNotLinked)
        .Field("social", &SettingPopup::m_FBLogin).Field("google", &SettingPopup::m_GoogleLogin)
        .Field("deleteUser", &SettingPopup::m_DeleteUser).Field("rateUs", &SettingPopup::m_RateUs)
        .Call("onHelp", &SettingPopup::onHelp).Call("onRateUs", &SettingPopup::onRateUs).Call("onOpenProfile", &SettingPopup::onOpenProfile)
        .Call("onLogout", &SettingPopup::onLogout).Call("LinkAccount", &SettingPopup::LinkAccount).Call("OnClickDeleteUserBtn", &SettingPopup::OnClickDeleteUserBtn);

    types.Add<QuestionOption>("QuestionOption")
        .Field("text", &QuestionOption::m_Description).Field("picture", &QuestionOption::m_Image)
        .Field("face", &QuestionOption::m_Express).Field("faces", &QuestionOption::m_Expresses);
    types.Add<QuestionPage>("QuestionPage")
        .Field("title", &QuestionPage::m_Title).Field("count", &QuestionPage::m_InputNumber).Field("picture", &QuestionPage::m_Image)
        .Field("options", &QuestionPage::m_OptionRoot).Field("one", &QuestionPage::m_OneOption).Field("any", &QuestionPage::m_AnyOption)
        .Field("input", &QuestionPage::m_InputField);
    types.Add<QuestionRoot, BasicPopup>("QuestionRoot")
        .Field("questions", &QuestionRoot::m_QuestionRoot).Field("pages", &QuestionRoot::m_Pages)
        .Field("text", &QuestionRoot::TextAreaQuestion).Field("choice", &QuestionRoot::MultiplyQuestion).Field("pictures", &QuestionRoot::RadioImageQuestion)
        .Field("faces", &QuestionRoot::RadioScaleQuestion).Field("pictureFaces", &QuestionRoot::RadioImgScaleQuestion)
        .Field("next", &QuestionRoot::NextBtn).Field("previous", &QuestionRoot::PreBtn)
        .Field("questionHeader", &QuestionRoot::m_QuestionHeader).Field("rewardHeader", &QuestionRoot::m_RewardHeader)
        .Field("reward", &QuestionRoot::RewardTextObj).Field("amount", &QuestionRoot::m_RewardAmount).Field("sendLabel", &QuestionRoot::CollectBtnText)
        .Call("OnNextBtnClicked", &QuestionRoot::OnNextBtnClicked).Call("OnPreBtnClicked", &QuestionRoot::OnPreBtnClicked).Call("OnRewardBtnClick", &QuestionRoot::OnRewardBtnClick);
    types.Add<QuestionRoot, BasicPopup>("SurveyPopup");

    types.Add<PreferenceBar>("PreferenceBar")
        .Field("title", &PreferenceBar::m_PreferenceTitle).Field("choices", &PreferenceBar::m_Choices).Field("input", &PreferenceBar::m_UserInput);
    types.Add<PreferenceController>("PreferenceController")
        .Field("one", &PreferenceController::m_PreferenceBarSingle).Field("several", &PreferenceController::m_PreferenceBarMultiple)
        .Field("text", &PreferenceController::m_PreferenceBarCustom).Field("bars", &PreferenceController::m_PreferenceBarParent)
        .Call("OnSubmit", &PreferenceController::OnSubmit);
}
