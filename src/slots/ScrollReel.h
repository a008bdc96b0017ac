#pragma once
#include "core/VOSource.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include <functional>
#include <map>

// One reel: a column of symbols that scrolls down over a strip without end and lands those that the server chose. What comes to rest is
// put on the strip just before it arrives, so that any symbol can land.
class ScrollReel final : public Component {
public:
    static void Register(ComponentTypes& types);
    // The pictures of one symbol, the key of its name, for tiles that tell it, and that of the word on its ribbon, if it has one ("Wild").
    struct Face {
        Sprite still, blurred;
        std::string name, word;
    };

    // Shows these from now on: the strip with which it rolls, as numbers of faces. Rows that are seen; one row more lies above and below.
    void SetUp(std::shared_ptr<const std::vector<Face>> faces, std::vector<int> strip, int rows);

    // So many steps, then these at rest, from the top. With one row an empty symbol (`Blank`) rests between two others; with two rows a
    // single symbol rests in the middle.
    static constexpr int Blank = -1;
    void Roll(int steps, const std::vector<int>& icons, float after = 0); // it sets off after so many seconds, and makes up for them
    void Stop();                                                          // the remaining steps take no time
    void Prolong(int steps);
    void Shine();                                                     // its light blinks until it lands
    void Fill(std::vector<int> strip) { m_Strip = std::move(strip); } // with which it rolls from now on
    void TurnOn(int steps);                                           // in suspense: so many more, faster, with its light blinking
    bool Rolling() const { return m_Moves; }

    void Light(int row);            // it wins: marked, bright and playing, until the next roll
    void Darken(bool dark);         // all that don't win
    void Change(int row, int icon); // at rest
    void Hide(int row);             // something else lies there, until the next roll
    void Flash();                   // its light, once
    Vec2 PlaceOf(int row) const;    // of a symbol at rest, in the world

    std::function<void()> onLanded, onRest; // the bounce begins; and is over

    void Awake() override;
    void Update() override;

    float m_StepTime = 0.12f, m_FastStepTime = 0.06f, m_BounceTime = 0.03f;
    float m_TileSize = 0.9f; // of the room that a symbol has
    Ref<Object> m_Tiles;     // where they lie, each as high as this is wide
    Ref<Graphic> m_LightFrame;
    // A tile has an Image, and may have a "Name" and a "Word" with a Text each; its Animator plays "Wins". A marker lies on those that win.
    TemplateRef m_Tile, m_Marker;

private:
    int IconAt(std::int64_t place) const;
    double Shown() const;
    void Place();
    void Land();

    std::shared_ptr<const std::vector<Face>> m_Faces;
    std::vector<int> m_Strip;
    std::map<std::int64_t, int> m_Put; // what the server chose: place on the strip -> symbol
    struct Tile {
        Ref<Object> object;
        Ref<Image> image;
        Ref<Animator> animator;
        Ref<Object> marker, word;
        Ref<Text> name;
        void SetBrightness(float brightness);
    };
    Tile& TileIn(int row); // at rest
    void Calm(Tile& tile);
    std::vector<Tile> m_TileList;
    int m_Rows = 1;
    double m_At = 0, m_End = 0, m_Start = 0; // the place in the lowest row: now, at rest, and when it began
    float m_Since = 0;                       // seconds since it set off
    float m_Time = 0.12f;                    // of a step, now
    bool m_Moves = false;
    Tween m_Blink;
};
