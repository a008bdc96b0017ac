#include "social/RegisterSocial.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/NotificationManager.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "lobby/LobbyEvents.h"
#include "lobby/LobbyUIController.h"
#include "models/TutorialManager.h"
#include "social/FriendsPopup.h"
#include "social/JourneySpinBar.h"
#include "social/LobbySteps.h"
#include "social/MissionPopup.h"
#include "social/MissionRace.h"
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

namespace {

// Opens what banners lead to. Nothing happens while it is still locked for the player.
void RegisterClicks()
{
    using enum eOnClickBehaviour;
    auto& clicks = ClickBehaviours::Instance();
    clicks.Set(
        open_tournament, [](const PopupVO&) { Events::Instance().Raise(events::UILoadTournamentArena()); }, &TournamentArena::HasList);
    clicks.Set(open_collection, [](const PopupVO& banner) {
        if (!TutorialManager::Instance().HasLevelFor(TutorialManager::collect_system)) return;
        if (auto* collection = PopupManager::Instance().Open<PuzzlePopup>({.popup = "popup_puzzle"}))
            collection->m_InitAlbumID = banner.Featured();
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

    types.Add<TournamentManager>("TournamentManager");
    NotificationManager::Instance().Set("tournament", [] {
        const TournamentReminder* next = TournamentManager::Instance().NextReminder();
        if (!next) return Notice{};
        double left = next->StartTimestamp - TheApp().clock.Real();
        return Notice{left - TournamentManager::RemindAhead, Localize("tournament_reminder", {next->Name})};
    });
    types.Register<TournamentBoard, TournamentArena, TournamentRank, TournamentItem, TournamentResult>();

    types.Register<WelcomePopup>();
    types.Add<WelcomePopup, BasicPopup>("WelcomeChipPopup", [](WelcomePopup& popup) { popup.m_Chips = true; });
    types.Register<PopupLinkFacebook, PopupRateUs, DuplicatePopup, PopupBackToLobby>();

    types.Register<ReceiveGiftsPopup, FriendsPopup, ShareButton, PuzzlePopup, AlbumCard, PuzzleCard, MissionBar, JourneySpinBarController,
        MissionRow, MissionPopup, MissionRacePopup, PopupSignUpGift>();

    types.Register<SettingPopup>();

    types.Register<QuestionOption, QuestionPage, QuestionRoot>();
    types.Add<QuestionRoot, BasicPopup>("SurveyPopup");

    types.Register<PreferenceBar, PreferenceController>();
}
