#pragma once
#include "models/PopupVO.h"
#include "ui/BasicPopup.h"
#include "ui/ServerPicture.h"
#include <memory>

// A picture from the backend. A tap on it opens what the backend has named for it.
class DynamicImagePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool Open(
        const std::shared_ptr<const PopupVO>& popup); // false: its picture isn't on the device, or the game doesn't have what it leads to
    void OnClick();

    Ref<ServerPicture> m_Picture;

private:
    std::shared_ptr<const PopupVO> m_Popup;
};
