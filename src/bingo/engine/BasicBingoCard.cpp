/*
 * Builds a bingo card from cells and shows on it what the round knows: marks, wins, and hints for
 * cells that one more ball could fill. The round, reached through CardManager, holds the marks and
 * prizes, while the card remembers what it has already shown. Awake must make the cells before
 * numbers can be set. Then markNumber marks cells, markPattern shows wins and markMissing renews
 * the hints; ResetCard goes back to the round's own marks. A mirror redraws another card through
 * ShowCard and leaves hint sounds, win voices and win events to that card.
 */
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/CellEffects.h"
#include "core/EffectManager.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "core/events/Play.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/PlayEvents.h"
#include <algorithm>
#include <bit>
#include <cmath>

namespace {

constexpr float PulseSeconds = 1.3f; // seconds of a cell's two beats

// Calls use with the index of each set bit, lowest first. Each step clears the lowest bit: binary
// 10100 gives 2, then 4. The mask is a copy, so use may change the caller's.
template<class F> void EachCell(bingo::Cells cells, F use)
{
    for (; cells; cells &= cells - 1) use(std::countr_zero(cells));
}

}

void BasicBingoCard::Register(ComponentTypes& types)
{
    types.Add<BasicBingoCard>("BasicBingoCard")
        .Field("canClick", &BasicBingoCard::canClick)
        .Field("mirror", &BasicBingoCard::m_Mirror)
        .Field("shortMillions", &BasicBingoCard::m_ShortMillions)
        .Field("cellStep", &BasicBingoCard::m_CellStep)
        .Field("cellSize", &BasicBingoCard::m_CellSize)
        .Field("cell", &BasicBingoCard::m_SingleNumber)
        .Field("freeCell", &BasicBingoCard::m_FreeNumber)
        .Field("numbers", &BasicBingoCard::m_NumberLayer)
        .Field("front", &BasicBingoCard::m_EffectFrontLayer)
        .Field("back", &BasicBingoCard::m_EffectBackLayer)
        .Field("arrows", &BasicBingoCard::m_EffectArrowLayer)
        .Field("id", &BasicBingoCard::m_CardIDLabel)
        .Field("amount", &BasicBingoCard::m_CardBetLabel)
        .Field("betCaption", &BasicBingoCard::m_CardBetTextLabel)
        .Field("winCaption", &BasicBingoCard::m_CardWinTextLabel)
        .Field("background", &BasicBingoCard::m_Background)
        .Field("title", &BasicBingoCard::m_CardTitleBackground)
        .Field("closed", &BasicBingoCard::m_ClosedCover)
        .Field("ownWin", &BasicBingoCard::m_OwnWin)
        .Call("OnClick", &BasicBingoCard::OnClick)
        .Call("Enlarge", &BasicBingoCard::Enlarge);
}

void BasicBingoCard::Awake()
{
    m_Manager = object().GetAbove<CardManager>();
    if (!m_Manager && m_Mirror) m_Manager = BingoBoard::Of(*this).Cards();
    if (!m_Manager) return;
    Events::Instance().AddListener(*this, &BasicBingoCard::onUIChangeCardTitleColor);
    for (int i = 0; i < m_Manager->Rules().CellCount(); ++i) {
        // Bit i of the rules' mask stands for cell i, so binary 1000 makes cell 3 free. Without a
        // free template, such a cell gets the normal one.
        bool free = m_FreeNumber && m_Manager->Rules().free.cells >> i & 1;
        Object* made =
            (free ? m_FreeNumber : m_SingleNumber).Create(m_NumberLayer ? m_NumberLayer.Get() : &object(), "Cell " + std::to_string(i));
        auto* cell = made ? made->Get<BingoCardNumber>() : nullptr;
        // Stops at the first failure instead of skipping it, since later code takes a cell's index
        // as its position in bingoNumbers.
        if (!cell) return;
        cell->SetIndex(i);
        if (auto size = m_CellSize ? m_CellSize : m_Manager->m_CellSize) made->SetSize(*size);
        made->SetPosition(made->Position() + PlaceOf(i));
        bingoNumbers.push_back(cell);
    }
}

void BasicBingoCard::Start()
{
    SetCardID(m_CardID);
    ShowState();
    ShowTitle();
    if (m_Mirror && m_Manager) m_Manager->Mirrored(*this);
}

