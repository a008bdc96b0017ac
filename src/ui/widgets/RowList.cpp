#include "ui/widgets/RowList.h"
#include "engine/ComponentTypes.h"

void RowList::Register(ComponentTypes& types) { types.Add<RowList>("RowList").Field("row", &RowList::m_Row); }

Object* RowList::At(std::size_t place)
{
    while (m_All.size() <= place) m_All.push_back(m_Row.Create(&object()));
    if (m_All[place]) m_All[place]->SetActive(true);
    return m_All[place].Get();
}

void RowList::HideFrom(std::size_t place)
{
    for (; place < m_All.size(); ++place)
        if (m_All[place]) m_All[place]->SetActive(false);
}

std::vector<Object*> RowList::Shown() const
{
    std::vector<Object*> shown;
    for (const Ref<Object>& row : m_All)
        if (row && row->ActiveSelf()) shown.push_back(row.Get());
    return shown;
}
