#include "bingo/engine/CardManager.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/MarkingEvents.h"
#include "core/MachineSounds.h"
#include "core/QA.h"
#include "core/SoundManager.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include <algorithm>
#include <bit>

namespace {
const bingo::Machine NoMachine;
}

void CardManager::Register(ComponentTypes& types)
{
    types.Add<CardManager>("CardManager")
        .Field("cellStep", &CardManager::m_CellStep)
        .Field("cellSize", &CardManager::m_CellSize)
        .Field("winStyle", &CardManager::m_WinStyle)
        .Field("missingStyle", &CardManager::m_MissingStyle)
        .Field("mark", &CardManager::markEffect)
        .Field("missing", &CardManager::missingEffect)
        .Field("largeMissing", &CardManager::m_LargeMissing)
        .Field("won", &CardManager::numberWinEffect)
        .Field("arrow", &CardManager::m_MissingArrow)
        .Field("freeBall", &CardManager::freeEffect)
        .Field("titleColors", &CardManager::m_CardTitleColors)
        .Field("leastOpen", &CardManager::m_LeastOpen)
        .Field("allOpen", &CardManager::m_AllOpen)
        .Field("undealt", &CardManager::m_Undealt)
        .Field("changeSound", &CardManager::m_ChangeNumberACKey)
        .Field("markPaytables", &CardManager::m_MarkPaytablePatterns)
        .Field("marksAsTheyFly", &CardManager::m_MarksAsTheyFly)
        .Field("onMarked", &CardManager::m_CardsMarked);
}

CardManager::CardManager() : m_Round(NoMachine, {}, 0) {}

void CardManager::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &CardManager::onLogin);
    bus.AddListener(*this, &CardManager::onSpin);
    bus.AddListener(*this, &CardManager::onBallMove);
    bus.AddListener(*this, &CardManager::onUIStopClicked);
    bus.AddListener(*this, &CardManager::onGBBetChangeEvent);
    bus.AddListener(*this, &CardManager::onRoundOver);
    bus.AddListener(*this, &CardManager::onTutorialBallArrived);
}

void CardManager::Start()
{
    for (BasicBingoCard* card : object().GetAllBelow<BasicBingoCard>())
        if (!card->m_Mirror) m_CardList.push_back(card);
    for (std::size_t i = 0; i < m_CardList.size(); ++i) {
        m_CardList[i]->SetCardID(int(i));
        m_CardList[i]->ShowTitle();
    }
    if (!m_CardNumbers.empty()) SetNumbers(std::move(m_CardNumbers));
    ChangeTitleColor();
}

BingoBoard& CardManager::Board() const
{
    if (!m_Board) m_Board = BingoBoard::Of(*this);
    return *m_Board;
}

const bingo::Machine& CardManager::Rules() const { return Board().Rules(); }

PaytableRef CardManager::PaytableAt(int pattern) const
{
    return std::size_t(pattern) < Board().Paytables().size() ? Board().Paytables()[std::size_t(pattern)] : nullptr;
}

bool CardManager::ExtraBallMode() const { return Board().round.sellsBalls; }
bool CardManager::MayOpenAndClose() const { return !Board().RoundRuns(); }

template<class F> void CardManager::EachCard(F operation)
{
    for (auto* cards : {&m_CardList, &m_Mirrors})
        for (auto& card : *cards)
            if (card) operation(*card);
}

void CardManager::Mirrored(BasicBingoCard& by)
{
    m_Mirrors.push_back(&by);
    by.ShowCard(0);
}

void CardManager::Blink(int card, bingo::Cells cells, float seconds)
{
    EachCard([&](BasicBingoCard& shown) {
        if (shown.CardID() == card) shown.Blink(cells, seconds);
    });
}

void CardManager::Enlarge(int card)
{
    for (auto& mirror : m_Mirrors)
        if (mirror) mirror->ShowCard(card);
    m_CardEnlarged.Tell(*this, card);
}

// Numbers

void CardManager::onLogin(const events::ServerLoginEvent& e)
{
    if (e.cardNumbers.empty()) return;
    SetNumbers(e.cardNumbers);
    const bool hasClosedSome = m_CurrentOpenCardAmount < m_TotalCardAmount; // before the line was lost
    const int all = std::max(1, int(m_CardList.size()));
    m_TotalCardAmount = m_AllOpen || e.cardQtd < 1 ? all : std::min(e.cardQtd, all);
    setOpenCard(hasClosedSome ? m_CurrentOpenCardAmount : m_TotalCardAmount);
}

