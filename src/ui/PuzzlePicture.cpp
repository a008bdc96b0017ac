#include "ui/PuzzlePicture.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "models/PuzzleModel.h"
#include <algorithm>

void PuzzlePicture::Register(ComponentTypes& types)
{
    types.Add<PuzzlePicture>("PuzzlePicture")
        .Field("pictures", &PuzzlePicture::m_Pictures)
        .Field("picture", &PuzzlePicture::m_Picture)
        .Field("covers", &PuzzlePicture::m_Covers);
}

void PuzzlePicture::Show(const PuzzleVO& puzzle, int pieces)
{
    if (!m_Pictures.empty()) m_Picture->SetSprite(m_Pictures[std::size_t(std::max(puzzle.ID - 1, 0)) % m_Pictures.size()]);
    int all = puzzle.PiecesNumber, covers = int(m_Covers.size());
    int gone = all > 0 ? covers * std::clamp(pieces, 0, all) / all : 0;
    for (int i = 0; i < covers; ++i) m_Covers[std::size_t(i)]->SetActive(i >= gone);
}

Object* PuzzlePicture::NextCover() const
{
    auto next = std::ranges::find_if(m_Covers, [](const Ref<Object>& cover) { return cover->ActiveSelf(); });
    return next == m_Covers.end() ? nullptr : next->Get();
}
