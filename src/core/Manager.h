#pragma once
#include "engine/Component.h"
#include "engine/Scene.h"

// Base of the managers that sit in the start scene, where a designer sets them up. Who asks for one that isn't there, as the
// tests of a single feature do, gets a plain one on an object of its own.
template<class T>
class Manager : public Component {
public:
    static T& Instance()
    {
        static Ref<T> instance;
        Scene& scene = ::TheScene();
        if (instance && &instance->object().scene() == &scene) return *instance;
        T* found = scene.First<T>(Inactive::Include);
        instance = found && found->Alive() ? found : &scene.Root().AddChild(T::ObjectName).template Add<T>();
        return *instance;
    }
};
