#pragma once
#include "ui/PopupManager.h"

// Opens a popup that needs nothing more: <PopupOpener popup="popup_settings"/><Button onClick="PopupOpener.Open"/>
class PopupOpener final : public Component {
public:
    void Open()
    {
        PopupManager::Instance().Open({.popup = m_Popup, .name = m_Name, .backgroundClose = m_BackgroundClose, .force = m_Force});
    }

    std::string m_Popup, m_Name;
    bool m_BackgroundClose = true, m_Force = false;
};
