#include "ui/ShownOnce.h"
#include "core/StoredValue.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

void ShownOnce::Register(ComponentTypes& types)
{
    types.Add<ShownOnce>("ShownOnce")
        .Field("key", &ShownOnce::m_Key)
        .Field("before", &ShownOnce::m_Before)
        .Field("untilDone", &ShownOnce::m_UntilDone)
        .Field("onFirst", &ShownOnce::onFirst)
        .Call("Done", &ShownOnce::Done);
}

void ShownOnce::Start()
{
    StoredValue<bool> seen(m_Key, m_Before);
    if (seen != m_Before) return object().SetActive(false);
    if (!m_UntilDone) seen = !m_Before;
    onFirst.Tell(*this);
}

void ShownOnce::Done()
{
    StoredValue<bool>(m_Key, m_Before) = !m_Before;
    object().SetActive(false);
}
