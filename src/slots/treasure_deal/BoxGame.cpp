#include "slots/treasure_deal/BoxGame.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/OpenGame.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr float HandAfter = 3, LastLook = 2.2f; // seconds
constexpr float Apart = 260;                    // units from the middle to each of the last two boxes

// "x5", or "x2.5" for a value with a fraction.
std::string Times(double value)
{
    std::string text = std::to_string(int(value));
    if (double rest = value - std::floor(value); rest > 0.049) text += "." + std::to_string(int(std::lround(rest * 10)));
    return "x" + text;
}

// The box also lets touches through.
void FadeAway(Object& box)
{
    auto& group = box.GetOrAdd<CanvasGroup>();
    group.m_BlocksTouches = false;
    FadeTo(group, 0, 0.4f);
}

Text* TextOf(const Ref<Object>& object, const char* child)
{
    Object* found = object ? object->FindBelow(child) : nullptr;
    return found ? found->GetBelow<Text>(Inactive::Include) : nullptr;
}

}

void BoxGame::Register(ComponentTypes& types)
{
    types.Add<BoxGame, BonusGame>("BoxGame")
        .Field("boxes", &BoxGame::m_Boxes)
        .Field("labels", &BoxGame::m_Labels)
        .Field("offer", &BoxGame::m_Offer)
        .Field("mean", &BoxGame::m_Mean)
        .Field("hand", &BoxGame::m_Hand)
        .Field("openSound", &BoxGame::m_OpenSound)
        .Field("offerSound", &BoxGame::m_OfferSound)
        .Call("Open", &BoxGame::Open)
        .Call("Accept", &BoxGame::Accept)
        .Call("Decline", &BoxGame::Decline);
}

void BoxGame::OnOpen()
{
    m_Asked = -1;
    m_Ready = false;
    m_Offered = 0;
    m_IsOpen.assign(m_Boxes.size(), false);
    m_Gone.assign(m_Board.size(), false);
    if (m_Places.empty())
        for (auto& box : m_Boxes) m_Places.push_back(box->Position());
    for (std::size_t i = 0; i < m_Boxes.size(); ++i) {
        Object& box = *m_Boxes[i];
        app().tweens.Kill(box);
        box.SetPosition(m_Places[i]);
        box.SetScale(1);
        m_IsOpen[i] = i >= m_Board.size(); // there is one for each value
        box.SetActive(!m_IsOpen[i]);
        auto& group = box.GetOrAdd<CanvasGroup>();
        group.SetAlpha(1);
        group.m_BlocksTouches = true;
        ShowParts(box, {"Open", "Value"}, false);
        ShowParts(box, {"Shut"}, true);
    }
    for (auto& label : m_Labels) label->SetActive(false);
    for (std::size_t i = 0; i < m_Board.size(); ++i) {
        Object* label = LabelOf(i);
        if (!label) continue;
        label->SetActive(true);
        label->GetOrAdd<CanvasGroup>().SetAlpha(1);
        ShowValue(*label, Times(m_Board[i]));
    }
    if (m_Offer) m_Offer->SetActive(false);
    if (m_Hand) m_Hand->SetActive(false);
    ShowMean();
}

void BoxGame::OnBegin()
{
    m_Ready = true;
    if (m_Hand && !m_Boxes.empty())
        Invoke("Hand", HandAfter, [this] {
            m_Hand->SetActive(true);
            m_Hand->SetWorldPosition(m_Boxes.front()->WorldPosition());
        });
}

Object* BoxGame::LabelOf(std::size_t value) const
{
    if (m_Labels.empty()) return nullptr;
    if (value + 1 == m_Board.size()) return m_Labels.back().Get(); // the jackpot's
    return value + 1 < m_Labels.size() ? m_Labels[value].Get() : nullptr;
}

std::string BoxGame::Mean() const
{
    double sum = 0;
    int count = 0;
    for (std::size_t i = 0; i < m_Board.size() && i < m_Gone.size(); ++i)
        if (!m_Gone[i]) {
            sum += m_Board[i];
            ++count;
        }
    return Times(std::floor(sum / std::max(count, 1)));
}

