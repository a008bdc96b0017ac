#pragma once
#include "engine/Curve.h"
#include "engine/Graphic.h"
#include "engine/Signal.h"
#include <functional>
#include <vector>

// Whether particles are thrown at all. The game sets it, as the player may switch them off.
struct ParticleSwitch {
    std::function<bool()> isOn = [] { return true; };
};

// Sparks, confetti, coins: a handful of pictures thrown from the object's place. Pairs are the least and the most; each
// particle draws its own. <Particles sprite="ui/spark" count="30" speed="300 700" gravity="900" colors="#FFC93C, #FFF6E5"/>
class Particles final : public Graphic {
public:
    static void Register(ComponentTypes& types);
    Particles() { SetTouchable(false); }

    void Burst();                                                  // throws m_Count
    void SetStreaming(bool streaming) { m_Streaming = streaming; } // whether m_Rate goes on
    int Count() const { return int(m_Thrown.size()); }

    Sprite m_Sprite;      // each takes any frame of a sheet
    int m_Count = 20;     // thrown at once, whenever it is shown
    float m_Rate = 0;     // particles that are thrown each second, in addition
    Vec2 m_Life{0.6f, 1}; // seconds
    Vec2 m_Speed{200, 500};
    float m_Angle = 90, m_Spread = 360;     // the middle of the directions, and how far they spread
    float m_Gravity = 0, m_Drag = 0;        // units a second, each second; part of the speed lost in a second
    Vec2 m_Size{24, 48}, m_Spin{-180, 180}; // the picture's longer side; degrees a second
    float m_FrameRate = 0;                  // frames a second that each runs through, from its own on
    Vec2 m_Area;                            // around the pivot, in which they begin
    std::vector<Color> m_Colors;            // any of these
    Curve m_SizeOverLife{
        std::vector<Curve::Key>{{0, {0.4f}, {}}, {0.15f, {1}, {}}, {1, {0.3f}, {}}}}; // a factor, over a life that lasts from 0 to 1
    Curve m_AlphaOverLife{std::vector<Curve::Key>{{0.6f, {1}, {}}, {1, {0}, {}}}};
    Signal<> onEnd; // the last one is gone

    void OnEnable() override { Burst(); }
    void OnDisable() override { m_Thrown.clear(); }
    void Update() override;

protected:
    void Build(Mesh& mesh) const override;

private:
    struct Particle {
        Vec2 from, speed;
        float age, life, size, angle, spin;
        int frame;
        Color color;
    };
    void Throw(int count);

    std::vector<Particle> m_Thrown;
    float m_Due = 0; // part of the next one that the rate brings
    bool m_Streaming = true;
    bool m_Goes = false; // some were thrown, and onEnd hasn't been told
};
