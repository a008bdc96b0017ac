#include "bingo/engine/MachineControls.h"
#include "bingo/engine/BingoMachine.h"
#include "core/Utils.h"
#include "engine/Graphic.h"

void CloseCardButton::OnClick() { if (auto* machine = BingoMachine::GetInstance()) machine->onUICloseCard(); }

void ChangeNumberButton::Start()
{
    Events::Instance().AddListener(*this, &ChangeNumberButton::onNumbers);
    Events::Instance().AddListener(*this, &ChangeNumberButton::onError);
}

void ChangeNumberButton::OnClick()
{
    auto* machine = BingoMachine::GetInstance();
    if (!machine || machine->GetIsRoundStart() || machine->AutoMode() || !std::exchange(canSend, false)) return;
    Events::Instance().Raise(events::UIChangeNumberEvent(Table()));
}

void BetPerCardDisplayer::Start() { Events::Instance().AddListener(*this, &BetPerCardDisplayer::onBet); }
void BetPerCardDisplayer::onBet(const events::GBBetChangeEvent& e) { if (auto* text = object().Get<Text>()) text->SetText(Utils::FormatBalance(e["bet"].Int())); }

void BrevikController::OnEnable()
{
    object().SetScale(m_Scale / 2);
    ScaleTo(object(), m_Scale, 0.5f).SetEase(Ease::OutBack);
}

void Mascot::Start()
{
    Events::Instance().AddListener(*this, &Mascot::onWin);
    Events::Instance().AddListener(*this, &Mascot::onSpin);
    Show(0);
}

void Mascot::Show(int face)
{
    CancelInvoke();
    m_Face = face;
    for (int i = 0; Object* each : object().Children()) each->SetActive(i++ == face);
    if (face > 0) Invoke("Calm", m_Seconds, [this] { Show(0); });
}

void Mascot::onWin(const events::GPCardWinEvent& e)
{
    int face = e["paytable_prize"].Int() >= m_BigPrize ? 2 : 1;
    if (face >= m_Face) Show(face);
}
