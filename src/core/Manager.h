#pragma once
#include "engine/App.h"
#include "engine/Component.h"
#include "engine/Scene.h"
#include <string>

Object& AddLayer(Object& below, std::string name); // an object that covers all of the one above it

// Base of the managers that sit in the start scene, where a designer sets them up. One that isn't there, as in the
// tests of a single feature, is made when it is asked for, with default settings and on an object of its own.
template<class T> class Manager : public Component {
public:
    static T& Instance()
    {
        static Ref<T> instance;
        Scene& scene = ::TheScene();
        if (instance && &instance->object().scene() == &scene) return *instance;
        T* found = scene.First<T>(Inactive::Include);
        instance = found && found->Alive() ? found : &AddLayer(scene.Root(), T::ObjectName).template Add<T>();
        return *instance;
    }
};