Vec2 BasicBingoCard::PlaceOf(int cell) const { return m_Manager->Rules().PlaceOf(cell) * m_CellStep.value_or(m_Manager->m_CellStep); }

// Numbers and state

void BasicBingoCard::SetNumbers(std::span<const int> numbers)
{
    for (std::size_t i = 0; i < bingoNumbers.size() && i < numbers.size(); ++i) bingoNumbers[i]->setNumber(numbers[i]);
}

void BasicBingoCard::ShowCard(int card)
{
    // The cast turns a negative card into a huge number, so one comparison refuses both ends of
    // the range.
    if (!m_Manager || std::size_t(card) >= m_Manager->CardList().size()) return;
    const BasicBingoCard& shown = *m_Manager->CardList()[std::size_t(card)];
    // The id comes first, because Marks and the round's queries further down look the card up by
    // it.
    SetCardID(card);
    isOpen = shown.isOpen;
    m_Over = shown.m_Over;
    for (std::size_t i = 0; i < bingoNumbers.size(); ++i) bingoNumbers[i]->setNumber(shown.bingoNumbers[i]->getNumber());
    ShowState();
    ResetCard();
    // Copied only now, because ResetCard clears the flag, and before markPattern, whose ShowTitle
    // reads it.
    m_ShowsBet = shown.m_ShowsBet;
    markPattern();
    markMissing();
}

BingoCardNumber* BasicBingoCard::GetGridNumber(int number) const
{
    auto found = std::ranges::find_if(bingoNumbers, [&](auto& cell) { return cell->getNumber() == number; });
    return found == bingoNumbers.end() ? nullptr : found->Get();
}

bingo::Cells BasicBingoCard::Marks() const { return m_Manager ? m_Manager->Round().Marks(m_CardID) : 0; }

// Takes down what the card showed and forgets it, but leaves isOpen alone. The cells are cleared
// before the round's marks go back on, and the title comes last because it reads the win and the
// flags reset here.
void BasicBingoCard::ResetCard()
{
    Voice().Stop();
    for (auto& cell : bingoNumbers) cell->Clear();
    for (auto& effect : m_WinEffects)
        if (effect) effect->Destroy();
    for (auto& arrow : m_Arrows)
        if (arrow) arrow->Destroy();
    for (auto& [pattern, effect] : m_NearEffects)
        if (effect) effect->Destroy();
    m_WinEffects.clear();
    m_NearEffects.clear();
    m_Arrows = {};
    m_WonCells = 0;
    m_Shown.clear();
    m_Announced.clear();
    m_LatestWin = m_Possible = m_AllPossible = 0;
    m_Over = m_ShowsBet = false;
    m_Pulsing = 0;
    EachCell(Marks(), [&](int cell) { MarkCell(cell, false); }); // cells that need no ball
    ShowTitle();
}

void BasicBingoCard::SetCardID(int id)
{
    m_CardID = id;
    if (m_CardIDLabel) m_CardIDLabel->SetText(std::to_string(id + 1));
}

int BasicBingoCard::Bet() const { return m_Manager ? m_Manager->Board().Bet() : 1; }

void BasicBingoCard::RoundOver()
{
    m_Over = true;
    ShowTitle();
}

void BasicBingoCard::ShowBet()
{
    m_ShowsBet = !m_OwnWin;
    ShowTitle();
}

void BasicBingoCard::ShowTitle()
{
    const WinStyle* style = m_Manager ? &m_Manager->m_WinStyle : nullptr;
    // A win shows if there is an amount, or with zeroShown as soon as a cell is marked. shownAtEnd
    // holds it back until RoundOver, and ShowBet overrides both.
    bool won = style && !m_ShowsBet && (m_LatestWin > 0 || (style->zeroShown && Marks())) && (!style->shownAtEnd || m_Over);
    if (m_OwnWin) {
        m_OwnWin->SetActive(won && isOpen);
        if (auto* amount = m_OwnWin->GetBelow<Text>(Inactive::Include)) amount->SetText(Utils::FormatBalance(m_LatestWin));
    }
    if (m_CardBetLabel) {
        const double amount = won && !m_OwnWin ? m_LatestWin : Bet();
        m_CardBetLabel->SetText(m_ShortMillions && amount >= 1e6 ? Utils::FormatLongNumber(amount) : Utils::FormatBalance(amount));
        m_CardBetLabel->object().SetActive(isOpen);
    }
    if (m_CardBetTextLabel) m_CardBetTextLabel->object().SetActive(isOpen && (!won || m_OwnWin));
    if (m_CardWinTextLabel) m_CardWinTextLabel->object().SetActive(won && !m_OwnWin);
    updateWinOnCard(won ? m_LatestWin : 0);
}

