#pragma once
#include "models/PopupVO.h"
#include <functional>
#include <map>
#include <string>

// What happens when the player taps a banner or a popup of the backend. Features register the behaviours that lead to them:
//
//   ClickBehaviours::Instance().Set(eOnClickBehaviour::open_club, [](const PopupVO&) { SocialEngine::Instance().LoadClubView(""); });
//
// Behaviours that only open a popup need no registration. They work as soon as the template of the popup is there.
class ClickBehaviours {
public:
    using Action = std::function<void(const PopupVO& popup)>;
    static ClickBehaviours& Instance() { return Service<ClickBehaviours>(); }
    ClickBehaviours();

    // leads: whether it leads anywhere from the present view; from every one if there is none
    void Set(eOnClickBehaviour behaviour, Action action, std::function<bool()> leads = {})
    {
        m_Actions[behaviour] = {std::move(action), std::move(leads)};
    }
    bool CanRun(const PopupVO& popup) const; // false: it would lead nowhere, so it shouldn't be shown
    void Run(const PopupVO& popup) const;

private:
    struct Way {
        Action go;
        std::function<bool()> leads;
    };
    std::map<eOnClickBehaviour, Way> m_Actions;
};
