#pragma once
#include "models/PopupVO.h"
#include "ui/BasicPopup.h"
#include "ui/ServerPicture.h"
#include <memory>

// A picture that the backend wants shown; a tap on it leads somewhere.
class DynamicImagePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool Open(const std::shared_ptr<const PopupVO>& popup); // false: it has no picture on the device, or leads nowhere yet
    void OnClick();

    Ref<ServerPicture> m_Picture;

private:
    std::shared_ptr<const PopupVO> m_Popup;
};