void BasicBingoCard::setState(bool i_State)
{
    // Without this return, setting the same state again would take down the win effects and raise
    // the event for no change.
    if (isOpen == i_State) return;
    isOpen = i_State;
    ShowState();
    ResetCard();
    Events::Instance().Raise(events::GPCardChangeStateEvent());
}

void BasicBingoCard::ShowState()
{
    if (m_NumberLayer) m_NumberLayer->SetActive(isOpen);
    if (m_ClosedCover) m_ClosedCover->SetActive(!isOpen);
}

void BasicBingoCard::Enlarge()
{
    if (m_Manager) m_Manager->Enlarge(m_CardID);
}

void BasicBingoCard::OnClick()
{
    // A closed card passes the number of cards up to and including itself, an open one the number
    // before it: id 2 passes 3 or 2.
    if (canClick && m_Manager && m_Manager->MayOpenAndClose()) m_Manager->setOpenCard(isOpen ? m_CardID : m_CardID + 1);
}

void BasicBingoCard::Dim(bool isDim)
{
    if (m_Background) m_Background->SetAlpha(isDim ? 0.5f : 1.f);
}

void BasicBingoCard::onUIChangeCardTitleColor(const events::UIChangeCardTitleColor& e)
{
    if (m_CardTitleBackground) m_CardTitleBackground->SetColor(e.color);
}

// Effects

Object* BasicBingoCard::applyEffect(const NumberEffect& effect, BingoCardNumber* cell)
{
    Object* layer = effect.isBehind ? m_EffectBackLayer.Get() : m_EffectFrontLayer.Get();
    if (cell && effect.isBehind && cell->m_EffectLayer) layer = cell->m_EffectLayer.Get();
    Object* placed = effect.effectTemplate ? effect.effectTemplate.Create(layer ? layer : &object()) : nullptr;
    if (!cell) return placed;
    cell->SetEffect(placed);
    if (placed && layer != cell->m_EffectLayer.Get()) placed->SetWorldPosition(cell->object().WorldPosition());
    cell->Paint(effect);
    return placed;
}

// Drawn numbers look like drawn numbers again.
void BasicBingoCard::revertLastEffects()
{
    for (auto& effect : m_WinEffects)
        if (effect) effect->Destroy();
    m_WinEffects.clear();
    // The mask is emptied as it is read, so a second call finds nothing to revert. Only cells that
    // got a win effect are in it; cells that were just painted are not.
    EachCell(std::exchange(m_WonCells, 0), [&](int i) {
        bingoNumbers[std::size_t(i)]->revertColor();
        applyEffect(m_Manager->markEffect, bingoNumbers[std::size_t(i)].Get());
    });
}

int BasicBingoCard::Third(int cell) const
{
    int cells = int(bingoNumbers.size());
    // 15 cells split into 0 to 4, 5 to 9 and 10 to 14. With 25 cells the limits round down to 8
    // and 16, so the last third has 9.
    return cell < cells / 3 ? 0 : cell >= cells * 2 / 3 ? 2 : 1;
}

// Keeps at most one arrow for each third of the card. Switching off for one cell therefore removes
// the arrow even if another cell of that third asked for it.
void BasicBingoCard::spawnArrowEffect(int cell, bool active)
{
    Ref<Object>& arrow = m_Arrows[std::size_t(Third(cell))];
    if (!active) {
        if (arrow) arrow->Destroy();
        arrow = nullptr;
        return;
    }
    if (arrow || !m_Manager->m_MissingStyle.arrows || !m_Manager->m_MissingArrow.effectTemplate) return;
    bool onCard = m_Manager->m_MissingStyle.arrowsOnCard;
    arrow =
        m_Manager->m_MissingArrow.effectTemplate.Create(m_EffectArrowLayer && !onCard ? m_EffectArrowLayer.Get() : m_EffectBackLayer.Get());
    if (!arrow) return;
    arrow->SetWorldPosition({arrow->WorldPosition().x, bingoNumbers[std::size_t(cell)]->object().WorldPosition().y});
    if (onCard && m_CardID % 2) {
        arrow->SetLocalPosition(arrow->LocalPosition() * Vec2{-1, 1});
        arrow->SetScale({-1, 1});
    }
    if (!m_Mirror) m_Manager->PlayHint(Voice(), m_Manager->m_MissingArrow, onCard);
}

