#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include <vector>

struct PuzzleVO;

// The picture of a puzzle. Covers lie on the places of missing pieces.
class PuzzlePicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const PuzzleVO& puzzle, int pieces); // pieces: how many of them are in their places
    Object* NextCover() const;                     // the one that the next piece removes; null when the picture is complete

    std::vector<Sprite> m_Pictures; // by the number of the puzzle; after the last one they begin again
    Ref<Image> m_Picture;
    std::vector<Ref<Object>> m_Covers; // in the order in which pieces remove them
};
