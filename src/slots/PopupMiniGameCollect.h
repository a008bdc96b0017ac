#pragma once
#include "ui/BasicPopup.h"
#include "ui/RollingAmount.h"
#include <functional>

// Shows what the round has brought, with its bonus game. `onCollected` is called once, however the window is closed.
class PopupMiniGameCollect final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void SetWin(double coins);
    void OnClick(); // coins fly to the balance, and the window closes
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