// Marking

void BasicBingoCard::markNumber(int number, bool isFree)
{
    if (!isOpen) return;
    for (auto& cell : bingoNumbers)
        if (cell->getNumber() == number && !cell->IsMarked()) MarkCell(cell->Index(), isFree); // a mirror may have it already
}

void BasicBingoCard::MarkCell(int index, bool isFree)
{
    if (std::size_t(index) >= bingoNumbers.size()) return;
    BingoCardNumber& cell = *bingoNumbers[std::size_t(index)];
    applyEffect(m_Manager->markEffect, &cell);
    cell.SetPotentialWin(0);
    if (isFree && m_Manager->freeEffect)
        if (Object* effect = EffectManager::Instance().Add(m_Manager->freeEffect, EffectManager::eEffectLayer::NormalEffect))
            effect->SetWorldPosition(cell.object().WorldPosition());
    cell.SetMarked();
}

// Catches up with the round by drawing marks that it counts and the card does not show yet. Marked
// cells are passed over, so a second call changes nothing.
void BasicBingoCard::markBesides()
{
    EachCell(Marks(), [&](int cell) {
        if (std::size_t(cell) < bingoNumbers.size() && !bingoNumbers[std::size_t(cell)]->IsMarked()) MarkCell(cell, false);
    });
}

// Brings the win display up to date with the round. m_Shown holds the patterns handled since the
// last revert and m_Announced those already told since ResetCard, so a pattern drawn again after a
// revert is not told as new.
void BasicBingoCard::markPattern()
{
    if (!isOpen || m_Manager->Waits(m_CardID)) return;
    const WinStyle& style = m_Manager->m_WinStyle;
    std::vector<bingo::Match> won = m_Manager->Round().Won(m_CardID);
    if (style.richestFirst) std::ranges::reverse(won);
    auto isShown = [this](const bingo::Match& match) { return std::ranges::count(m_Shown, match.pattern) > 0; };
    // Comparing sizes alone would miss a swap: with pattern 2 shown and only 5 won now, both lists
    // have one entry, yet the win has changed.
    bool changed = won.size() != m_Shown.size() || !std::ranges::all_of(won, isShown);
    if (style.revert == WinStyle::Revert::WhenMatched && changed && !won.empty()) {
        revertLastEffects();
        m_Shown.clear();
    }
    // Set before the loop, because the title and the GPCardWinEvent of each new entry read this
    // total for the card.
    m_LatestWin = m_Manager->Round().Win(m_CardID);
    ShowTitle();

    std::vector<PaytableRef> paytables;
    for (const bingo::Match& match : won) paytables.push_back(m_Manager->PaytableAt(match.pattern));
    PaytableRef best;
    for (std::size_t i = 0; i < won.size(); ++i) {
        const PaytableRef& paytable = paytables[i];
        int pattern = won[i].pattern;
        if (!paytable || isShown(won[i]) || !Admits(*paytable)) continue;
        if (style.templateRequired && !paytable->look.effect.effectTemplate) continue;
        m_Shown.push_back(pattern);
        bool first = !std::ranges::count(m_Announced, pattern);
        ShowWin(*paytable, won[i].cells, first);
        if (!m_Mirror) {
            events::GPCardWinEvent told(m_LatestWin, paytable->prize());
            told.paytable = paytable;
            told.card = this;
            m_Manager->Wins().Add(std::move(told), paytables, first);
        }
        if (!first) continue;
        m_Announced.push_back(pattern);
        // Picks one win to voice among those that are new. On equal prizes the first in the list
        // stays, but Sound::Latest takes the later: of 10, 20, 20 it is the third instead of the
        // second.
        if (!best || paytable->prize() > best->prize() || (style.sound == WinStyle::Sound::Latest && paytable->prize() == best->prize()))
            best = paytable;
    }
    if (best && !m_Mirror && style.sound != WinStyle::Sound::None) SayWin(*best);
}

