#pragma once
#include "engine/Component.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include <vector>

// Shows a list: one copy of a template for each entry. Copies that are too many are hidden, and used again later.
//
//   <object name="Content"><VerticalLayout spacing="12"/><RowList row="clubs/club_row"/></object>
//   m_Rows->Fill<UIClubBtn>(clubs, [](UIClubBtn& row, const Club& club) { row.ShowButton(club); });
class RowList final : public Component {
public:
    static void Register(ComponentTypes& types);
    template<class Row, class List, class Show> void Fill(const List& list, const Show& show)
    {
        std::size_t place = 0;
        for (const auto& entry : list)
            if (Object* made = At(place++))
                if (auto* row = made->template GetBelow<Row>(Inactive::Include)) show(*row, entry);
        HideFrom(place);
    }
    std::vector<Object*> Shown() const;
    template<class Row> std::vector<Row*> Rows() const // the visible ones
    {
        std::vector<Row*> rows;
        for (Object* each : Shown())
            if (auto* row = each->template GetBelow<Row>(Inactive::Include)) rows.push_back(row);
        return rows;
    }

    TemplateRef m_Row;

private:
    Object* At(std::size_t place); // shows this row, and makes it if it doesn't exist yet
    void HideFrom(std::size_t place);
    std::vector<Ref<Object>> m_All;
};
