#include "ui/PuzzlePieces.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "models/PuzzleModel.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {
constexpr std::size_t Shown = 6;
}

void GetPiecePopup::Register(ComponentTypes& types)
{
    types.Add<GetPiecePopup, BasicPopup>("GetPiecePopup")
        .Field("title", &GetPiecePopup::m_Title)
        .Field("piece", &GetPiecePopup::m_Piece)
        .Field("pieces", &GetPiecePopup::m_Pieces);
}

void GetPiecePopup::Init(std::vector<int> pieceIDs)
{
    m_PieceIDs = std::move(pieceIDs);
    m_Title->SetText(Localize("get_some_pieces", {int(m_PieceIDs.size())}));
    for (std::size_t i = 0; i < std::min(Shown, m_PieceIDs.size()); ++i) m_Piece.Create(m_Pieces.Get());
}

void ShowPuzzlePieces(const Value& pieceIDs)
{
    std::vector<int> ids;
    for (std::size_t i = 0; i < pieceIDs.Size(); ++i) ids.push_back(pieceIDs[i].Int());
    if (ids.empty()) return;
    if (auto* puzzles = SocialImpl::Instance().Get<PuzzleModel>()) puzzles->AddPieces(ids);
    if (auto* popup = PopupManager::Instance().Open<GetPiecePopup>({.popup = "popup_get_piece"})) popup->Init(std::move(ids));
}
