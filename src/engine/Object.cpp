#include "engine/Object.h"
#include "engine/App.h"
#include "engine/Layout.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/Templates.h"
#include <numbers>
#include <stdexcept>

Object::Object(Scene& scene, std::string name) : m_Scene(&scene), m_Name(std::move(name)) {}
Object::~Object() = default;

void Object::SetName(std::string name) { m_Name = std::move(name); }
void Object::SetTag(std::string tag) { m_Tag = std::move(tag); }

std::string Object::Path() const { return m_Parent && m_Parent->m_Parent ? m_Parent->Path() + "/" + m_Name : m_Name; }

// Tree

bool Object::IsBelow(const Object& ancestor) const
{
    for (auto* above = m_Parent; above; above = above->m_Parent)
        if (above == &ancestor) return true;
    return false;
}

int Object::Index() const { return m_Parent ? int(m_Parent->m_Children.Index(this)) : 0; }

void Object::MoveTo(int index)
{
    if (!m_Parent || !Alive()) return;
    auto& all = m_Parent->m_Children;
    all.Move(all.Index(this), std::size_t(std::clamp(index, 0, int(all.size()) - 1)));
    MarkLayout();
}

void Object::MoveLast() { MoveTo(m_Parent ? int(m_Parent->m_Children.size()) : 0); }

void Object::SetParent(Object* parent, bool keepWorldPlace)
{
    Object& above = parent ? *parent : m_Scene->Root();
    if (!Alive() || !m_Parent || &above == m_Parent) return;
    if (&above == this || above.IsBelow(*this)) {
        Log(Path() + " can't hang below itself");
        return;
    }
    if (!above.Alive()) return Destroy(); // it would go together with that one
    Transform world = World();
    MarkLayout();
    m_Parent->m_Children.Remove(this);
    m_Parent = &above;
    above.m_Children.Add(this);
    if (keepWorldPlace) {
        Transform local = above.World().Inverse() * world;
        m_Scale.x = std::hypot(local.a, local.b);
        m_Scale.y = m_Scale.x == 0 ? std::hypot(local.c, local.d) : (local.a * local.d - local.b * local.c) / m_Scale.x;
        m_Rotation = std::atan2(local.b, local.a) * 180 / std::numbers::pi_v<float>;
        SetLocalPosition({local.tx, local.ty});
    }
    MarkMoved();
    MarkLayout();
    m_Scene->Switch(*this);
}

Object& Object::AddSleepingChild(std::string name)
{
    Object* child = new Object(*m_Scene, std::move(name));
    child->m_Parent = this;
    child->m_Sleeping = true;
    m_Children.Add(child);
    child->MarkLayout();
    if (!Alive()) child->KillRefs(); // it goes together with this one
    return *child;
}

Object& Object::AddChild(std::string name)
{
    Object& child = AddSleepingChild(std::move(name));
    child.Wake();
    return child;
}

void Object::Wake()
{
    m_Sleeping = false;
    m_Scene->Switch(*this);
}

// Look-ups

Object* Object::Child(std::string_view path) const
{
    auto slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (Object* child : m_Children.Items())
        if (child->m_Name == first) {
            if (slash == path.npos) return child;
            if (Object* found = child->Child(path.substr(slash + 1))) return found;
        }
    return nullptr;
}

Object& Object::Part(std::string_view path) const
{
    Object* found = Child(path);
    if (!found) found = FindBelow(path);
    if (!found) Lack(path, nullptr);
    return *found;
}

void Object::Lack(std::string_view path, const char* what) const
{
    std::string lacks = Path() + " has no " + std::string(path);
    if (what) lacks += std::string(" with a ") + what;
    TheTemplates().Report(lacks);
    throw std::runtime_error(lacks);
}

Object* Object::FindBelow(std::string_view name, Inactive inactive) const
{
    for (Object* child : m_Children.Items()) {
        if (inactive == Inactive::Skip && !child->m_ActiveSelf) continue;
        if (child->m_Name == name) return child;
        if (Object* found = child->FindBelow(name, inactive)) return found;
    }
    return nullptr;
}