// The numbers of all cards. They may come before the cards exist.
void CardManager::SetNumbers(std::vector<int> numbers)
{
    auto each = std::size_t(Rules().CellCount());
    if (!m_CardList.empty() && numbers.size() < m_CardList.size() * each)
        return QA::LogError("the server sent " + std::to_string(numbers.size()) + " numbers for " + std::to_string(m_CardList.size()) +
            " cards of " + std::to_string(each));
    m_CardNumbers = std::move(numbers);
    if (m_Undealt) m_Undealt->SetActive(false);
    for (std::size_t i = 0; i < m_CardList.size(); ++i) m_CardList[i]->SetNumbers(std::span(m_CardNumbers).subspan(i * each, each));
    BeginRound();
    for (auto& mirror : m_Mirrors)
        if (mirror) mirror->ShowCard(mirror->CardID());
}

void CardManager::ChangesNumbers(std::vector<int> numbers)
{
    SetNumbers(std::move(numbers));
    if (Clip sound = MachineSounds::Find(m_ChangeNumberACKey).clip)
        object().GetOrAdd<VOSource>().PlayVO(sound, {.force = true, .pitch = 1.f});
}

// A round

void CardManager::BeginRound()
{
    m_Round = bingo::Cards(Rules(), {m_CardNumbers.begin(), m_CardNumbers.end()}, m_CurrentOpenCardAmount, Board().Bet());
    Wins().Forget();
    EachCard([](BasicBingoCard& card) { card.ResetCard(); });
}

void CardManager::Give(int card, int cell)
{
    m_Round.Give(card, cell);
    if (m_Round.Marks(card) >> cell & 1)
        EachCard([&](BasicBingoCard& shown) {
            if (shown.CardID() == card) shown.MarkCell(cell, false);
        });
}

// Drawn balls

void CardManager::onSpin(const events::ServerSpinEvent& e)
{
    m_StopCalled = false;
    m_Marked = 0;
    m_HintSounds.Reset();
    m_BallNumbers = Board().ReadBalls(e.numbers, Rules().numbers);
    BeginRound();
    m_Round.balls = int(m_BallNumbers.size());
    EachCard([&](BasicBingoCard& card) { card.ShowTitle(); });
    OnRound(e);
}

void CardManager::onBallMove(const events::GPBallMoveEvent& e)
{
    if (Board().round.isLesson) return; // in a lesson a ball marks when it lands on its card
    if (BingoBall* ball = e.bingoBall.Get()) applyPatternMarking(ball->Number(), ball->IsFree(), ball->IsExtra());
}

void CardManager::applyPatternMarking(int number, bool isFree, bool isExtra)
{
    if (m_StopCalled && !isExtra) return; // they were marked when the player stopped
    if (!isExtra) ++m_Marked;
    Mark(std::span(&number, 1), isFree);
    if (std::ranges::any_of(m_CardList, [&](auto& card) { return card->getOpen() && card->GetGridNumber(number); }))
        SoundManager::Instance().PlaySound(MachineSounds::Find(markEffect.m_ACKey).clip);
}

void CardManager::Mark(std::span<const int> balls, bool isFree)
{
    for (int ball : balls) m_Round.Mark(ball);
    EachCard([&](BasicBingoCard& card) {
        for (int ball : balls) card.markNumber(ball, isFree);
        card.markBesides();
        card.markPattern();
        card.markMissing();
    });
    Wins().CardsAreMarked();
    MarkPaytables();
    m_CardsMarked.Tell(*this);
}

// In a lesson the balls fly on to the cards.
void CardManager::onTutorialBallArrived(const events::TutorialBallArrivedEvent& e)
{
    if (BingoBall* ball = e.bingoBall.Get()) applyPatternMarking(ball->Number(), ball->IsFree(), ball->IsExtra());
}

void CardManager::ReplayMarks(int from, int to)
{
    to = std::min(to, int(m_BallNumbers.size()));
    from = std::clamp(from, 0, to);
    m_Marked = to;
    if (from == 0) {
        m_Round.Unmark();
        EachCard([](BasicBingoCard& card) { card.ResetCard(); });
    }
    Mark(std::span(m_BallNumbers).subspan(std::size_t(from), std::size_t(to - from)), false);
}

void CardManager::onUIStopClicked(const events::UIStopClicked&)
{
    if (Board().round.isLesson || m_MarksAsTheyFly) return;
    if (m_BallNumbers.empty()) return QA::Log("Ball Numbers is null");
    m_StopCalled = true;
    m_Marked = 0;
    CatchUp();
}

