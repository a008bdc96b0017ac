#pragma once
#include "engine/Component.h"
#include "ui/Stage.h"

// The component on the root of every popup. PopupManager opens it when its turn has come, and destroys it after it has closed.
class BasicPopup : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void load(); // called when its turn has come
    virtual void ClosePopup();

    bool defaultAnim = true; // false: a subclass plays other animations, and calls _load and _close when they end
    bool m_AllowBackgroundClose = true;
    bool m_CanCloseByBackButton = true;
    bool m_MustBeAnswered = false; // stays open when a purchase makes room
    bool m_BlocksView = true;      // false: the player can go on using what lies behind it
    Act m_Act = Act::Asked;        // popups that come by themselves wait for their turn

protected:
    void _load();  // tells that it is open
    void _close(); // tells that it has gone: the next popup may open
    friend class PopupManager;

private:
    bool m_Closed = false;
};
