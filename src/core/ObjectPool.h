#pragma once
#include "engine/App.h"
#include "engine/Component.h"
#include "engine/Templates.h"
#include <deque>
#include <memory>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

// Lends copies of some templates and takes them back for the next time: balls, icons, effects. A kind is meant by the name
// that its objects have. <ObjectPool templates="bingo/ball, fx/star" amounts="30, 5"/>
class ObjectPool final : public Component {
public:
    static void Register(ComponentTypes& types);
    // An active copy, below `parent` or at the scene's root: the one given back last, else a new one. None: the kind is
    // unknown, or nothing is pooled and only that was asked for.
    Object* GetObjectForType(std::string_view i_ObjectType, bool i_ReturnOnlyPooled = false, Object* parent = nullptr);
    // Hides it and keeps it. What belongs to no kind is left as it is.
    void PoolObject(Object& i_Object);

    std::vector<TemplateRef> m_ObjectTemplates;
    std::vector<int> m_AmountToBuffer; // how many of each are made in advance
    int m_DefaultBufferAmount = 36;    // how many of each template beyond that list

    void Awake() override { Fill(); }
    void OnDestroy() override; // destroys the idle copies; those that are lent stay with their users

private:
    void Fill();
    Object* Make(std::size_t kind, Object* parent);

    std::vector<std::vector<Ref<Object>>> m_PooledObjects;
    Ref<Object> m_ContainerObject;
};

// Plain records that are used again and again, by class. They come out as they went in.
class NormalObjectPool {
public:
    static NormalObjectPool& Instance() { return Service<NormalObjectPool>(); }

    template<class T> std::shared_ptr<T> Dequeue()
    {
        auto& queue = m_ClassPool[typeid(T)];
        if (queue.empty()) return std::make_shared<T>();
        auto record = std::static_pointer_cast<T>(queue.front());
        queue.pop_front();
        return record;
    }
    template<class T> void Enqueue(std::shared_ptr<T> record)
    {
        if (record) m_ClassPool[typeid(T)].push_back(std::move(record));
    }
    template<class T> void DestoryQueue() { m_ClassPool.erase(typeid(T)); }

private:
    std::unordered_map<std::type_index, std::deque<std::shared_ptr<void>>> m_ClassPool;
};
