#include "bingo/engine/MachineControls.h"
#include "bingo/engine/BingoMachine.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayButton.h"
#include "gameshell/Presses.h"

namespace {

bool BetweenRounds()
{
    const IGame* game = OpenGame::Game();
    return game && game->Status().phase == Phase::Idle && !game->AutoMode();
}

}

void CardControl::Update() { SetDimmed(object(), !BetweenRounds()); }

void CloseCardButton::Register(ComponentTypes& types)
{
    types.Add<CloseCardButton>("CloseCardButton").Call("OnClick", &CloseCardButton::OnClick);
}

void CloseCardButton::OnClick()
{
    if (auto* machine = BingoMachine::GetInstance()) machine->onUICloseCard();
}
void ChangeNumberButton::Register(ComponentTypes& types)
{
    types.Add<ChangeNumberButton>("ChangeNumberButton").Call("OnClick", &ChangeNumberButton::OnClick);
}

void ChangeNumberButton::OnClick()
{
    if (BetweenRounds()) Events::Instance().Raise(events::UIChangeNumberEvent());
}

void PrizesButton::Register(ComponentTypes& types) { types.Add<PrizesButton>("PrizesButton").Call("OnClick", &PrizesButton::OnClick); }

void PrizesButton::OnClick()
{
    if (BetweenRounds()) Events::Instance().Raise(events::UIInfoButtonClickedEvent());
}

void BetPerCardDisplayer::Start() { Events::Instance().AddListener(*this, &BetPerCardDisplayer::onBet); }
void BetPerCardDisplayer::onBet(const events::GBBetChangeEvent& e)
{
    if (auto* text = object().Get<Text>()) text->SetText(Utils::FormatBalance(e.bet));
}

void BrevikController::Register(ComponentTypes& types)
{
    types.Add<BrevikController>("BrevikController").Field("scale", &BrevikController::m_Scale);
}

void BrevikController::OnEnable()
{
    object().SetScale(m_Scale / 2);
    ScaleTo(object(), m_Scale, 0.5f).SetEase(Ease::OutBack);
}
