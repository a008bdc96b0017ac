#include "engine/Layout.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <utility>

namespace {

std::vector<Ref<Layout>>& Waiting()
{
    static std::vector<Ref<Layout>> waiting;
    return waiting;
}

constexpr int MostPasses = 16; // of layouts that keep changing one another
bool settling = false;

} // namespace

void Layout::Register(ComponentTypes& types)
{
    types.Add<Layout>("Layout")
        .Field("padding", &Layout::m_Padding)
        .Field("align", &Layout::m_Align)
        .Field("fitWidth", &Layout::m_FitWidth)
        .Field("fitHeight", &Layout::m_FitHeight);
}

void Layout::Awake() { object().m_Layout = this; }

void Layout::OnDestroy()
{
    if (object().m_Layout == this) object().m_Layout = nullptr;
}

void Layout::Changed()
{
    if (m_Arranging) return;
    m_Changed = true;
    Moved();
}

void Layout::Moved()
{
    if (m_Waits || m_Arranging) return;
    m_Waits = true;
    Waiting().emplace_back(this);
    Object::s_Unsettled = !settling;
}

void Layout::SettleAll()
{
    settling = true;
    Object::s_Unsettled = false;
    for (int pass = 0; pass < MostPasses && !Waiting().empty(); ++pass) {
        auto layouts = std::exchange(Waiting(), {});
        for (std::size_t i = layouts.size(); i-- > 0;) // the inner ones woke later: they come first
            if (layouts[i]) layouts[i]->Settle();
    }
    for (auto& layout : std::exchange(Waiting(), {}))
        if (layout) layout->m_Waits = false;
    settling = false;
}

void Layout::Settle()
{
    m_Waits = false;
    if (Enabled() && (m_Changed || object().Size() != m_Size)) {
        m_Changed = false;
        m_Arranging = true;
        Fit();
        m_Size = object().Size();
        Arrange(m_Size - m_Padding.Sum(), true);
        m_Arranging = false;
    }
    object().World(); // or the object would not tell of its next move
}

void Layout::Fit()
{
    Vec2 padding = m_Padding.Sum(), size = object().Size();
    auto resize = [&](Vec2 to) {
        if (to != size) object().SetSize(size = to);
    };
    if (m_FitWidth) resize({Arrange(size - padding, false).x + padding.x, size.y});
    if (m_FitHeight) resize({size.x, Arrange(size - padding, false).y + padding.y}); // of what wraps at that width
}

std::vector<Object*> Layout::Items() const
{
    std::vector<Object*> items;
    for (Object* child : object().Children()) {
        if (!child->ActiveSelf()) continue;
        const auto* asks = child->Get<LayoutItem>();
        if (!asks || !asks->Enabled() || !asks->m_Ignored) items.push_back(child);
    }
    return items;
}

void Layout::Put(Object& child, Vec2 corner, Vec2 size) const
{
    constexpr Vec2 upperLeft{0, 1};
    if (child.AnchorMin() != upperLeft || child.AnchorMax() != upperLeft) child.SetAnchors(upperLeft, upperLeft);
    if (child.SizeDelta() != size) child.SetSizeDelta(size);
    Vec2 pivot = child.Pivot();
    Vec2 position{m_Padding.left + corner.x + pivot.x * size.x, -(m_Padding.top + corner.y + (1 - pivot.y) * size.y)};
    if (child.Position() != position) child.SetPosition(position);
}

float Layout::Aligned(bool vertical, float room, float needed) const
{
    int place = vertical ? int(m_Align) / 3 : int(m_Align) % 3;
    return (room - needed) * float(place) / 2;
}

void LayoutItem::Register(ComponentTypes& types)
{
    types.Add<LayoutItem>("LayoutItem")
        .Field("ignored", &LayoutItem::m_Ignored)
        .Field("grow", &LayoutItem::m_Grow)
        .Field("least", &LayoutItem::m_Least)
        .Field("across", &LayoutItem::m_Across)
        .Field("down", &LayoutItem::m_Down);
}

void LayoutItem::OnEnable() { object().MarkLayout(); }
void LayoutItem::OnDisable() { object().MarkLayout(); }

