#include "lobby/tutorial/RegisterTutorial.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/events/Views.h"
#include "engine/ComponentTypes.h"
#include "lobby/tutorial/GameSpin.h"
#include "lobby/tutorial/NewUserPigBank.h"
#include "lobby/tutorial/PopupLesson.h"
#include "lobby/tutorial/TutorialFreeSpinTimes.h"
#include "lobby/tutorial/TutorialRewardPopup.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "lobby/tutorial/UnlockSystem.h"
#include "models/MissionModel.h"

namespace {

void TakeGift()
{
    WriteLoginData("is_first_login_chips", false);
    WriteLoginData("is_new", false);
    WriteLoginData("was_newthisinit", true);
}

// After the welcome gift the host shows where to play.
void ShowWhereToPlay()
{
    for (const char* effect : {"effect_coins", "effect_popup_chips"}) EffectManager::Instance().AddEffect(effect);
    Events::Instance().Raise(events::UIOnInitialGift(SocialImpl::Instance().GetUserVO().WelcomeBonusAmount));
    TutorialSpeechPopup::Say("popup_TutorialSpeech_choose");
    TutorialManager::Instance().ShowGameTip(true);
}

void AskForMissions()
{
    auto* missions = SocialImpl::Instance().Get<MissionModel>();
    if (missions && missions->Missions().empty()) missions->CallGetMission();
}

}

void RegisterTutorial(ComponentTypes& types)
{
    types.Register<TutorialSpeechPopup, TutorialRewardPopup>();
    types.Add<TutorialRewardPopup, BasicPopup>("TutorialLevelUpPopup", [](TutorialRewardPopup& popup) { popup.m_ClosesAfter = 4; });
    types.Register<TutorialFreeSpinTimes, TutorialLock>();

    auto& steps = TutorialManager::Instance();
    steps.Register<PopupLesson>("new_user_gift",
        PopupLesson::Style{.popup = "popup_new_user_gift", .finishedAtLevel = false, .begins = TakeGift, .after = ShowWhereToPlay});
    steps.Register<PopupLesson>(
        "level_up", PopupLesson::Style{.popup = "popup_TutorialLevelUp", .finishedAtLevel = true, .onLevelUp = true});
    steps.Register<PopupLesson>(
        "email_pop", PopupLesson::Style{.popup = "popup_signupgift", .finishedAtLevel = true, .finishesAtOnce = true});
    steps.Register<GameSpin>("video_bingo_spin1", "popup_TutorialSpeech", false);
    steps.Register<GameSpin>("video_bingo_spin2", "popup_TutorialSpeech2", false);
    steps.Register<GameSpin>("video_bingo_spin3", "popup_TutorialSpeech3", true);
    steps.Register<ModifyBet>("modify_bet");

    steps.Register<NewUserPigBank>("piggy_bank");

    using Style = UnlockSystem::Style;
    for (const char* feature :
        {"tournament_system", "friend_system", "loyalty_system", "club_system", "po_enter_lobby", "ads_unlock_machine"})
        steps.Register<UnlockSystem>(feature, Style{});
    for (const char* collection : {"collect_system", "collect_system_inside"})
        steps.Register<UnlockSystem>(collection,
            Style{.speech = "popup_TutorialSpeech_collection",
                .speechInGame = "popup_TutorialSpeech_collection_inside",
                .needs = "JourneySpinBar",
                .opens = "popup_puzzle"});
    steps.Register<UnlockSystem>("mission_system",
        Style{.speech = "popup_TutorialSpeech_mission",
            .speechInGame = "popup_TutorialSpeech_mission_inside",
            .opens = "popup_mission_tutorial",
            .prepare = AskForMissions});
}
