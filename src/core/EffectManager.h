#pragma once
#include "core/Manager.h"
#include "core/events/Views.h"
#include "engine/Templates.h"
#include <string>
#include <string_view>
#include <vector>

struct EffectNameConstants {
    static constexpr const char* m_EffectWait = "effect_wait"; // the busy spinner: see Busy.h
    static constexpr const char* m_EffectWaitSecretPurchase = "effect_wait_secret_purchase";
};

// Shows named effects over the view: bursts of coins, loaders, stars. A template is looked for in the configured list, else it
// is data/effect/<name>.xml. An effect ends itself or is removed by its name. Those below the popups belong to the view, and end with it.
class EffectManager : public Manager<EffectManager> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "Effects";
    enum class eEffectLayer { PopupEffect, NormalEffect }; // above the popups, or between them and the view

    // For the busy spinner take a Busy, which takes it down by itself.
    void AddEffect(const std::string& name);                  // above the popups; the two wait effects are counted and shown once
    Object* Add(const std::string& name, eEffectLayer layer); // none when there is no such template
    Object* Add(const TemplateRef& effect, eEffectLayer layer);
    void removeByName(std::string_view name);
    void removeCurrentEffect(); // the one added last
    void removeCurrentEffect(Object& effect) { effect.Destroy(); }
    void removeAll();
    bool IsEffectActive(std::string_view name) const;

    // Shows these effects one after another. After the last one the target gets this call.
    void addSequance(std::vector<TemplateRef> list, int startIndex, Object* target, std::string callback, eEffectLayer layer);

    Object& getLayer(eEffectLayer layer);
    int WaitEffectCount = 0, WaitPurchaseCount = 0; // open requests for the two wait effects
    Ref<Object> currentEffect;

    void Awake() override;
    void Update() override;

    std::vector<TemplateRef> m_EffectList;
    Ref<Object> m_EffectLayer, m_EffectPopupLayer;

private:
    friend class Busy;
    void OnLeave(const events::UILeaveViewEvent&);
    std::vector<TemplateRef> list;
    int lastIndex = 0;
    Ref<Object> target;
    std::string callback;
    int m_Round = 0; // counts the calls of removeAll; a Busy from before the last one has nothing left to take down
};
