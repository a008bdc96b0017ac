#include "core/ObjectPool.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include <algorithm>

namespace {
// Remembers where a copy came from: its name may have changed, or contain that of another kind.
struct Lent final : Component {
    Ref<ObjectPool> pool;
    std::size_t kind = 0;
};
}

void ObjectPool::Register(ComponentTypes& types)
{
    types.Add<ObjectPool>("ObjectPool")
        .Field("templates", &ObjectPool::m_ObjectTemplates)
        .Field("amounts", &ObjectPool::m_AmountToBuffer)
        .Field("defaultAmount", &ObjectPool::m_DefaultBufferAmount);
}

void ObjectPool::Fill()
{
    if (m_ContainerObject) return; // somebody needed it before it was awake
    m_ContainerObject = object().scene().Root().AddChild("ObjectPool");
    m_ContainerObject->SetActive(false);
    m_PooledObjects.resize(m_ObjectTemplates.size());
    for (std::size_t kind = 0; kind < m_ObjectTemplates.size(); ++kind)
        for (int count = kind < m_AmountToBuffer.size() ? m_AmountToBuffer[kind] : m_DefaultBufferAmount; count > 0; --count)
            if (Object* made = Make(kind, m_ContainerObject.Get())) {
                made->SetActive(false);
                m_PooledObjects[kind].push_back(made);
            }
}

Object* ObjectPool::Make(std::size_t kind, Object* parent)
{
    Object* made = m_ObjectTemplates[kind].Create(parent);
    if (made) {
        Lent& lent = made->Add<Lent>();
        lent.pool = this;
        lent.kind = kind;
    }
    return made;
}

Object* ObjectPool::GetObjectForType(std::string_view i_ObjectType, bool i_ReturnOnlyPooled, Object* parent)
{
    Fill();
    for (std::size_t kind = 0; kind < m_ObjectTemplates.size(); ++kind) {
        if (m_ObjectTemplates[kind].ObjectName() != i_ObjectType) continue;
        for (auto& idle = m_PooledObjects[kind]; !idle.empty();) {
            Ref<Object> pooled = std::move(idle.back());
            idle.pop_back();
            if (!pooled) continue;
            pooled->SetParent(parent);
            pooled->SetActive(true);
            return pooled.Get();
        }
        if (!i_ReturnOnlyPooled) return Make(kind, parent);
        break;
    }
    Log(Label() + " has none to lend: " + std::string(i_ObjectType));
    return nullptr;
}

void ObjectPool::PoolObject(Object& i_Object)
{
    Fill();
    auto* lent = i_Object.Get<Lent>();
    std::size_t kind = 0;
    if (lent && lent->pool == this) kind = lent->kind;
    else
        while (kind < m_ObjectTemplates.size() && m_ObjectTemplates[kind].ObjectName() != i_Object.Name()) ++kind;
    if (kind == m_ObjectTemplates.size() || i_Object.Parent() == m_ContainerObject.Get()) return; // nobody's, or already back
    i_Object.SetActive(false);
    i_Object.SetParent(m_ContainerObject.Get());
    m_PooledObjects[kind].push_back(i_Object);
}

void ObjectPool::OnDestroy()
{
    if (m_ContainerObject) m_ContainerObject->Destroy();
}