void BasicBingoCard::SayWin(const Paytable& best)
{
    if (m_Manager->m_WinStyle.stopsVoiceFirst) Voice().Stop();
    Clip sound = MachineSounds::Find(best.look.effect.m_ACKey).clip;
    // Without a clip nothing pulses either, because the pulse lasts as long as the sound.
    if (!sound) return;
    Voice().PlayVO(sound, {.force = true, .pitch = best.look.effect.ACPitch});
    WinMarkingsEffectTemplate(best, sound.Seconds());
}

void BasicBingoCard::WinMarkingsEffectTemplate(const Paytable& best, float seconds)
{
    int least = m_Manager->m_WinStyle.pulsesFrom;
    // Only a richer win replaces a running pulse. With pulsesFrom 5 and a prize of 10 pulsing, the
    // next needs 11; when nothing pulses, m_Pulsing is 0 and 5 is enough. pulsesFrom 0 turns
    // pulses off.
    if (!least || best.prize() < std::max(least, m_Pulsing + 1)) return;
    m_Pulsing = best.prize();
    bingo::Cells cells = 0;
    for (const bingo::Match& won : m_Manager->Round().Won(m_CardID))
        if (won.pattern == best.index) cells = won.cells;
    for (auto& cell : bingoNumbers)
        if (auto* mark = cell->Effect() ? cell->Effect()->Get<MarkEffectPaytable>() : nullptr) {
            // The number of pulses is the sound's length divided by 1.3 seconds and rounded: 3
            // seconds give 2. Short sounds still give 1. Marks outside the winning pattern stop.
            if (cells >> cell->Index() & 1) mark->Pulse(std::max(1, int(std::lround(seconds / PulseSeconds))));
            else mark->Stop();
        }
    // The timer of a replaced pulse must go, or it would reset m_Pulsing while the new one still
    // runs.
    CancelInvoke("Pulse");
    Invoke("Pulse", seconds, [this] { m_Pulsing = 0; });
}

void BasicBingoCard::ShowWin(const Paytable& paytable, bingo::Cells cells, bool first)
{
    const WinStyle& style = m_Manager->m_WinStyle;
    const PatternLook& look = paytable.look;
    if (style.revert == WinStyle::Revert::OnNewWin) revertLastEffects();

    bool own = look.cells.effectTemplate || look.cells.Paints();
    const NumberEffect& win = own ? look.cells : m_Manager->numberWinEffect;
    EachCell(cells, [&](int i) {
        BingoCardNumber& cell = *bingoNumbers[std::size_t(i)];
        if (paytable.prize() > 1 && (style.arrows == WinStyle::Arrows::All || (own && style.arrows == WinStyle::Arrows::WithOwnCells)))
            spawnArrowEffect(i, false);
        if (style.cells == WinStyle::Cells::Effects && win.effectTemplate) {
            applyEffect(win, &cell);
            m_WonCells |= bingo::Cells(1) << i;
        } else if (style.cells == WinStyle::Cells::Painted) cell.Paint(win);
    });
    if (style.pattern == WinStyle::Pattern::EachTime || (first && style.pattern == WinStyle::Pattern::OncePerRound)) {
        Object* effect = applyEffect(look.effect, nullptr);
        if (effect) m_WinEffects.push_back(effect);
        if (style.extraEffect && look.extraEffectOnCard)
            if (Object* extra = applyEffect({.effectTemplate = look.extraEffectOnCard}, nullptr)) m_WinEffects.push_back(extra);
        OnWinShown(effect, paytable);
    }
    if (!first || m_Mirror || !look.effectScreen) return;
    auto& effects = EffectManager::Instance();
    // Removal comes before Add, or the new effect would be taken down with the old ones.
    if (style.screen == WinStyle::Screen::RemoveSameName) effects.removeByName(look.effectScreen.ObjectName());
    if (style.screen == WinStyle::Screen::RemoveAll) effects.removeAll();
    effects.Add(
        look.effectScreen, style.screenAbovePopups ? EffectManager::eEffectLayer::PopupEffect : EffectManager::eEffectLayer::NormalEffect);
}

