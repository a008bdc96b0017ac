#include "bingo/engine/CardSelection.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/CardManager.h"
#include "engine/ComponentTypes.h"

void CardSelection::Register(ComponentTypes& types)
{
    types.Add<CardSelection>("CardSelection")
        .Field("frame", &CardSelection::m_Frame)
        .Field("seconds", &CardSelection::m_Shortest)
        .Call("Next", &CardSelection::Next);
}

CardManager& CardSelection::Cards() const { return *object().Get<CardManager>(); }

void CardSelection::Start()
{
    Cards().m_CardEnlarged.Add(*this, &CardSelection::onEnlarged);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &CardSelection::onSpin);
    bus.AddListener(*this, &CardSelection::onCardWin);
    bus.AddListener(*this, &CardSelection::onLastBall);
    bus.AddListener(*this, &CardSelection::onMagicBall);
    bus.AddListener(*this, &CardSelection::onNumbers);
    bus.AddListener(*this, &CardSelection::onRoundOver);
}

void CardSelection::Select(int card) { Cards().Enlarge(card >= 0 && card < int(Cards().CardList().size()) ? card : 0); }
void CardSelection::Next() { Select(m_Selected + 1); }

void CardSelection::onEnlarged(int card)
{
    m_Selected = card;
    if (m_Frame) m_Frame->SetWorldPosition(Cards().CardList()[std::size_t(card)]->object().WorldPosition());
}

void CardSelection::onSpin(const events::ServerSpinEvent&)
{
    CancelInvoke("Preview");
    m_Winners.clear();
    m_Playing = false;
    m_Best = -1;
    Select(Cards().CardList()[std::size_t(m_Selected)]->getOpen() ? m_Selected : 0); // he may have closed it
}

void CardSelection::onCardWin(const events::GPCardWinEvent& e)
{
    BasicBingoCard* card = e.card.Get();
    const Paytable* paytable = e.paytable.get();
    if (!card || !paytable) return;
    bingo::Cells cells = 0;
    for (const bingo::Match& match : Cards().Round().Won(card->CardID()))
        if (match.pattern == paytable->index) cells = match.cells;
    m_Winners.push_back({card->CardID(), cells, m_Shortest + paytable->look.interuptDuration});
    if (!std::exchange(m_Playing, true)) PreviewPaytableCard();
}

// The card is there before it blinks.
void CardSelection::PreviewPaytableCard()
{
    m_Playing = !m_Winners.empty();
    if (!m_Playing) {
        if (m_Best >= 0) Select(m_Best);
        return;
    }
    CardQueueInfo winner = m_Winners.front();
    m_Winners.pop_front();
    Select(winner.card);
    Cards().Blink(winner.card, winner.cells, winner.seconds);
    Invoke("Preview", winner.seconds, [this] { PreviewPaytableCard(); });
}

void CardSelection::CheckMaxPossibleWinCard()
{
    double most = 0;
    m_Best = -1;
    for (auto& card : Cards().CardList())
        if (card->AllPossibleWins() > most) {
            most = card->AllPossibleWins();
            m_Best = card->CardID();
        }
    if (!m_Playing) PreviewPaytableCard();
}
