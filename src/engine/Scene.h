#pragma once
#include "engine/Object.h"
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class App;
class Calls;

// Owns all objects and gives them their frame.
class Scene {
public:
    explicit Scene(App& app);
    ~Scene();

    App& app() const { return m_App; }
    Object& Root() const { return *m_Root; } // as large as the reference canvas
    const std::string& Name() const { return m_Name; }
    std::uint64_t Generation() const { return m_Generation; } // counts the scenes loaded

    // Replaces everything by the template of this name in data/scenes, or of this place in data/scenes/list, at the end of
    // the frame. Without such a template all stays as it is.
    void Load(std::string_view name);
    void Load(int index);

    // Reference canvas: templates are drawn for it, whatever the screen. The shorter side fits, the other one grows.
    // Canvas units count from its middle, which is where the root's pivot lies.
    Vec2 Canvas() const;
    void SetReference(Vec2 size);
    Rect Viewport() const; // the part of the screen that is used: (0, 0, 1, 1) is all
    void SetViewport(Rect part);
    Rect SafeArea() const; // the part of the screen without notch and round corners
    void SetSafeArea(Rect part);
    void FitScreen(); // after its size changed; each frame does it as well
    float PixelsPerUnit() const;
    Vec2 FromScreen(Vec2 pixel) const; // pixels count from the top left corner of the screen
    Vec2 ToScreen(Vec2 canvas) const;

    Object* Find(std::string_view name) const; // active ones, first in order; "A/B" for a path
    Object* FindTag(std::string_view tag) const;
    template<class T> T* First(Inactive inactive = Inactive::Skip) const { return m_Root->GetBelow<T>(inactive); }
    template<class T> std::vector<T*> All(Inactive inactive = Inactive::Skip) const { return m_Root->GetAllBelow<T>(inactive); }

    // Start, FixedUpdate, Update, routines, calls, tweens, Start of what was made meanwhile, LateUpdate, end of the frame:
    // routines that wait for it, deaths, a new scene.
    void Frame();
    void Pause(bool paused, double secondsAway); // tells all active components

private:
    friend class Component;
    friend class Object;
    Routines& routines();
    Calls& calls();
    void Switch(Object& object); // wakes it, or puts it to sleep, as its switches and those above say
    void Switch(Component& component);
    void Destroy(Object& object, float delay);
    void Destroy(Component& component, float delay);
    template<class T> void DestroyLater(T& what, float delay);
    void Kill(Object& object);
    void Settle(std::size_t first);
    void StartFresh();
    template<class F> void RunStep(const std::vector<Component*>& all, F&& step);
    void Bury();
    void LoadNext();

    struct Work;
    App& m_App;
    std::unique_ptr<Work> m_Work;
    Object* m_Root = nullptr;
    std::string m_Name;
    std::uint64_t m_Generation = 0;
};

Scene& TheScene();

// The one component of this class in the scene, found when asked for; none when there is none. It is never created.
template<class T> class Singleton {
public:
    static T* Instance()
    {
        static Ref<T> found;
        if (!found || !found->object().Active()) found = TheScene().First<T>();
        return found.Get();
    }
};
