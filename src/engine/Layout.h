#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Geometry.h"
#include "engine/Graphic.h"
#include <vector>

class Object;

// Arranges the active children of its object, and can make the object as large as they need. Nobody has to ask for it: any
// size or place that is read after a change is already right.
class Layout : public Component {
public:
    static void Register(ComponentTypes& types);
    void Changed(); // the children have changed, or the room that they need
    void Moved();   // the object has moved or got another size

    Edges m_Padding;
    Align m_Align = Align::TopLeft;               // of the children as a whole
    bool m_FitWidth = false, m_FitHeight = false; // the object takes the size that the children need

    void Awake() override;
    void OnEnable() override { Changed(); }
    void OnDestroy() override;

protected:
    // Answers how much of the room the children need; with `put` it also places them.
    virtual Vec2 Arrange(Vec2 room, bool put) = 0;
    std::vector<Object*> Items() const;
    void Put(Object& child, Vec2 corner, Vec2 size) const;        // the upper left one, to the right and down in the room
    float Aligned(bool vertical, float room, float needed) const; // how far from the left, from the top

private:
    friend class Object;
    static void SettleAll();
    void Settle();
    void Fit();

    Vec2 m_Size{-1, -1}; // as last arranged
    bool m_Waits = false, m_Changed = true, m_Arranging = false;
};

// What a child asks of the layout it is in.
class LayoutItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool m_Ignored = false;       // stays where it is and takes no space
    float m_Grow = 0;             // its share of the room that the others leave, whatever its size was
    float m_Least = 0;            // what it gets at least when it grows
    int m_Across = 1, m_Down = 1; // cells that it covers in a grid

    void OnEnable() override;
    void OnDisable() override;
};

// One after another: HorizontalLayout from the left, VerticalLayout from the top.
class RowLayout final : public Layout {
public:
    static void Register(ComponentTypes& types);
    float m_Spacing = 0;
    bool m_Vertical = false;
    bool m_Fill = false; // children get the whole width (height) across the row

protected:
    Vec2 Arrange(Vec2 room, bool put) override;
};

// Finds what comes next its place among the cells of a grid: the first that is free, row by row.
class GridPlaces {
public:
    explicit GridPlaces(int columns) : m_Columns(columns) {}
    struct Place {
        int column, row;
    };
    Place Take(int across, int down);
    int Rows() const { return int(m_Taken.size()); }

private:
    int m_Columns;
    std::vector<std::vector<bool>> m_Taken; // by row
};

// Equal cells, row by row; an item may ask for several.
class GridLayout final : public Layout {
public:
    static void Register(ComponentTypes& types);
    Vec2 m_Cell{100, 100}, m_Spacing;
    int m_Columns = 0; // 0: as many as there is room for

protected:
    Vec2 Arrange(Vec2 room, bool put) override;
};

// Makes its object as large as the text or picture on it.
class SizeFitter final : public Layout {
public:
    SizeFitter() { m_FitWidth = m_FitHeight = true; }

protected:
    Vec2 Arrange(Vec2 room, bool put) override;
};
