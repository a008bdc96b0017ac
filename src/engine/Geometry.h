#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

// Units of the reference canvas; x to the right, y upwards; angles in degrees, counter-clockwise.
struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec2&) const = default;
    float Length() const { return std::hypot(x, y); }
};

constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }

struct Rect {
    float x = 0, y = 0, width = 0, height = 0; // x and y name the lower left corner

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
    constexpr bool operator==(const Rect&) const = default;
};

// What stays free inside a rectangle's sides.
struct Edges {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr Vec2 Sum() const { return {left + right, top + bottom}; }
    constexpr bool operator==(const Edges&) const = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color Hex(std::uint32_t rgb, float alpha = 1)
    {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;
};

constexpr Color Lerp(Color a, Color b, float t) { return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)}; }

// Turns, scales and moves: p' = (a·x + c·y + tx, b·x + d·y + ty).
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    constexpr Transform operator*(const Transform& inner) const // first inner, then this
    {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b, a * inner.c + c * inner.d, b * inner.c + d * inner.d,
            a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    Transform Inverse() const
    {
        float det = a * d - b * c, k = det == 0 ? 0 : 1 / det;
        Transform i{d * k, -b * k, -c * k, a * k, 0, 0};
        i.tx = -(i.a * tx + i.c * ty);
        i.ty = -(i.b * tx + i.d * ty);
        return i;
    }
};
