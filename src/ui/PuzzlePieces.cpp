#include "ui/PuzzlePieces.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include "models/PuzzleModel.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {
constexpr int Shown = 6;
constexpr float Apart = 112, Admired = 1, Flight = 0.45f;
}

void GetPiecePopup::Register(ComponentTypes& types)
{
    types.Add<GetPiecePopup, BasicPopup>("GetPiecePopup")
        .Field("title", &GetPiecePopup::m_Title)
        .Field("piece", &GetPiecePopup::m_Piece)
        .Field("pieces", &GetPiecePopup::m_Pieces)
        .Field("picture", &GetPiecePopup::m_Picture)
        .Field("landing", &GetPiecePopup::m_Landing);
}

void GetPiecePopup::Init(int pieces)
{
    m_Title->SetText(Localize("get_some_pieces", {pieces}));
    int shown = std::min(Shown, pieces);
    for (int i = 0; i < shown; ++i)
        if (Object* piece = m_Piece.Create(m_Pieces.Get())) piece->SetPosition({(float(i) - float(shown - 1) / 2) * Apart, 0});
    const auto* puzzles = SocialImpl::Instance().Get<PuzzleModel>();
    const PuzzleVO* open = puzzles ? puzzles->Open() : nullptr;
    m_Picture->object().SetActive(open);
    if (!open) return;
    m_Picture->Show(*open, int(open->Pieces.size()) - pieces);
    Invoke("Fly", Admired, [this, puzzle = *open] { Fly(puzzle); });
}

// One after another, and the picture shows what each has brought. Pieces without a place of their own bring the rest with the last.
void GetPiecePopup::Fly(const PuzzleVO& puzzle)
{
    std::vector<Object*> waiting;
    for (Object* piece : m_Pieces->Children())
        if (piece->ActiveSelf()) waiting.push_back(piece);
    Object* place = m_Picture->NextCover();
    if (waiting.empty() || !place) return;
    Object& piece = *waiting.front();
    int there = int(puzzle.Pieces.size()) - int(waiting.size() - 1); // pieces in the picture after this one
    ScaleTo(piece, 0.9f, Flight);
    MoveWorldTo(piece, place->WorldPosition(), Flight).SetEase(Ease::InOutQuad).SetOwner(*this).OnComplete([this, puzzle, there, &piece] {
        if (Object* landing = m_Landing.Create(&m_Picture->object())) landing->SetWorldPosition(piece.WorldPosition());
        piece.SetActive(false);
        m_Picture->Show(puzzle, there);
        Fly(puzzle);
    });
}

void ShowPuzzlePieces(const Value& pieceIDs)
{
    std::vector<int> ids;
    for (std::size_t i = 0; i < pieceIDs.Size(); ++i)
        if (int id = pieceIDs[i].Int(); std::ranges::find(ids, id) == ids.end()) ids.push_back(id); // a piece may be listed twice
    if (ids.empty()) return;
    if (auto* puzzles = SocialImpl::Instance().Get<PuzzleModel>()) puzzles->AddPieces(ids);
    if (auto* popup = PopupManager::Instance().Open<GetPiecePopup>({.popup = "popup_get_piece", .act = Act::News}))
        popup->Init(int(ids.size()));
}
