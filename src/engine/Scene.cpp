#include "engine/Scene.h"
#include "engine/App.h"
#include "engine/Calls.h"
#include "engine/Clock.h"
#include "engine/Drawing.h"
#include "engine/Log.h"
#include "engine/Signal.h"
#include "engine/Templates.h"
#include "engine/Tween.h"

namespace {
constexpr float FixedStep = 0.02f;
constexpr Vec2 Reference{2000, 1125};
constexpr Rect WholeScreen{0, 0, 1, 1};
constexpr int MostLastWords = 3;
}

struct Scene::Work {
    explicit Work(App& app) : routines(app) {}

    std::vector<Component*> switched; // being woken or put to sleep, in template order
    std::vector<Component*> fresh;    // awake, not started
    std::vector<Component*> fixedUpdates, updates, lateUpdates;
    std::vector<Object*> deadObjects;
    std::vector<Component*> deadComponents;
    Routines routines;
    Calls calls;
    double fixedTime = 0; // game time up to which fixed steps have run
    std::string next;     // the scene that comes after this frame
    Vec2 reference = Reference;
    Rect viewport = WholeScreen, safeArea = WholeScreen;
};

Scene::Scene(App& app) : m_App(app), m_Work(std::make_unique<Work>(app)), m_Root(new Object(*this, "Root"))
{
    m_Root->m_Active = true;
    FitScreen();
}

Scene::~Scene()
{
    Kill(*m_Root);
    m_Work->deadObjects.push_back(m_Root);
    Bury();
}

Routines& Scene::routines() { return m_Work->routines; }
Calls& Scene::calls() { return m_Work->calls; }

// Life

void Scene::Switch(Object& object)
{
    if (!object.Alive() || !object.m_Parent) return;
    bool active = object.m_Parent->m_Active && object.m_ActiveSelf && !object.m_Sleeping;
    if (active == object.m_Active) return;
    std::size_t first = m_Work->switched.size();
    auto gather = [&](auto& self, Object& below) -> void {
        below.m_Active = active;
        auto& own = below.m_Components.Items();
        m_Work->switched.insert(m_Work->switched.end(), own.begin(), own.end());
        for (Object* child : below.m_Children.Items())
            if (child->m_ActiveSelf && !child->m_Sleeping) self(self, *child);
    };
    gather(gather, object);
    Settle(first);
}

void Scene::Switch(Component& component)
{
    m_Work->switched.push_back(&component);
    Settle(m_Work->switched.size() - 1);
}

// Brings the components from there on to the state that their switches ask for: all Awakes first, then OnEnable.
// What runs in here may switch, add and destroy others: those come to rest inside, and each is looked at again here.
void Scene::Settle(std::size_t first)
{
    auto& all = m_Work->switched;
    std::size_t end = all.size();
    for (std::size_t i = first; i < end; ++i) {
        Component& component = *all[i];
        if (component.m_Awake || !component.Alive() || !component.m_Object->m_Active) continue;
        component.m_Awake = true;
        const ComponentType& type = component.Type();
        if (type.steps) m_Work->fresh.push_back(&component);
        if (type.Has(Step::FixedUpdate)) m_Work->fixedUpdates.push_back(&component);
        if (type.Has(Step::Update)) m_Work->updates.push_back(&component);
        if (type.Has(Step::LateUpdate)) m_Work->lateUpdates.push_back(&component);
        RunGuarded(component, [&] { component.Awake(); });
    }
    for (std::size_t i = first; i < end; ++i) {
        Component& component = *all[i];
        if (!component.m_Awake || !component.Alive()) continue;
        bool on = component.ActiveAndEnabled();
        if (on != component.m_On) {
            component.m_On = on;
            RunGuarded(component, [&] { on ? component.OnEnable() : component.OnDisable(); });
        }
        if (!component.m_Object->m_Active) routines().StopAll(component);
    }
    all.resize(first);
}

void Scene::Kill(Object& object)
{
    object.KillRefs();
    for (Component* component : object.m_Components.Items()) component->KillRefs();
    for (Object* child : object.m_Children.Items()) Kill(*child);
}

