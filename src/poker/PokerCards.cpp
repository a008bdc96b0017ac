#include "poker/PokerCards.h"
#include "core/MachineSounds.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

namespace {
constexpr float HalfTurn = 0.11f, TurnTime = 0.24f, BetweenCards = 0.07f; // seconds
}

// A card

void PokerCardCon::Register(ComponentTypes& types)
{
    types.Add<PokerCardCon>("PokerCardCon")
        .Field("turner", &PokerCardCon::m_Turner)
        .Field("face", &PokerCardCon::m_Card)
        .Field("back", &PokerCardCon::m_Back)
        .Field("winBox", &PokerCardCon::m_WinBox)
        .Field("held", &PokerCardCon::m_HoldSign)
        .Field("paid", &PokerCardCon::m_PaidSign)
        .Call("OnClick", &PokerCardCon::OnClick);
}

void PokerCardCon::Awake()
{
    ShowHold();
    ShowWin(false);
}

void PokerCardCon::Turn(std::function<void()> halfway)
{
    Finish();
    Sequence turn(*this);
    turn.Append(ScaleTo(*m_Turner, {0, 1.06f}, HalfTurn).SetEase(Ease::InQuad))
        .AppendCall(std::move(halfway))
        .Append(ScaleTo(*m_Turner, {1, 1}, HalfTurn).SetEase(Ease::OutQuad));
    m_Turn = turn;
}

void PokerCardCon::Finish() { m_Turn.Complete(); }

void PokerCardCon::Close()
{
    MachineSounds::Say(*this, "basegame_close_poker_eff");
    Turn([this] { m_Back->SetActive(true); });
}

// An unknown card leaves the picture as it was.
void PokerCardCon::Open(const PokerCardInfo& card)
{
    MachineSounds::Say(*this, "basegame_open_poker_eff");
    Turn([this, picture = card.Picture()] {
        if (!picture.empty()) m_Card->SetSprite(Sprite("cards/" + picture));
        m_Back->SetActive(false);
    });
}

void PokerCardCon::Hold(bool held)
{
    if (held != m_IsLocked) MachineSounds::Say(*this, held ? "basegame_card_lock_eff" : "basegame_card_lock_off_eff");
    m_IsLocked = held;
    ShowHold();
}

void PokerCardCon::GrayLock(bool gray)
{
    m_Gray = gray;
    ShowHold();
}

// Held cards stand a little higher, so that they can be told apart without colours.
void PokerCardCon::ShowHold()
{
    m_HoldSign->SetActive(m_IsLocked && !m_Gray);
    m_PaidSign->SetActive(m_IsLocked && m_Gray);
    MoveLocalTo(*m_Turner, {0, GetIsLock() ? 26.f : 0.f}, 0.15f);
}

void PokerCardCon::ShowWin(bool wins) { m_WinBox->SetActive(wins); }
void PokerCardCon::OnClick()
{
    if (m_Changeable) Hold(!m_IsLocked);
}

// The row

void PokerCards::Register(ComponentTypes& types) { types.Add<PokerCards>("PokerCards").Field("cards", &PokerCards::m_PokerList); }

Wait PokerCards::Pause(float seconds)
{
    return Until([this, end = app().clock.Game() + seconds] { return m_Hurries || app().clock.Game() >= end; });
}

Routine PokerCards::Show(std::vector<PokerCardInfo> hand)
{
    m_Hurries = false;
    Mark({});
    std::vector<int> turning;
    for (int i = 0; i < int(m_PokerList.size()); ++i)
        if (!m_PokerList[std::size_t(i)]->Locked()) turning.push_back(i);
    if (std::exchange(m_FaceUp, true)) {
        for (int place : turning) {
            m_PokerList[std::size_t(place)]->Close();
            co_await Pause(BetweenCards);
        }
        if (!turning.empty()) co_await Pause(TurnTime);
    }
    for (int place : turning) {
        if (place < int(hand.size())) m_PokerList[std::size_t(place)]->Open(hand[std::size_t(place)]);
        co_await Pause(BetweenCards * 1.6f);
    }
    if (!turning.empty()) co_await Pause(TurnTime);
    for (auto& card : m_PokerList) card->Finish();
}

void PokerCards::Hurry()
{
    m_Hurries = true;
    for (auto& card : m_PokerList) card->Finish();
}

void PokerCards::Clear()
{
    ReleaseAll();
    Mark({});
    if (std::exchange(m_FaceUp, false))
        for (auto& card : m_PokerList) card->Close();
}

void PokerCards::Mark(const std::vector<int>& winners)
{
    for (int i = 0; i < int(m_PokerList.size()); ++i) m_PokerList[std::size_t(i)]->ShowWin(std::ranges::count(winners, i));
}

void PokerCards::Suggest(const std::vector<int>& places)
{
    if (places.empty()) return;
    for (int place : m_Suggested)
        if (!std::ranges::count(places, place)) m_PokerList[std::size_t(place)]->Hold(false);
    m_Suggested.clear();
    for (int place : places) {
        if (place >= int(m_PokerList.size())) continue;
        m_PokerList[std::size_t(place)]->Hold(true);
        m_Suggested.push_back(place);
    }
}

void PokerCards::LockAll(poker::Machine::Holds holds)
{
    using enum poker::Machine::Holds;
    if (holds == Over) return ReleaseAll();
    for (auto& card : m_PokerList) {
        card->SetChangeable(true);
        card->GrayLock(holds == Paid);
    }
}

void PokerCards::ReleaseAll()
{
    m_Suggested.clear();
    for (auto& card : m_PokerList) {
        card->Hold(false);
        card->GrayLock(false);
        card->SetChangeable(false);
    }
}

std::vector<int> PokerCards::Held() const
{
    std::vector<int> held;
    for (int i = 0; i < int(m_PokerList.size()); ++i)
        if (m_PokerList[std::size_t(i)]->GetIsLock()) held.push_back(i);
    return held;
}

std::vector<int> PokerCards::TakeHeld()
{
    for (auto& card : m_PokerList) {
        if (!card->GetIsLock()) card->Hold(false);
        card->GrayLock(false);
        card->SetChangeable(false);
    }
    return Held();
}
