#pragma once
#include "core/VOSource.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include <functional>
#include <map>

// One reel. Its symbols scroll down in the order of a strip; those that the server has chosen are put on it just before they land.
class ScrollReel final : public Component {
public:
    static void Register(ComponentTypes& types);
    // A symbol: its pictures, and the keys of its name and of the word on its ribbon, for example "Wild". Most have no word.
    struct Face {
        Sprite still, blurred;
        std::string name, word;
    };

    // `strip`: places in the list of faces. `rows`: how many symbols are seen.
    void SetUp(std::shared_ptr<const std::vector<Face>> faces, std::vector<int> strip, int rows);

    // Rolls for a number of steps and lands these symbols, from the top. In a reel of one row `Blank` rests between two symbols; in one of
    // two rows a single symbol rests in the middle.
    static constexpr int Blank = -1;
    void Roll(int steps, const std::vector<int>& icons, float after = 0); // `after`: seconds before it sets off
    void Stop();                                                          // lands at once
    void Prolong(float seconds);                                          // lands later
    void Shine();                                                         // blinks until it lands
    void Fill(std::vector<int> strip) { m_Strip = std::move(strip); }     // rolls with other symbols from now on
    void TurnOn(float seconds);                                           // longer and faster, while it blinks
    bool Rolling() const { return m_Moves; }

    void Light(int row);            // the symbol has won: marks it and plays its animation, until the next roll
    void Darken(bool dark);         // darkens all symbols that aren't lit
    void Change(int row, int icon); // changes a symbol of a reel at rest
    void Hide(int row);             // hides a symbol until the next roll, as something else lies there
    void Flash();                   // blinks once
    Vec2 PlaceOf(int row) const;    // the middle of a row, in the world

    std::function<void()> onLanded, onRest; // onLanded: the symbols have arrived. onRest: they have stopped bouncing

    void Awake() override;
    void Update() override;

    float m_StepTime = 0.12f, m_FastStepTime = 0.05f, m_BounceTime = 0.03f;
    float m_TileSize = 0.9f; // the size of a symbol as a part of its cell
    Ref<Object> m_Tiles;     // parent of the symbols. They are as high as it is wide
    Ref<Graphic> m_LightFrame;
    // A tile has an Image, and may have a "Name" and a "Word" with a Text each; its Animator plays "Wins". A marker lies on those that win.
    TemplateRef m_Tile, m_Marker;

private:
    int IconAt(std::int64_t place) const;
    const Face& FaceOf(int icon) const; // of an icon that isn't known here: nothing
    double Shown() const;
    void Place();
    void Land();

    std::shared_ptr<const std::vector<Face>> m_Faces;
    std::vector<int> m_Strip;
    std::map<std::int64_t, int> m_Put; // symbols of the server, by their places on the strip
    struct Tile {
        Ref<Object> object;
        Ref<Image> image;
        Ref<Animator> animator;
        Ref<Object> marker, word;
        Ref<Text> name;
        void SetBrightness(float brightness);
    };
    Tile& TileIn(int row); // the tile in this row of a reel at rest
    void Calm(Tile& tile);
    std::vector<Tile> m_TileList;
    int m_Rows = 1;
    double m_At = 0, m_End = 0, m_Start = 0; // what lies in the lowest row, as a place on the strip: now, at rest, and when the roll began
    float m_Since = 0;                       // seconds since it set off
    float m_Time = 0.12f;                    // seconds for each step at the moment
    bool m_Moves = false;
    Tween m_Blink;
};
