#pragma once
#include "ui/BasicPopup.h"
#include "ui/RollingAmount.h"
#include <functional>

// What the round has brought, its bonus game included. However it is closed, `onCollected` is told once.
class PopupMiniGameCollect final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void SetWin(double coins);
    void OnClick(); // coins fly, and it closes
    void ClosePopup() override;

    Ref<RollingAmount> m_TextLabel;
    std::function<void()> onCollected;

    void load() override;
    void OnDestroy() override { Tell(); }

private:
    void Tell()
    {
        if (auto collected = std::exchange(onCollected, {})) collected();
    }
    double m_Coins = 0;
};
