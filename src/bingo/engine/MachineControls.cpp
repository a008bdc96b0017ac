#include "bingo/engine/MachineControls.h"
#include "bingo/engine/BingoMachine.h"
#include "core/Utils.h"
#include "engine/Graphic.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"

namespace {

bool BetweenRounds()
{
    const IGame* game = OpenGame::Game();
    return game && game->Status().phase == Phase::Idle && !game->AutoMode();
}

}

void CardControl::Update() { SetDimmed(object(), !BetweenRounds()); }

void CloseCardButton::OnClick() { if (auto* machine = BingoMachine::GetInstance()) machine->onUICloseCard(); }
void ChangeNumberButton::OnClick() { if (BetweenRounds()) Events::Instance().Raise(events::UIChangeNumberEvent(Table())); }

void BetPerCardDisplayer::Start() { Events::Instance().AddListener(*this, &BetPerCardDisplayer::onBet); }
void BetPerCardDisplayer::onBet(const events::GBBetChangeEvent& e) { if (auto* text = object().Get<Text>()) text->SetText(Utils::FormatBalance(e["bet"].Int())); }

void BrevikController::OnEnable()
{
    object().SetScale(m_Scale / 2);
    ScaleTo(object(), m_Scale, 0.5f).SetEase(Ease::OutBack);
}
