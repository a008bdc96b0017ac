#pragma once
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/PuzzlePicture.h"
#include <vector>

class Text;

// Shows puzzle pieces that a reward, a purchase or a round has brought.
class GetPiecePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(int pieces);

    Ref<Text> m_Title;
    TemplateRef m_Piece, m_Landing;
    Ref<Object> m_Pieces;         // holds the pieces, as many as there is room for
    Ref<PuzzlePicture> m_Picture; // they fly to their places in it

private:
    void Fly(const PuzzleVO& puzzle);
};

void ShowPuzzlePieces(const Value& pieceIDs); // the numbers may come as texts; an empty list shows nothing
inline void ShowPuzzlePiece(const Value& reply) { ShowPuzzlePieces(reply["puzzle_piece_ids"]); }