template<class T> void Scene::DestroyLater(T& what, float delay)
{
    calls().Add(nullptr, "Destroy", m_App.clock.Game() + delay, -1, m_App.clock.Frame(), [ref = Ref<T>(what)] {
        if (ref) ref->Destroy();
    });
}

void Scene::Destroy(Object& object, float delay)
{
    if (!object.Alive() || &object == m_Root) return;
    if (delay > 0) return DestroyLater(object, delay);
    Kill(object);
    object.MarkLayout();
    object.m_Parent->m_Children.Remove(&object);
    m_Work->deadObjects.push_back(&object);
}

void Scene::Destroy(Component& component, float delay)
{
    if (!component.Alive()) return;
    if (delay > 0) return DestroyLater(component, delay);
    component.KillRefs();
    component.m_Object->m_Components.Remove(&component);
    m_Work->deadComponents.push_back(&component);
}

// Frame

template<class F> void Scene::RunStep(const std::vector<Component*>& all, F&& step)
{
    for (std::size_t i = 0, count = all.size(); i < count; ++i) {
        Component& component = *all[i];
        if (component.m_On && component.m_Started && component.Alive()) RunGuarded(component, [&] { step(component); });
    }
}

void Scene::StartFresh()
{
    auto& fresh = m_Work->fresh;
    for (std::size_t i = 0; i < fresh.size(); ++i) { // what Start creates starts as well
        Component& component = *fresh[i];
        if (!component.m_On || !component.Alive()) continue;
        component.m_Started = true;
        if (component.Type().Has(Step::Start)) RunGuarded(component, [&] { component.Start(); });
    }
    std::erase_if(fresh, [](Component* component) { return component->m_Started || !component->Alive(); });
}

void Scene::Frame()
{
    Clock& clock = m_App.clock;
    FitScreen();
    StartFresh();
    float delta = std::exchange(clock.m_Delta, FixedStep);
    for (; m_Work->fixedTime + FixedStep <= clock.m_Game; m_Work->fixedTime += FixedStep)
        RunStep(m_Work->fixedUpdates, [](Component& component) { component.FixedUpdate(); });
    clock.m_Delta = delta;
    RunStep(m_Work->updates, [](Component& component) { component.Update(); });
    routines().Resume(Wait::Point::Frame);
    calls().Run(clock.Game(), clock.Frame());
    m_App.tweens.Update();
    StartFresh();
    RunStep(m_Work->lateUpdates, [](Component& component) { component.LateUpdate(); });
    routines().Resume(Wait::Point::EndOfFrame);
    StartFresh(); // nothing is shown before its Start
    Bury();
    LoadNext();
}

void Scene::Load(std::string_view name)
{
    if (m_App.templates.Exists("scenes/" + std::string(name))) m_Work->next = name;
    else Log("There is no scene \"" + std::string(name) + "\"");
}

void Scene::Load(int index)
{
    Value list = m_App.templates.AssetValue("scenes/list")["scene"];
    Load(list[index]["name"].Text());
}

void Scene::LoadNext()
{
    if (m_Work->next.empty()) return;
    m_Name = std::exchange(m_Work->next, {});
    ++m_Generation;
    for (int round = 0; round < MostLastWords && !m_Root->Children().empty(); ++round) { // as they go, some create others
        for (Object* child : m_Root->Children()) child->Destroy();
        Bury();
    }
    m_Work->reference = Reference;
    SetViewport(WholeScreen);
    m_App.templates.Create("scenes/" + m_Name, nullptr);
    StartFresh();
}

void Scene::Pause(bool paused, double secondsAway)
{
    for (Component* component : All<Component>())
        if (component->m_On && component->Alive()) RunGuarded(*component, [&] { component->OnPause(paused, secondsAway); });
}

