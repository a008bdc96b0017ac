#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <optional>
#include <vector>

// Shows one of its pages at a time, below its object.
class GalleryPages final : public Component {
public:
    void Show(int page);
    bool TakePictures(const std::string& folder); // one PNG a page

    void Start() override { Show(0); }

    std::vector<TemplateRef> m_Pages;

private:
    Ref<Object> m_Shown;
};

// Plays one kind of tween on its object, there and back, without end.
class GalleryTween final : public Component {
public:
    enum class Kind : std::uint8_t {
        Move,
        MoveX,
        MoveY,
        Scale,
        Rotate,
        Size,
        Color,
        Fade,
        Fill,
        StraightPath,
        CurvedPath,
        PunchPosition,
        PunchScale,
        PunchRotation,
        Shake,
        Number,
        Sequence
    };
    Kind m_Kind = Kind::Move;
    std::optional<Ease> m_Ease;
    Vec2 m_By{100, 0}; // how far it goes, for those that go somewhere
    float m_Seconds = 1;

    void Start() override;

private:
    Tween Make();
    Tween MakeSequence();
};

// Lets the characters of its text stand on an arch, or ride on a wave.
class GalleryCurvedText final : public Component {
public:
    float m_Height = 40;
    bool m_Waving = false;

    void Start() override { Place(); }
    void Update() override
    {
        if (m_Waving) Place();
    }

private:
    void Place();
};
