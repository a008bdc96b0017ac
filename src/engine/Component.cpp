#include "engine/Component.h"
#include "engine/App.h"
#include "engine/Calls.h"
#include "engine/Clock.h"
#include "engine/ComponentType.h"
#include "engine/Scene.h"
#include <cstdlib>
#include <cxxabi.h>
#include <typeinfo>

Component::~Component() = default;

App& Component::app() const { return m_Object->scene().app(); }
const std::string& Component::ClassName() const { return m_Type->name; }

std::string Component::Label() const
{
    std::string name = ClassName();
    if (name.empty())
        if (char* readable = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr)) {
            name = readable;
            std::free(readable);
        }
    return name + " of " + m_Object->Path();
}

bool Component::ActiveAndEnabled() const { return m_Enabled && m_Object->Active(); }

void Component::SetEnabled(bool enabled)
{
    if (m_Enabled == enabled) return;
    m_Enabled = enabled;
    if (m_Awake) m_Object->scene().Switch(*this);
}

void Component::Destroy(float delay) { m_Object->scene().Destroy(*this, delay); }

RoutineHandle Component::StartRoutine(Routine routine)
{
    if (!Alive() || !m_Object->Active()) return {};
    return m_Object->scene().routines().Start(*this, std::move(routine));
}

void Component::StopRoutine(const RoutineHandle& handle) { m_Object->scene().routines().Stop(handle); }
void Component::StopAllRoutines() { m_Object->scene().routines().StopAll(*this); }

void Component::Invoke(std::string_view name, float delay, std::function<void()> call)
{
    InvokeRepeating(name, delay, -1, std::move(call));
}

void Component::InvokeRepeating(std::string_view name, float delay, float every, std::function<void()> call)
{
    if (Alive()) m_Object->scene().calls().Add(this, name, app().clock.Game() + delay, every, app().clock.Frame(), std::move(call));
}

void Component::CancelInvoke(std::string_view name) { m_Object->scene().calls().Cancel(*this, name); }
bool Component::IsInvoking(std::string_view name) const { return m_Object->scene().calls().Has(*this, name); }
