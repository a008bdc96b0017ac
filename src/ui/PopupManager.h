#pragma once
#include "core/Manager.h"
#include "core/TemplateSource.h"
#include "core/events/Views.h"
#include "engine/Sound.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include "ui/PopupEvents.h"
#include "ui/Stage.h"
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class BasicPopup;

// Which popup to open, and how. Its template is looked for in the start scene's list, then in data/popups.
struct PopupRequest {
    std::string popup;           // "popup_text"
    std::string name;            // of the object; the template's name unless given
    bool backgroundClose = true; // false: only its own buttons close it
    bool force = false;          // opens in front of the one that is shown
    std::optional<Act> act = {}; // in place of the template's own
};

// Shows one popup at a time; the others wait for their turn, and for the stage. A dark blocker keeps touches away from the view behind it.
class PopupManager : public Manager<PopupManager> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Popups";

    BasicPopup* Open(const PopupRequest& request);                           // null when there is no such template
    BasicPopup* Open(const TemplateRef& popup, const PopupRequest& request); // with a template that was found elsewhere
    template<class T> T* Open(const PopupRequest& request) { return dynamic_cast<T*>(Open(request)); }
    bool Knows(std::string_view popup) const { return bool(Source().Find(popup)); }
    // Downloads the bundle of this name if the template lies there; the busy spinner shows meanwhile. `opened` gets null when that fails.
    void OpenFromBundle(PopupRequest request, std::function<void(BasicPopup*)> opened = {});

    void RemovePopup(BasicPopup& popup); // closes it if it is shown; one that waits is dropped
    void closeAll();
    void MakeRoom();                            // closes all that the player needn't answer
    void GiveWay();                             // the popup that is shown can't go on for now: what opens next comes in front of it
    bool HasPopup() const;                      // one is shown
    bool HasPopup(std::string_view name) const; // this one is shown or waits

    void Awake() override;
    void Update() override;

    std::vector<TemplateRef> m_PreloadedPopupList;
    Ref<Object> m_RaycastBlock;
    Clip m_OpenSound, m_CloseSound;

private:
    void Leave(BasicPopup& popup);
    TemplateSource Source() const { return {"popups", m_PreloadedPopupList}; }
    Ref<BasicPopup> Next();
    void show(Ref<BasicPopup> first);
    void blockClicks(bool enable);
    void OnClose(const events::UIPopupCloseEvent&);
    void OnBackButton(const events::UIClickBackButtonEvent& event);

    std::vector<Ref<BasicPopup>> m_PopupQueue;
    Ref<BasicPopup> m_GivesWay;
    bool m_Blocks = false;
    Tween m_Dark;
};
