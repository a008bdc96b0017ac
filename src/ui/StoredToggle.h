#pragma once
#include "core/StoredValue.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Toggle.h"

// Beside a Toggle: the device remembers whether it is on.
class StoredToggle final : public Component {
public:
    static void Register(ComponentTypes& types) { types.Add<StoredToggle>("StoredToggle").Field("stored", &StoredToggle::m_Key); }
    void Start() override
    {
        auto* toggle = object().Get<Toggle>();
        if (!toggle) return;
        toggle->SetOn(StoredValue<bool>(m_Key));
        toggle->onChange.Add(*this, [this](bool on) { StoredValue<bool>(m_Key).Set(on); });
    }

    std::string m_Key; // under which it is remembered
};
