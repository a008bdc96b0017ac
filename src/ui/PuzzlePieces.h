#pragma once
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include "ui/PuzzlePicture.h"
#include <vector>

class Text;

// The player has got pieces of his puzzles: a reward, a purchase or a round brought them.
class GetPiecePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Init(int pieces);

    Ref<Text> m_Title;
    TemplateRef m_Piece, m_Landing;
    Ref<Object> m_Pieces;         // gets some of them, as far as there is room
    Ref<PuzzlePicture> m_Picture; // they fly to their places in it

private:
    void Fly(const PuzzleVO& puzzle);
};

void ShowPuzzlePieces(const Value& pieceIDs); // a list of numbers, also as texts; nothing for an empty one
inline void ShowPuzzlePiece(const Value& reply) { ShowPuzzlePieces(reply["puzzle_piece_ids"]); }
