#pragma once
#include "engine/Fields.h"
#include "engine/Sound.h"
#include "multibingo/RoomCard.h"
#include "rules/rooms/CountPatterns.h"

// How a pattern of Mexico Live looks and sounds.
struct CountPatternData {
    rooms::CountPattern m_Type = rooms::CountPattern::empty;
    TextKey m_ShowName;
    Color m_Color; // of its plate, its marks and its line in the chat
    Clip m_WinSound;
};
const Fields<CountPatternData>& FieldsOf(CountPatternData*);
struct CountPatternList {
    std::vector<CountPatternData> patterns;
    const CountPatternData* Find(std::string_view name) const;
};
const Fields<CountPatternList>& FieldsOf(CountPatternList*);

// A cell that can also show that a pattern was won with it, or that it belongs to a pattern that misses one mark.
class ZirevuCardTile final : public CardTile {
public:
    static void Register(ComponentTypes& types);
    void SetWinPattern(const CountPatternData& pattern); // this pattern was won with this cell
    void SetMissState(const Color& color);
    void ClearMissState();

    Ref<Image> m_Won, m_Near;

protected:
    void Reset() override;
};