void BasicBingoCard::Blink(bingo::Cells cells, float seconds)
{
    EachCell(cells, [&](int cell) {
        if (std::size_t(cell) < bingoNumbers.size()) bingoNumbers[std::size_t(cell)]->Blink(seconds);
    });
}

// Hints: for each cell that one more ball could mark, what it would win.
void BasicBingoCard::markMissing()
{
    // Cleared before the early return, so a closed card or a style without hints is left with 0.
    m_Possible = m_AllPossible = 0;
    const MissingStyle& style = m_Manager->m_MissingStyle;
    if (!isOpen || !style.shown) return;
    std::vector<bingo::Hint> hints = m_Manager->Round().Hints(m_CardID);
    for (const bingo::Hint& hint : hints) {
        // Both values take in every hint, before the filter drops some from view. With prizes 5
        // and 20 at bet 2, the best is 40 and the total 50.
        m_Possible = std::max(m_Possible, double(hint.prize) * m_Manager->Round().Bet());
        m_AllPossible += double(hint.prize) * m_Manager->Round().Bet();
    }
    std::erase_if(hints, [&](const bingo::Hint& hint) {
        PaytableRef paytable = m_Manager->PaytableAt(hint.pattern);
        return hint.prize < style.leastPrize || (style.onlyInExtraBalls && !m_Manager->ExtraBallMode()) || !paytable ||
            !AdmitsHint(*paytable, hint.cell);
    });
    for (auto& cell : bingoNumbers) // hints that a richer win has made worthless go
        if (!cell->IsMarked() && cell->PotentialWin() && !std::ranges::count(hints, cell->Index(), &bingo::Hint::cell)) cell->Clear();
    // The paytable can be used without a check here, since hints without one were erased above.
    for (const bingo::Hint& hint : hints) ShowHint(*bingoNumbers[std::size_t(hint.cell)], *m_Manager->PaytableAt(hint.pattern), hint.prize);
    ShowNear();
}

void BasicBingoCard::ShowNear()
{
    // While an effect is up the check goes on even if ShowsNear is false, so that it can be
    // removed when its pattern is no longer near.
    if (m_NearEffects.empty() && !m_Manager->ShowsNear()) return;
    auto near = m_Manager->Round().InPlay().GetNearPatternsNotOverlapping(Marks());
    std::erase_if(m_NearEffects, [&](auto& shown) {
        bool stays = std::ranges::count(near, shown.first, &bingo::Match::pattern);
        if (!stays && shown.second) shown.second->Destroy();
        return !stays;
    });
    for (const bingo::Match& match : near) {
        PaytableRef paytable = m_Manager->PaytableAt(match.pattern);
        if (!paytable || !paytable->look.near || std::ranges::count(m_NearEffects, match.pattern, [](auto& shown) { return shown.first; }))
            continue;
        Object* effect = applyEffect({.effectTemplate = paytable->look.near}, nullptr);
        // Recorded even when no effect was made, so that the next call does not try again for the
        // same pattern.
        m_NearEffects.push_back({match.pattern, effect});
        if (!effect) continue;
        if (auto* outline = effect->Get<PatternOutline>()) outline->Draw(*this, match.cells);
        OnNearShown(*effect, match);
    }
}

void BasicBingoCard::ShowHint(BingoCardNumber& cell, const Paytable& paytable, int prize)
{
    if (paytable.look.m_ShowMissingArrows) spawnArrowEffect(cell.Index(), true);
    // A prize on the cell means that it already has a hint. A second hint changes the prize, but
    // brings no second effect or sound.
    bool isNew = !cell.PotentialWin();
    cell.SetPotentialWin(prize);
    if (!isNew) return;
    const NumberEffect& common =
        m_Mirror && m_Manager->m_LargeMissing.effectTemplate ? m_Manager->m_LargeMissing : m_Manager->missingEffect;
    // The paytable's own hint goes first, then the large one on a mirror, then the common one.
    const NumberEffect& missing = paytable.look.missing.effectTemplate ? paytable.look.missing : common;
    if (m_Manager->m_MissingStyle.onlyOnLarge && !m_Mirror) return m_Manager->PlayHint(Voice(), m_Manager->missingEffect, true);
    if (Object* effect = applyEffect(missing, &cell)) OnHintShown(*effect, paytable);
    if (!m_Mirror) m_Manager->PlayHint(Voice(), m_Manager->missingEffect, true);
}
