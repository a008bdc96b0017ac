#include "ui/ShownOnce.h"
#include "core/StoredValue.h"
#include "engine/Object.h"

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
