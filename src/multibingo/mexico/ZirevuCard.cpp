#include "multibingo/mexico/ZirevuCard.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

const Fields<CountPatternData>& FieldsOf(CountPatternData*)
{
    using Data = CountPatternData;
    static const Fields<Data> fields =
        Fields<Data>()
            .Required("type", &Data::m_Type)
            .Add("title", &Data::m_ShowName)
            .Add("color", &Data::m_Color)
            .Add("sound", &Data::m_WinSound);
    return fields;
}

const Fields<CountPatternList>& FieldsOf(CountPatternList*)
{
    static const Fields<CountPatternList> fields = Fields<CountPatternList>().Add("pattern", &CountPatternList::patterns);
    return fields;
}

const CountPatternData* CountPatternList::Find(std::string_view name) const
{
    auto found =
        std::ranges::find(patterns, EnumValue<rooms::CountPattern>(name), [](const auto& each) { return std::optional(each.m_Type); });
    return found == patterns.end() ? nullptr : &*found;
}

void ZirevuCardTile::Register(ComponentTypes& types)
{
    types.Add<ZirevuCardTile, CardTile>("ZirevuCardTile").Field("won", &ZirevuCardTile::m_Won).Field("near", &ZirevuCardTile::m_Near);
}

void ZirevuCardTile::Reset()
{
    CardTile::Reset();
    m_Won->object().SetActive(false);
    m_Near->object().SetActive(false);
}

void ZirevuCardTile::SetWinPattern(const CountPatternData& pattern)
{
    m_Won->object().SetActive(true);
    m_Won->SetColor(pattern.m_Color);
    ClearMissState();
}

void ZirevuCardTile::SetMissState(const Color& color)
{
    m_Near->object().SetActive(true);
    m_Near->SetColor(color);
    if (!Selected()) m_Number->SetColor(m_Missing);
}

void ZirevuCardTile::ClearMissState()
{
    m_Near->object().SetActive(false);
    m_Number->SetColor(m_Ink);
}
