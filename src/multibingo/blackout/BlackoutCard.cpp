#include "multibingo/blackout/BlackoutCard.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/blackout/BlackoutEvents.h"

namespace {
constexpr float PressAgain = 1, Grows = 0.12f, Vanishes = 0.15f; // seconds
}

void BlackoutCardTile::SetFree(const Sprite& mark)
{
    if (m_Number->GetText().empty()) CardTile::SetFree(mark);
    else Mark();
}

void BlackoutCardTile::SetPatternMark(const Sprite& mark)
{
    ChangeDaub(mark);
    m_Number->object().SetActive(false);
    PunchScale(m_Mask->object(), {0.3f, 0.3f}, 0.5f, 2);
}

void BlackoutCardTile::MarkWith(const Sprite& mark)
{
    ChangeDaub(mark);
    Mark();
    m_Number->object().SetActive(false);
}

void BlackoutBall::Register(ComponentTypes& types)
{
    types.Add<BlackoutBall, BingoBall>("BlackoutBall").Field("timer", &BlackoutBall::m_Timer).Call("Choose", &BlackoutBall::Choose);
}

void BlackoutBall::StartTimer(float seconds)
{
    m_Timer->object().SetActive(true);
    m_Timer->SetFill(1);
    m_CircleTimer.Kill();
    m_CircleTimer = FillTo(*m_Timer, 0, seconds).OnComplete([timer = m_Timer] {
        if (timer) timer->object().SetActive(false);
    });
}

void BlackoutBall::HoldTimer(bool hold)
{
    if (hold) m_CircleTimer.Pause();
    else m_CircleTimer.Play();
}

void BlackoutBall::Choose() { Events::Instance().Raise(events::UISelectBall(Number())); }

void BallMarkUI::Register(ComponentTypes& types)
{
    types.Add<BallMarkUI>("BallMarkUI")
        .Field("number", &BallMarkUI::m_Text)
        .Field("mark", &BallMarkUI::m_Mark)
        .Field("marked", &BallMarkUI::m_Marked);
}

void BallMarkUI::Init(int number)
{
    m_Plain = m_Text->GetColor();
    m_Text->SetText(std::to_string(number));
    Mark(false);
}

void BallMarkUI::Mark(bool marked)
{
    m_Mark->SetActive(marked);
    m_Text->SetColor(marked ? m_Marked : m_Plain);
}

void PowerupButton::Register(ComponentTypes& types)
{
    types.Add<PowerupButton>("PowerupButton")
        .Field("icon", &PowerupButton::m_Icon)
        .Field("button", &PowerupButton::m_Button)
        .Call("OnClick", &PowerupButton::OnClick);
}

void PowerupButton::Init(multibingo::PowerupType type, const Sprite& icon, std::string id, std::function<void(PowerupButton&)> onUse)
{
    m_Type = type;
    m_ID = std::move(id);
    m_Icon->SetSprite(icon);
    m_OnUse = std::move(onUse);
    object().SetScale(0.2f);
    ScaleTo(object(), 1, 0.3f).SetEase(Ease::OutBack);
}

void PowerupButton::OnClick()
{
    m_Button->SetInteractable(false);
    Invoke("Again", PressAgain, [this] { m_Button->SetInteractable(true); });
    if (m_OnUse) m_OnUse(*this);
}

void PowerupButton::OnUsed()
{
    CancelInvoke("Again");
    if (m_Button) m_Button->SetInteractable(false);
    ScaleTo(object(), 1.2f, Grows).OnComplete([self = Ref<PowerupButton>(this)] {
        if (self) ScaleTo(self->object(), 0.5f, Vanishes);
    });
    object().Destroy(Grows + Vanishes);
}