// OnDestroy may destroy and create again, so it goes on until nobody is left.
void Scene::Bury()
{
    auto& work = *m_Work;
    while (!work.deadObjects.empty() || !work.deadComponents.empty()) {
        auto tops = std::exchange(work.deadObjects, {});
        auto single = std::exchange(work.deadComponents, {});
        std::vector<Object*> objects;
        std::vector<Component*> components;
        auto gather = [&](auto& self, Object& object) -> void {
            objects.push_back(&object);
            auto& own = object.m_Components.Items();
            components.insert(components.end(), own.begin(), own.end());
            for (Object* child : object.m_Children.Items()) self(self, *child);
        };
        auto gatherAll = [&] {
            objects.clear();
            components = single;
            for (Object* top : tops) gather(gather, *top);
        };
        auto last = [&](bool Component::* state, void (Component::*step)()) {
            for (Component* component : components)
                if (std::exchange(component->*state, false)) RunGuarded(*component, [&] { (component->*step)(); });
        };
        gatherAll();
        last(&Component::m_On, &Component::OnDisable);
        last(&Component::m_Awake, &Component::OnDestroy);
        gatherAll(); // with what was added to the dead meanwhile
        for (Component* component : components) {
            routines().StopAll(*component);
            calls().Cancel(*component);
        }
        for (auto* list : {&work.fresh, &work.fixedUpdates, &work.updates, &work.lateUpdates})
            std::erase_if(*list, [](Component* component) { return !component->Alive(); });
        for (Component* component : components) delete component;
        for (Object* object : objects) delete object;
    }
}

// Canvas

Vec2 Scene::Canvas() const
{
    float perUnit = PixelsPerUnit();
    return perUnit > 0 ? m_App.drawing.ScreenSize() * m_Work->viewport.Size() / perUnit : m_Work->reference;
}

float Scene::PixelsPerUnit() const
{
    Vec2 used = m_App.drawing.ScreenSize() * m_Work->viewport.Size();
    return std::min(used.x / m_Work->reference.x, used.y / m_Work->reference.y);
}

Vec2 Scene::FromScreen(Vec2 pixel) const
{
    Vec2 screen = m_App.drawing.ScreenSize(), middle = m_Work->viewport.Center() * screen;
    return (Vec2{pixel.x, screen.y - pixel.y} - middle) / PixelsPerUnit();
}

Vec2 Scene::ToScreen(Vec2 canvas) const
{
    Vec2 screen = m_App.drawing.ScreenSize(), pixel = canvas * PixelsPerUnit() + m_Work->viewport.Center() * screen;
    return {pixel.x, screen.y - pixel.y};
}

void Scene::FitScreen() { m_Root->SetSizeDelta(Canvas()); }

void Scene::SetReference(Vec2 size)
{
    m_Work->reference = size;
    FitScreen();
}

Rect Scene::Viewport() const { return m_Work->viewport; }
Rect Scene::SafeArea() const { return m_Work->safeArea; }
void Scene::SetSafeArea(Rect part) { m_Work->safeArea = part; }

void Scene::SetViewport(Rect part)
{
    m_Work->viewport = part;
    FitScreen();
}

// Look-ups

namespace {
// The first active object that is wanted, in template order.
template<class F> Object* Search(const Object& above, const F& wanted)
{
    for (Object* child : above.Children().Items()) {
        if (!child->Active()) continue;
        if (wanted(*child)) return child;
        if (Object* found = Search(*child, wanted)) return found;
    }
    return nullptr;
}
}

Object* Scene::Find(std::string_view path) const
{
    auto slash = path.find('/');
    if (slash == path.npos) return Search(*m_Root, [&](const Object& object) { return object.Name() == path; });
    Object* found = nullptr;
    Search(*m_Root, [&](const Object& object) {
        if (object.Name() == path.substr(0, slash)) found = object.Child(path.substr(slash + 1));
        return found && found->Active();
    });
    if (found && found->Active()) return found;
    return Search(*m_Root, [&](const Object& object) { // else whatever lies somewhere below all that the path names
        const Object* at = &object;
        std::string_view left = path;
        for (auto end = left.rfind('/'); at; end = left.rfind('/')) {
            std::string_view name = left.substr(end + 1); // npos + 1 is 0: the first one
            if (left.size() == path.size() && at->Name() != name) return false;
            while (at && at->Name() != name) at = at->Parent();
            if (!at || end == left.npos) return at != nullptr;
            left = left.substr(0, end);
            at = at->Parent();
        }
        return false;
    });
}

Object* Scene::FindTag(std::string_view tag) const
{
    return Search(*m_Root, [&](const Object& object) { return object.Tag() == tag; });
}

Scene& TheScene() { return TheApp().scene; }
