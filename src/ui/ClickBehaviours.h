#pragma once
#include "models/PopupVO.h"
#include <functional>
#include <map>
#include <string>

// What a tap on a banner or on a popup of the backend does. A feature registers what leads into it:
//
//   ClickBehaviours::Instance().Set(eOnClickBehaviour::open_club, [](const PopupVO&) { SocialEngine::Instance().LoadClubView(""); });
//
// What only opens a popup needs no registration: it can be had as soon as the popup's template is there.
class ClickBehaviours {
public:
    using Action = std::function<void(const PopupVO& popup)>;
    static ClickBehaviours& Instance() { return Service<ClickBehaviours>(); }
    ClickBehaviours();

    void Set(eOnClickBehaviour behaviour, Action action) { m_Actions[behaviour] = std::move(action); }
    bool CanRun(const PopupVO& popup) const; // false: it leads to a feature that isn't there, so it isn't offered
    void Run(const PopupVO& popup) const;

private:
    std::map<eOnClickBehaviour, Action> m_Actions;
};
