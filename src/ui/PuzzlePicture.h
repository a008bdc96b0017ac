#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <vector>

struct PuzzleVO;

// The picture of a puzzle. Covers lie on the places of missing pieces.
class PuzzlePicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const PuzzleVO& puzzle, int pieces); // with so many pieces in their places
    Object* NextCover() const;                     // the one that goes with the next piece; none when the picture is whole

    std::vector<Sprite> m_Pictures; // by the number of the puzzle, over and over
    Ref<Image> m_Picture;
    std::vector<Ref<Object>> m_Covers; // in the order in which they go
};
