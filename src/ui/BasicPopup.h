#pragma once
#include "engine/Component.h"

// Sits on the root of every popup. Subclasses may override opening and closing.
class BasicPopup : public Component {
public:
    virtual void load();                             // it becomes the first of the queue: opens
    virtual void ClosePopup();

    bool defaultAnim = true;
    bool m_AllowBackgroundClose = true;
    bool m_CanCloseByBackButton = true;
};
