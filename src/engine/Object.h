#pragma once
#include "engine/ComponentType.h"
#include "engine/Geometry.h"
#include "engine/LiveList.h"
#include <string>
#include <string_view>
#include <vector>

class Layout;
class Scene;

enum class Inactive { Skip, Include };

// A thing in the scene: a rectangle that hangs on its parent, components that make it act, children drawn after it.
// The scene owns it; everybody else holds a Ref<Object>.
class Object final : public Tracked {
public:
    const std::string& Name() const { return m_Name; }
    void SetName(std::string name);
    const std::string& Tag() const { return m_Tag; }
    void SetTag(std::string tag);
    std::string Path() const; // "Lobby/Top/Coins", for messages
    Scene& scene() const { return *m_Scene; }

    // Tree. Child order is drawing order; destroyed children are no longer listed.
    Object* Parent() const { return m_Parent; }
    const LiveList<Object>& Children() const { return m_Children; }
    void SetParent(Object* parent, bool keepWorldPlace = false);
    bool IsBelow(const Object& ancestor) const;
    int Index() const;
    void MoveTo(int index); // its new place among its siblings; a number beyond the last one makes it the last
    void MoveFirst() { MoveTo(0); }
    void MoveLast();
    Object& AddChild(std::string name); // an empty object, active, awake at once
    // For code that builds a whole tree before it lives, as templates do: neither the child nor anything below it wakes before Wake().
    Object& AddSleepingChild(std::string name);
    void Wake();

    // Look-ups, in template order. Child and FindBelow may find nothing.
    Object* Child(std::string_view path) const;                                            // "Panel/Title", inactive ones too
    Object* FindBelow(std::string_view name, Inactive inactive = Inactive::Include) const; // any depth, first in order
    // What the template must have: a child, or something further below. A missing one is reported, and ends the step that wants it.
    Object& Part(std::string_view path) const;
    template<class T> T& Part(std::string_view path) const; // the component there
    template<class T> T* Get() const;                       // a class matches its bases as well
    template<class T> std::vector<T*> GetAll() const;
    template<class T> T* GetAbove(Inactive = Inactive::Include) const; // here, then upwards
    template<class T> T* GetBelow(Inactive = Inactive::Skip) const;    // here, then downwards
    template<class T> std::vector<T*> GetAllBelow(Inactive = Inactive::Skip) const;

    // Components.
    template<class T> T& Add() { return static_cast<T&>(Add(TypeOf<T>())); }
    template<class T> T& GetOrAdd()
    {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    Component& Add(const ComponentType& type);
    const LiveList<Component>& Components() const { return m_Components; }
    // Calls the operation that this name is registered for, on the first component here (then upwards) that has it.
    bool Send(std::string_view call, std::string_view argument = {});

    // Life. A destroyed object reads as none at once; its OnDestroy and its memory wait for the end of the frame.
    bool ActiveSelf() const { return m_ActiveSelf; }
    bool Active() const { return m_Active; } // with all above it
    void SetActive(bool active);
    void Destroy(float delay = 0);

    // Rectangle.
    Vec2 AnchorMin() const { return m_AnchorMin; }
    Vec2 AnchorMax() const { return m_AnchorMax; }
    Vec2 Pivot() const { return m_Pivot; }
    Vec2 Position() const // of the pivot, from the anchor
    {
        Settle();
        return m_Position;
    }
    Vec2 Offset() const { return m_Offset; } // moves only what is seen, of it and of all below
    Vec2 SizeDelta() const                   // the size where the anchors meet, else what is added to their span
    {
        Settle();
        return m_SizeDelta;
    }
    float Rotation() const { return m_Rotation; }
    Vec2 Scale() const { return m_Scale; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetPosition(Vec2 position);
    void SetOffset(Vec2 offset);
    void SetSizeDelta(Vec2 size);
    void SetSize(Vec2 size); // the resulting size, whatever the anchors
    void SetRotation(float degrees);
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale({scale, scale}); }

    Vec2 Size() const;
    Rect LocalRect() const;     // around the pivot, which is (0, 0)
    Vec2 LocalPosition() const; // of the pivot, from the parent's pivot
    void SetLocalPosition(Vec2 position);
    void ContentChanged();          // graphics call it, as a layout may fit the object to what they show
    const Transform& World() const; // from here to the canvas, always up to date
    Vec2 WorldPosition() const;
    void SetWorldPosition(Vec2 position);
    Vec2 ToWorld(Vec2 local) const { return World()(local); }
    Vec2 ToLocal(Vec2 world) const { return World().Inverse()(world); }

private:
    friend class Component;
    friend class Layout;
    friend class LayoutItem;
    friend class Scene;
    Object(Scene& scene, std::string name);
    ~Object();
    void MarkMoved(); // this and all below need a new World()
    template<class T> bool Change(T& setting, const T& value);
    [[noreturn]] void Lack(std::string_view path, const char* what) const;
    Vec2 AnchorPoint() const; // what Position() counts from, from the parent's pivot
    void Place() const;       // brings m_World and m_Size up to date
    void MarkLayout();        // what this takes in the layout that it is in may have changed
    static void Settle()
    {
        if (s_Unsettled) SettleLayouts();
    }
    static void SettleLayouts();
    static inline bool s_Unsettled = false; // a layout waits until somebody asks for a place or a size

    Scene* m_Scene;
    Object* m_Parent = nullptr;
    Layout* m_Layout = nullptr; // the component that arranges the children
    LiveList<Object> m_Children;
    LiveList<Component> m_Components;
    std::string m_Name, m_Tag;
    Vec2 m_AnchorMin{0.5f, 0.5f}, m_AnchorMax{0.5f, 0.5f}, m_Pivot{0.5f, 0.5f}, m_Position, m_Offset, m_SizeDelta{100, 100}, m_Scale{1, 1};
    float m_Rotation = 0;
    mutable Transform m_World;
    mutable Vec2 m_Size;
    mutable bool m_Moved = true;
    bool m_ActiveSelf = true;
    bool m_Active = false;
    bool m_Sleeping = false;
};

#include "engine/Object.inl"
