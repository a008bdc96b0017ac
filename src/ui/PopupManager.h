#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"
#include <functional>
#include <string>
#include <string_view>

class BasicPopup;

// How a popup is opened. The template is looked up in the list of popups, then in data/popups, then in the bundle of its name.
struct PopupRequest {
    std::string popup;                               // "popup_text"
    std::string name;                                // the instance's; the template's when empty
    bool backgroundClose = true;
    bool force = false;                              // in front of the one that shows
};

// The queue of popups: only the first shows, the others wait.
class PopupManager : public Component {
public:
    static PopupManager& Instance();

    BasicPopup* Open(const PopupRequest& request);                                   // none when there is no such template
    void OpenFromBundle(const PopupRequest& request, std::function<void(BasicPopup*)> loaded);
    template<class T> T* Open(const PopupRequest& request) { return dynamic_cast<T*>(Open(request)); }
    void RemovePopup(BasicPopup& popup);                                             // wherever it is in the queue
    void closeAll();
    bool HasPopup() const;                                                           // one shows
    bool HasPopup(std::string_view name) const;                                      // shown or waiting
};

// A message box by its id in data/ui/messages: title, text and buttons by key, closable or not. The call gets the button's
// index: 0 the main one, 1 "cancel".
BasicPopup* ShowMessage(std::string_view id, std::function<void(int button)> onButton = {});
