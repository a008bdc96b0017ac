#pragma once
#include "engine/PagingScroll.h"
#include "models/PopupVO.h"
#include "ui/ServerPicture.h"
#include <functional>
#include <memory>
#include <vector>

// A banner of the backend's in the lobby: its picture, the time that is left, and where a tap leads.
class LobbyDynamicImagePopup final : public Component {
public:
    static void Register(ComponentTypes& types);
    using CleanItem = std::function<void(Object& banner)>;

    bool Show(std::shared_ptr<const PopupVO> popup, CleanItem cleanItem); // false: it has nothing to show, or leads nowhere
    void OnClick();

    Ref<ServerPicture> m_Picture;
    TemplateRef m_LoyaltyLock; // over the banner of a game that only loyal players have yet

private:
    std::shared_ptr<const PopupVO> m_Popup;
};

// The row of banners that turns by itself. A new player sees a picture of his own, and while there is no banner another one
// keeps its place.
class LobbyPromotionViewPresentor final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Popups = std::vector<std::shared_ptr<PopupVO>>;

    void Initialize();
    void Show(const Popups& popups); // the first list counts, later ones change nothing
    void CleanItem(Object& banner);
    void Animate(); // without pages: one banner after the other

    void Start() override;

    Ref<Object> PromotionPlaceHolder, m_NewUserShow, LobbyPromotionPosition;
    TemplateRef m_Banner;
    Ref<PagingScroll> m_ScrollSnap;

private:
    Routine Cycle();
    void ShowPlaceHolder();

    bool m_Taken = false;
    std::vector<Ref<Object>> m_CurrentItems;
    RoutineHandle m_Cycle;
};

// What a banner of a game does.
void RegisterLobbyClicks();