void RowLayout::Register(ComponentTypes& types)
{
    types.Add<RowLayout, Layout>("HorizontalLayout").Field("spacing", &RowLayout::m_Spacing).Field("fill", &RowLayout::m_Fill);
}

Vec2 RowLayout::Arrange(Vec2 room, bool put)
{
    auto along = [&](Vec2& v) -> float& { return m_Vertical ? v.y : v.x; };
    auto across = [&](Vec2& v) -> float& { return m_Vertical ? v.x : v.y; };
    struct Item {
        Object* object;
        Vec2 size;
        float grow;
    };
    std::vector<Item> items;
    Vec2 needed;
    float shares = 0;
    for (Object* object : Items()) {
        const auto* asks = object->Get<LayoutItem>();
        Item item{object, object->Size(), asks ? asks->m_Grow : 0};
        if (item.grow > 0) along(item.size) = asks->m_Least;
        along(needed) += along(item.size) + (items.empty() ? 0 : m_Spacing);
        across(needed) = std::max(across(needed), across(item.size));
        shares += item.grow;
        items.push_back(item);
    }
    if (!put) return needed;

    float left = std::max(0.f, along(room) - along(needed));
    Vec2 corner;
    along(corner) = shares > 0 ? 0 : Aligned(m_Vertical, along(room), along(needed));
    for (Item& item : items) {
        if (item.grow > 0) along(item.size) += left * item.grow / shares;
        if (m_Fill) across(item.size) = across(room);
        across(corner) = Aligned(!m_Vertical, across(room), across(item.size));
        Put(*item.object, corner, item.size);
        along(corner) += along(item.size) + m_Spacing;
    }
    return needed;
}

GridPlaces::Place GridPlaces::Take(int across, int down)
{
    auto isFree = [&](Place at) {
        for (int row = at.row; row < std::min(at.row + down, Rows()); ++row)
            for (int column = at.column; column < at.column + across; ++column)
                if (m_Taken[std::size_t(row)][std::size_t(column)]) return false;
        return true;
    };
    Place place{0, 0};
    while (!isFree(place))
        if (++place.column + across > m_Columns) place = {0, place.row + 1};
    for (int row = place.row; row < place.row + down; ++row) {
        if (row == Rows()) m_Taken.emplace_back(std::size_t(m_Columns));
        std::fill_n(m_Taken[std::size_t(row)].begin() + place.column, across, true);
    }
    return place;
}

void GridLayout::Register(ComponentTypes& types)
{
    types.Add<GridLayout, Layout>("GridLayout")
        .Field("cell", &GridLayout::m_Cell)
        .Field("spacing", &GridLayout::m_Spacing)
        .Field("columns", &GridLayout::m_Columns);
}

Vec2 GridLayout::Arrange(Vec2 room, bool put)
{
    struct Item {
        Object* object;
        int across, down;
    };
    std::vector<Item> items;
    int count = 0, columns = m_Columns;
    for (Object* object : Items()) {
        const auto* asks = object->Get<LayoutItem>();
        items.push_back({object, asks ? std::max(asks->m_Across, 1) : 1, asks ? std::max(asks->m_Down, 1) : 1});
        count += items.back().across;
    }
    Vec2 step = m_Cell + m_Spacing;
    if (columns <= 0) columns = step.x > 0 ? int((room.x + m_Spacing.x) / step.x) : 1;
    columns = std::clamp(columns, 1, std::max(count, 1));

    GridPlaces places(columns);
    std::vector<GridPlaces::Place> found;
    for (Item& item : items) found.push_back(places.Take(item.across = std::min(item.across, columns), item.down));
    Vec2 needed = count ? Vec2{float(columns), float(places.Rows())} * step - m_Spacing : Vec2{};
    if (!put) return needed;
    Vec2 start{Aligned(false, room.x, needed.x), Aligned(true, room.y, needed.y)};
    for (std::size_t i = 0; i < items.size(); ++i)
        Put(*items[i].object, start + Vec2{float(found[i].column), float(found[i].row)} * step,
            Vec2{float(items[i].across), float(items[i].down)} * step - m_Spacing);
    return needed;
}
