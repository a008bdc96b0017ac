#include "poker/DoubleUp.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include <array>

namespace {

constexpr float Grows = 0.5f, Suspense = 1.5f, Flickers = 0.09f, CardMoves = 0.6f, StaysOpen = 1.2f; // seconds
constexpr const char* Close = "Close";
constexpr std::array Suits{EPokerSuitType::Club, EPokerSuitType::Diamond, EPokerSuitType::Heart, EPokerSuitType::Spade};

Sprite AceOf(EPokerSuitType suit) { return Sprite("cards/" + PokerCardInfo{EPokerPointType::Ace, suit}.Picture()); }

}

void DoubleUp::Register(ComponentTypes& types)
{
    types.Add<DoubleUp>("DoubleUp")
        .Field("content", &DoubleUp::m_Content)
        .Field("card", &DoubleUp::m_BigPoker)
        .Field("face", &DoubleUp::m_Face)
        .Field("back", &DoubleUp::m_Back)
        .Field("history", &DoubleUp::m_PokerList)
        .Field("stake", &DoubleUp::m_AssetsText)
        .Field("next", &DoubleUp::m_VictoryText)
        .Field("words", &DoubleUp::m_Result)
        .Field("red", &DoubleUp::m_RedBtn)
        .Field("black", &DoubleUp::m_BlackBtn)
        .Field("half", &DoubleUp::m_HalfTakeBtn)
        .Field("take", &DoubleUp::m_TakeBtn)
        .Field("joker", &DoubleUp::m_Joker)
        .Call("PickRed", &DoubleUp::PickRed)
        .Call("PickBlack", &DoubleUp::PickBlack)
        .Call("HalfTake", &DoubleUp::HalfTake)
        .Call("Take", &DoubleUp::Take);
}

void DoubleUp::ShowUI(double stake)
{
    CancelInvoke(Close);
    object().SetActive(true);
    m_Content->SetScale(0);
    ScaleTo(*m_Content, 1, Grows).SetEase(Ease::OutBack);
    m_Open = true;
    if (!std::exchange(m_HasHistory, true))
        for (auto& card : m_PokerList) card->SetSprite(AceOf(app().random.Pick(Suits)));
    MachineSounds::Say(*this, "bonusgame_in_eff");
    UpdatePrize(stake);
    m_MayHalve = stake >= 2;
    m_Back->SetActive(true);
    m_BigPoker->SetScale(1);
    m_BigPoker->SetRotation(0);
    m_BigPoker->SetLocalPosition({});
    Ready();
}

// It stays open if the player has begun a new gamble meanwhile.
void DoubleUp::HideUI()
{
    if (!m_Open) return;
    m_Open = false;
    SetButtonInteractable(false);
    object().GetOrAdd<VOSource>().StopLoopDelayVO(); // of a draw that was interrupted
    Invoke(Close, StaysOpen, [this] {
        if (onClosed) onClosed();
        ScaleTo(*m_Content, 0, Grows).SetEase(Ease::InBack).OnComplete([this] {
            if (!m_Open) object().SetActive(false);
        });
    });
}

void DoubleUp::UpdatePrize(double stake)
{
    m_Stake = stake;
    m_AssetsText->SetText(Utils::FormatBalance(stake));
    m_VictoryText->SetText(Utils::FormatBalance(2 * stake));
}

void DoubleUp::SetButtonInteractable(bool on)
{
    for (auto& button : {m_RedBtn, m_BlackBtn}) button->SetInteractable(on && m_Stake > 0);
    m_HalfTakeBtn->SetInteractable(on && m_MayHalve);
    m_TakeBtn->SetInteractable(on);
}

void DoubleUp::Ready()
{
    // the player has lost, but the server has refused the round's end: ask again
    m_Result->SetKey(m_Stake > 0 ? "poker_red_or_black" : "poker_lost");
    SetButtonInteractable(m_Open);
}

// What the player presses

void DoubleUp::Pick(EPokerColorType color)
{
    SetButtonInteractable(false);
    m_SelectSuit = color;
    if (onPick) onPick();
}

void DoubleUp::HalfTake()
{
    SetButtonInteractable(false);
    if (onHalf) onHalf();
}

void DoubleUp::Take()
{
    SetButtonInteractable(false);
    if (onTake) onTake();
}

// What the server says

void DoubleUp::OnHalfPrize(double stake)
{
    m_MayHalve = m_MayHalve && stake == m_Stake; // the stake is the same: the server has refused to halve it
    UpdatePrize(stake);
    Ready();
}

EPokerSuitType DoubleUp::Draw(bool won) const
{
    const bool red = (m_SelectSuit == EPokerColorType::Red) == won, first = app().random.Chance(0.5);
    if (red) return first ? EPokerSuitType::Heart : EPokerSuitType::Diamond;
    return first ? EPokerSuitType::Spade : EPokerSuitType::Club;
}

Routine DoubleUp::OnSelectColor(bool won, double stake)
{
    m_MayHalve = false;
    const EPokerSuitType drawn = Draw(won);
    MachineSounds::Say(*this, "bonusgame_card_draw_loop_eff");
    m_Back->SetActive(false);
    for (float passed = 0; passed < Suspense; passed += Flickers * (1 + passed)) { // it gets slower and slower
        m_Face->SetSprite(AceOf(app().random.Pick(Suits)));
        co_await Seconds(Flickers * (1 + passed));
    }
    auto& voice = object().GetOrAdd<VOSource>();
    voice.StopLoopDelayVO();
    voice.Stop();
    m_Face->SetSprite(AceOf(drawn));
    PunchScale(*m_BigPoker, {0.14f, 0.14f}, 0.5f, 6);
    UpdatePrize(stake);
    m_Result->SetKey(won ? "poker_doubled" : "poker_lost");
    MachineSounds::Say(*this, won ? "bonusgame_win_eff" : "bonusgame_lose_eff");
    if (won && m_Joker) m_Joker->Cheer(false);
    co_await Seconds(won ? 0.9f : StaysOpen);

    MachineSounds::Say(*this, won ? "bonusgame_win_swap_eff" : "bonusgame_lose_swap_eff");
    const float seconds = CardMoves;
    RotateTo(*m_BigPoker, -360, seconds);
    if (won && !m_PokerList.empty()) {
        Object& first = m_PokerList.front()->object();
        MoveWorldTo(*m_BigPoker, first.WorldPosition(), seconds);
        co_await Finished(ScaleTo(*m_BigPoker, first.Size().y / m_BigPoker->Size().y, seconds));
        for (std::size_t i = m_PokerList.size(); i-- > 1;) m_PokerList[i]->SetSprite(m_PokerList[i - 1]->GetSprite());
        m_PokerList.front()->SetSprite(AceOf(drawn));
    } else {
        co_await Finished(ScaleTo(*m_BigPoker, 0.2f, seconds));
    }
    m_BigPoker->SetRotation(0);
    m_BigPoker->SetLocalPosition({});
    m_Back->SetActive(true);
    m_BigPoker->SetScale(won ? 1.f : 0.f);
    if (won) Ready();
}