Component& Object::Add(const ComponentType& type)
{
    Component* component = type.create();
    component->m_Object = this;
    component->m_Type = &type;
    m_Components.Add(component);
    if (type.settings) type.settings(*component);
    if (!Alive()) component->KillRefs();
    else if (m_Active) m_Scene->Switch(*component);
    return *component;
}

bool Object::Send(std::string_view call, std::string_view argument)
{
    for (Object* object = this; object; object = object->m_Parent)
        for (Component* component : object->Components())
            if (auto* operation = component->Type().FindCall(call)) {
                (*operation)(*component, argument);
                return true;
            }
    return false;
}

// Life

void Object::SetActive(bool active)
{
    if (m_ActiveSelf == active) return;
    m_ActiveSelf = active;
    MarkLayout();
    m_Scene->Switch(*this);
}

void Object::Destroy(float delay) { m_Scene->Destroy(*this, delay); }

// Rectangle

void Object::MarkMoved()
{
    if (m_Moved) return; // then all below are marked as well
    m_Moved = true;
    if (m_Layout) m_Layout->Moved();
    for (Object* child : m_Children.Items()) child->MarkMoved();
}

void Object::MarkLayout()
{
    if (m_Parent && m_Parent->m_Layout) m_Parent->m_Layout->Changed();
}

void Object::ContentChanged()
{
    if (m_Layout) m_Layout->Changed();
}

void Object::SettleLayouts() { Layout::SettleAll(); }

template<class T> bool Object::Change(T& setting, const T& value)
{
    if (setting == value) return false;
    setting = value;
    MarkMoved();
    return true;
}

void Object::SetAnchors(Vec2 min, Vec2 max)
{
    bool low = Change(m_AnchorMin, min), high = Change(m_AnchorMax, max);
    if (low || high) MarkLayout();
}

void Object::SetPivot(Vec2 pivot) { Change(m_Pivot, pivot); }
void Object::SetPosition(Vec2 position) { Change(m_Position, position); }
void Object::SetOffset(Vec2 offset) { Change(m_Offset, offset); }
void Object::SetSizeDelta(Vec2 size)
{
    if (Change(m_SizeDelta, size)) MarkLayout();
}
void Object::SetSize(Vec2 size) { SetSizeDelta(size - (Size() - m_SizeDelta)); }
void Object::SetRotation(float degrees) { Change(m_Rotation, degrees); }
void Object::SetScale(Vec2 scale) { Change(m_Scale, scale); }

Vec2 Object::Size() const
{
    Settle();
    if (!m_Moved) return m_Size;
    if (m_AnchorMin == m_AnchorMax || !m_Parent) return m_SizeDelta;
    return m_Parent->Size() * (m_AnchorMax - m_AnchorMin) + m_SizeDelta;
}

Rect Object::LocalRect() const
{
    Vec2 size = Size();
    return {-m_Pivot.x * size.x, -m_Pivot.y * size.y, size.x, size.y};
}

Vec2 Object::AnchorPoint() const
{
    if (!m_Parent) return {};
    return (m_AnchorMin + (m_AnchorMax - m_AnchorMin) * m_Pivot - m_Parent->m_Pivot) * m_Parent->Size();
}

Vec2 Object::LocalPosition() const { return AnchorPoint() + Position(); }
void Object::SetLocalPosition(Vec2 position) { SetPosition(position - AnchorPoint()); }

void Object::Place() const
{
    if (m_Parent && m_Parent->m_Moved) m_Parent->Place();
    m_Size = Size();
    Vec2 at = LocalPosition() + m_Offset;
    Transform local{m_Scale.x, 0, 0, m_Scale.y, at.x, at.y};
    if (m_Rotation != 0) {
        float angle = m_Rotation * std::numbers::pi_v<float> / 180, cos = std::cos(angle), sin = std::sin(angle);
        local = {cos * m_Scale.x, sin * m_Scale.x, -sin * m_Scale.y, cos * m_Scale.y, at.x, at.y};
    }
    m_World = m_Parent ? m_Parent->m_World * local : local;
    m_Moved = false;
}

const Transform& Object::World() const
{
    Settle();
    if (m_Moved) Place();
    return m_World;
}

Vec2 Object::WorldPosition() const { return {World().tx, World().ty}; }
void Object::SetWorldPosition(Vec2 position)
{
    if (m_Parent) SetLocalPosition(m_Parent->ToLocal(position));
}
