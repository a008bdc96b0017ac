#pragma once
#include "engine/PagingScroll.h"
#include "models/LobbyEvents.h"
#include "models/PopupVO.h"
#include "ui/ServerPicture.h"
#include <functional>
#include <memory>
#include <vector>

// A banner of the backend in the lobby, with the time that is left. A tap opens what it advertises.
class LobbyDynamicImagePopup final : public Component {
public:
    static void Register(ComponentTypes& types);
    using CleanItem = std::function<void(Object& banner)>;

    // The banner is handed to cleanItem when its time is over. False: its picture isn't on the device, or the game doesn't have what it
    // leads to.
    bool Show(std::shared_ptr<const PopupVO> popup, CleanItem cleanItem);
    void OnClick();

    Ref<ServerPicture> m_Picture;
    TemplateRef m_LoyaltyLock; // lies over the banner of a game that is only open for loyal players yet

private:
    void OnSurvey(const events::SocialUserSurveyUpdateEvent&);
    std::shared_ptr<const PopupVO> m_Popup;
    CleanItem m_Clean;
};

// The banners of the lobby, which change by themselves. New players see a special picture, and without banners there is a placeholder.
class LobbyPromotionViewPresentor final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Popups = std::vector<std::shared_ptr<PopupVO>>;

    void Initialize();
    void CleanItem(Object& banner);
    void Animate(); // shows one banner after another, where there are no pages to turn

    void Start() override;

    Ref<Object> PromotionPlaceHolder, m_NewUserShow, LobbyPromotionPosition;
    TemplateRef m_Banner;
    Ref<PagingScroll> m_ScrollSnap;

private:
    Routine Show(Popups popups);
    Routine Cycle();
    void ShowPlaceHolder();

    std::vector<Ref<Object>> m_CurrentItems;
    RoutineHandle m_Cycle;
};

// What a tap on the banner of a game does.
void RegisterLobbyClicks();