void CardManager::CatchUp()
{
    if (!m_StopCalled) return;
    int known = int(m_BallNumbers.size());
    if (auto* balls = Board().Balls()) {
        m_BallNumbers = balls->Draw(); // one of them may have been chosen
        known = balls->Known();
    }
    if (m_Marked == 0 || known > m_Marked) ReplayMarks(m_Marked, known);
}

void CardManager::MarkAll()
{
    m_StopCalled = true;
    CatchUp();
}

// Wins

WinTeller& CardManager::Wins() const { return object().GetOrAdd<WinTeller>(); }

bool CardManager::ShowsNear() const
{
    return std::ranges::any_of(Board().Paytables(), [](const PaytableRef& paytable) { return bool(paytable->look.near); });
}

void CardManager::MarkPaytables()
{
    if (!m_MarkPaytablePatterns) return;
    Events::Instance().Raise(events::GPRemovePaytableMarking());
    for (auto& card : m_CardList) {
        bingo::Cells told = 0; // the richest comes first
        for (const bingo::Match& match : m_Round.InPlay().GetNearPatternsNotOverlapping(card->Marks())) {
            if (!card->getOpen() || !match.missing || !m_Round.InPlay()[match.pattern].hint) continue;
            int cell = std::countr_zero(match.missing);
            if (told >> cell & 1) continue;
            told |= bingo::Cells(1) << cell;
            Events::Instance().Raise(events::GPPaytableMarking(PaytableAt(match.pattern), card->CardID(), true, Rules().PlaceOf(cell),
                card->GetNumbers()[std::size_t(cell)]->getNumber()));
        }
    }
}

// Sums

double CardManager::GetCardsTotalPrize() const
{
    double sum = m_Round.Bonus();
    for (auto& card : m_CardList) sum += card->CurrentWinAmount();
    return sum;
}

double CardManager::GetCardsTotalPossible() const
{
    double best = 0;
    for (auto& card : m_CardList) best = std::max(best, card->CurrentPossibleWinAmount());
    return best;
}

CardManager::Near CardManager::GetHighestNearPattern(bool extraBallOnly) const
{
    Near best;
    for (auto& card : m_CardList)
        for (const bingo::Match& match : m_Round.InPlay().GetNearPatterns(card->Marks()))
            if (PaytableRef paytable = PaytableAt(match.pattern); card->getOpen() && paytable &&
                (paytable->pattern.extraBall || !extraBallOnly) && (!best.paytable || paytable->prize() > best.paytable->prize()))
                best = {paytable, card};
    return best;
}

BingoCardNumber* CardManager::GetCardNumberByBall(int number) const
{
    for (auto& card : m_CardList)
        if (BingoCardNumber* cell = card->GetGridNumber(number)) return cell;
    return nullptr;
}

// Cards in play

void CardManager::DimCards(bool dim)
{
    EachCard([&](BasicBingoCard& card) { card.Dim(dim); });
}
void CardManager::StopCardsSound()
{
    for (auto& card : m_CardList) card->StopSound();
}

void CardManager::setOpenCard(int amount)
{
    m_CurrentOpenCardAmount = std::clamp(amount, m_LeastOpen, std::max(1, m_TotalCardAmount));
    BeginRound(); // nothing stays of the last one
    for (std::size_t i = 0; i < m_CardList.size(); ++i) m_CardList[i]->setState(int(i) < m_CurrentOpenCardAmount);
    for (auto& mirror : m_Mirrors)
        if (mirror) mirror->ShowCard(mirror->CardID());
    MarkPaytables();
}

void CardManager::CloseACard() { setOpenCard(m_CurrentOpenCardAmount <= 1 ? m_TotalCardAmount : m_CurrentOpenCardAmount - 1); }
void CardManager::onRoundOver(const events::ServerRoundOverResponseEvent&)
{
    EachCard([](BasicBingoCard& card) { card.RoundOver(); });
}

// Looks and sounds

void CardManager::PlayHint(VOSource& voice, const NumberEffect& hint, bool force) { m_HintSounds.Play(voice, hint, m_MissingStyle, force); }

void CardManager::onGBBetChangeEvent(const events::GBBetChangeEvent&)
{
    EachCard([](BasicBingoCard& card) { card.ShowBet(); });
    ChangeTitleColor();
}

void CardManager::ChangeTitleColor()
{
    std::vector<Color> others = m_CardTitleColors;
    std::erase(others, m_PreviousColor);
    if (others.empty()) return;
    m_PreviousColor = app().random.Pick(others);
    Events::Instance().Raise(events::UIChangeCardTitleColor(m_PreviousColor));
}
