#pragma once
#include "engine/Component.h"
#include "ui/Stage.h"

// Sits on the root of every popup. The manager opens it when its turn has come and takes it away when it has closed.
class BasicPopup : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void load(); // it became the first of the queue
    virtual void ClosePopup();

    bool defaultAnim = true; // false: a subclass plays its own, and calls _load and _close when these end
    bool m_AllowBackgroundClose = true;
    bool m_CanCloseByBackButton = true;
    bool m_BlocksView = true; // false: what lies behind it can be used
    Act m_Act = Act::Asked;   // popups that come by themselves wait for their turn

protected:
    void _load();  // it is open
    void _close(); // it is gone: the next one may come
    friend class PopupManager;

private:
    bool m_Closed = false;
};
