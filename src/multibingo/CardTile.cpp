#include "multibingo/CardTile.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <cmath>

namespace {

constexpr float BLINK_TIME = 0.08f, TIP_TIME = 0.2f, DaubTime = 0.22f; // seconds
constexpr float HandSize = 0.66f, Beside = 0.32f;                      // parts of a cell: of the hand; from the middle to the finger
constexpr float HandLeans = 40;                                        // degrees
constexpr float HandSwing = 8, FallsFrom = 900, FallTime = 0.9f;
const Color White{1, 1, 1, 1};

}

void CardTile::Register(ComponentTypes& types)
{
    types.Add<CardTile>("CardTile")
        .Field("mark", &CardTile::m_Mask)
        .Field("background", &CardTile::m_Background)
        .Field("number", &CardTile::m_Number)
        .Field("tip", &CardTile::m_BingoTip)
        .Field("bonus", &CardTile::m_Bonus)
        .Field("ink", &CardTile::m_Ink)
        .Field("missing", &CardTile::m_Missing)
        .Field("passed", &CardTile::m_Passed)
        .Call("OnClick", &CardTile::OnClick);
}

void CardTile::Init(int number, const std::string& uuid, int index)
{
    Reset();
    m_Number->SetText(number ? std::to_string(number) : std::string());
    m_UUID = uuid;
    m_Index = index;
}

void CardTile::Reset()
{
    ClearEffect();
    ClearBingoTip();
    if (m_Background) m_Background->SetAlpha(0);
    ShowBonus({});
    if (auto daub = std::exchange(m_Daub, {})) m_Mask->SetSprite(daub);
    m_Mask->object().SetActive(false);
    m_Number->object().SetActive(true);
    IsSpined = IsSelected = false;
}

void CardTile::OnClick()
{
    if (IsSelected) return;
    BlinkAnimation();
    if (!IsSpined && !ServerMarks()) return;
    if (!ServerMarks()) Mark();
    Events::Instance().Raise(events::UIClickGrid(m_UUID, m_Index));
}

void CardTile::Mark()
{
    if (std::exchange(IsSelected, true)) return;
    IsSpined = true;
    m_Blink.Kill();
    Object& daub = m_Mask->object();
    daub.SetActive(true);
    daub.SetScale(1.7f);
    ScaleTo(daub, 1, DaubTime).SetEase(Ease::OutBack);
    ClearBingoTip();
    ShowBonus({});
    ClearEffect();
}

void CardTile::ShowBonus(const Sprite& bonus)
{
    if (!m_Bonus) return;
    m_Bonus->object().SetActive(bool(bonus));
    if (bonus) m_Bonus->SetSprite(bonus);
}

void CardTile::DropBonus()
{
    if (!m_Bonus) return;
    Object& bonus = m_Bonus->object();
    app().tweens.Kill(bonus, true);
    float place = bonus.Position().y;
    bonus.SetPosition({bonus.Position().x, place + FallsFrom});
    MoveYTo(bonus, place, FallTime).SetEase(Ease::OutBounce);
}

void CardTile::SetFree(const Sprite& mark)
{
    if (IsSpined) return;
    IsSpined = IsSelected = true;
    m_Mask->object().SetActive(true);
    ChangeDaub(mark);
    m_Number->object().SetActive(false);
}

void CardTile::BlinkAnimation()
{
    if (m_Blink.Running()) return;
    Color before = m_Number->GetColor();
    m_Blink = ColorTo(*m_Number, White, BLINK_TIME).SetLoops(6, Loop::BackAndForth).OnKill([tile = Ref<CardTile>(this), before] {
        if (tile) tile->m_Number->SetColor(tile->IsSelected ? tile->m_Ink : before);
    });
}

void CardTile::PassedTip()
{
    if (IsSelected || m_PassedSwing.Running()) return;
    if (m_Background) m_Background->SetColor(m_Passed);
    m_PassedSwing = ScaleTo(m_Number->object(), 1.2f, TIP_TIME).SetLoops(-1, Loop::BackAndForth);
}

void CardTile::DeltaBingoTip()
{
    if (IsSelected || !m_BingoTip || m_BingoTip->ActiveSelf()) return;
    m_Number->SetColor(m_Missing);
    m_BingoTip->SetActive(true);
}

void CardTile::ClearBingoTip()
{
    m_Number->SetColor(m_Ink);
    if (m_BingoTip) m_BingoTip->SetActive(false);
}

// The finger touches the number from outside, so that the hand lies where four cells meet and hides no number.
void CardTile::HandTip(Object& hand, bool isRightColumn)
{
    if (IsSelected) return;
    float side = isRightColumn ? -1.f : 1.f, scale = HandSize * object().Size().y / hand.Size().y;
    hand.SetActive(true);
    hand.SetScale({side * scale, scale});
    hand.SetRotation(-side * HandLeans);
    hand.SetWorldPosition(object().WorldPosition());
    hand.SetPosition(hand.Position() + Vec2{side * object().Size().x, object().Size().y} * Beside);
    m_HandTip = &hand;
    m_HandSwing = MoveXTo(hand, hand.Position().x + HandSwing * side, TIP_TIME).SetLoops(-1, Loop::BackAndForth);
}

void CardTile::ClearEffect()
{
    m_HandSwing.Kill();
    if (auto hand = std::exchange(m_HandTip, {})) hand->SetActive(false);
    if (!m_PassedSwing.Running()) return;
    m_PassedSwing.Kill();
    m_Number->object().SetScale(1);
    if (m_Background) m_Background->SetAlpha(0);
}