void BoxGame::ShowMean()
{
    if (m_Mean) m_Mean->SetText(Localize("slots_boxes_mean", {Mean()}));
}

void BoxGame::Open(int box)
{
    if (!m_Ready || m_Asked >= 0 || box < 0 || box >= int(m_Boxes.size()) || m_IsOpen[std::size_t(box)] || !onAsk) return;
    CancelInvoke("Hand");
    if (m_Hand) m_Hand->SetActive(false);
    m_Asked = box;
    onAsk();
}

// The label of the value goes dark, except for the last one: the player wins that.
void BoxGame::Opened(double value, double offer, bool jackpot)
{
    if (m_Asked < 0) return;
    auto place = std::size_t(std::exchange(m_Asked, -1));
    Object& box = *m_Boxes[place];
    m_IsOpen[place] = true;
    Play(m_OpenSound);
    ShowParts(box, {"Shut"}, false);
    ShowParts(box, {"Open"}, true);
    ShowValue(box, jackpot ? std::string(Localize("jackpot")) : Times(value));
    PunchScale(box, {0.3f, 0.3f}, 0.7f, 4);

    auto left = std::ranges::count(m_IsOpen, false);
    for (std::size_t i = 0; left > 1 && i < m_Board.size() && i < m_Gone.size(); ++i) {
        if (m_Gone[i] || std::abs(m_Board[i] - value) > 1e-6) continue;
        m_Gone[i] = true;
        if (Object* label = LabelOf(i)) label->GetOrAdd<CanvasGroup>().SetAlpha(0.25f);
        break;
    }
    ShowMean();
    m_Offered = offer;
    m_Opened.win = offer; // without the jackpot, which is celebrated by itself
    if (left <= 1) {      // the player wins what is in this box
        m_Ready = false;
        ShowLast(box);
        ShowWon(offer);
        return Invoke("Last", LastLook, [this] { Finish(); });
    }
    if (offer >= 1) return ShowOffer();
    if (left == 2) LastTwo();
}

void BoxGame::ShowOffer()
{
    m_Ready = false;
    if (m_Offer) m_Offer->SetActive(true);
    if (auto* text = TextOf(m_Offer, "Coins")) text->SetText(Utils::FormatBalance(m_Offered));
    if (const IGame* game = OpenGame::Game())
        if (auto* text = TextOf(m_Offer, "Terms"))
            text->SetText(Localize("slots_boxes_terms", {Utils::FormatBalance(game->CurrentBet()), Mean()}));
    Play(m_OfferSound);
}

void BoxGame::Accept()
{
    if (m_Ready || m_Offered < 1 || !m_Offer || !m_Offer->Active()) return;
    m_Offer->SetActive(false);
    ShowWon(m_Offered);
    Finish();
}

void BoxGame::Decline()
{
    if (!m_Offer || !m_Offer->Active()) return;
    m_Offer->SetActive(false);
    m_Ready = true;
    m_Opened.win = 0;
    if (std::ranges::count(m_IsOpen, false) == 2) LastTwo();
}

// This box comes to the middle, and all others fade.
void BoxGame::ShowLast(Object& box)
{
    for (auto& other : m_Boxes)
        if (other.Get() != &box) FadeAway(*other);
    MoveTo(box, {0, 60}, 0.8f).SetDelay(0.5f);
    ScaleTo(box, 2, 0.8f).SetDelay(0.7f).SetEase(Ease::OutBack);
}

// The last two shut boxes come to the middle, side by side.
void BoxGame::LastTwo()
{
    float side = -1;
    for (std::size_t i = 0; i < m_Boxes.size(); ++i) {
        if (m_IsOpen[i]) {
            FadeAway(*m_Boxes[i]);
            continue;
        }
        MoveTo(*m_Boxes[i], {side * Apart, 60}, 1);
        ScaleTo(*m_Boxes[i], 1.5f, 1);
        side = 1;
    }
}
