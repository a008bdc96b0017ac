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

// How a popup is opened. Its template is looked for in the scene's list of popups, then in data/popups.
struct PopupRequest {
    std::string popup;           // "popup_text"
    std::string name;            // of the instance; the template's when empty
    bool backgroundClose = true; // false: only its own buttons close it
    bool force = false;          // in front of the one that shows
    std::optional<Act> act = {}; // another one than its template says
};

// The queue of popups: only the first one shows, the others wait, for it or for the stage. Behind it a blocker keeps touches from the view.
class PopupManager : public Manager<PopupManager> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Popups";

    BasicPopup* Open(const PopupRequest& request);                           // none when there is no such template
    BasicPopup* Open(const TemplateRef& popup, const PopupRequest& request); // one that was found elsewhere
    template<class T> T* Open(const PopupRequest& request) { return dynamic_cast<T*>(Open(request)); }
    bool Knows(std::string_view popup) const { return bool(Source().Find(popup)); }
    // The template may come from the bundle of its name; the busy spinner shows meanwhile. Called with none when it can't be had.
    void OpenFromBundle(PopupRequest request, std::function<void(BasicPopup*)> opened = {});

    void RemovePopup(BasicPopup& popup); // closes it if it shows, else takes it out of the queue silently
    void closeAll();
    bool HasPopup() const;                      // one shows
    bool HasPopup(std::string_view name) const; // shown or waiting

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
    void blockClicks(bool enable, bool clickable = false);
    void OnClose(const events::UIPopupCloseEvent&);
    void OnBackButton(const events::UIClickBackButtonEvent& event);

    std::vector<Ref<BasicPopup>> m_PopupQueue;
    bool m_Blocks = false;
    Tween m_Dark;
};
