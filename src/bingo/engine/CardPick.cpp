#include "bingo/engine/CardPick.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Rounds.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/Presses.h"

void CardPick::Register(ComponentTypes& types)
{
    types.Add<CardPick>("CardPick")
        .Field("number", &CardPick::m_Number)
        .Field("card", &CardPick::m_Card)
        .Field("sign", &CardPick::m_Sign)
        .Field("patience", &CardPick::m_Patience);
}

void CardPick::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &CardPick::onNumber<events::OnMagicBallMoved>);
    bus.AddListener(*this, &CardPick::onNumber<events::OnMagicBallRefused>);
    bus.AddListener(*this, &CardPick::onOver<events::OnMagicBallNumberUpdate>);
    bus.AddListener(*this, &CardPick::onOver<events::ZoduruvozoServerSpinResumeEvent>);
    bus.AddListener(*this, &CardPick::onOver<events::ServerRoundOverResponseEvent>);
    bus.AddListener(*this, &CardPick::onOver<events::ServerSpinEvent>);
}

void CardPick::Start()
{
    if (auto* balls = Board().Balls()) balls->LetChoose(*this);
}

BingoBoard& CardPick::Board() const { return BingoBoard::Of(*this); }

void CardPick::Offer(const TemplateRef& glow, const Object& over, std::function<void()> pick)
{
    Object* made = glow.Create(&object());
    if (!made) return;
    made->SetWorldPosition(over.ToWorld(over.LocalRect().Center()));
    made->SetSize(over.Size());
    made->GetOrAdd<Button>().onClick.Add(*this, std::move(pick));
    m_Glows.push_back(made);
}

void CardPick::Ask()
{
    Close();
    m_Open = true;
    if (m_Sign) m_Sign->SetActive(true);
}

void CardPick::AskNumber()
{
    Ask();
    for (auto& card : Board().Cards()->CardList())
        for (auto& cell : card->GetNumbers())
            if (card->getOpen() && !cell->IsMarked())
                Offer(m_Number, cell->object(), [this, number = cell->getNumber()] {
                    Close();
                    Events::Instance().Raise(events::OnSelectMagicNumber(number));
                });
}

void CardPick::AskCard(std::function<void(int card)> picked)
{
    Ask();
    std::vector<int> open;
    auto pick = [this, picked](int card) {
        Close();
        picked(card);
    };
    for (auto& card : Board().Cards()->CardList()) {
        if (!card->getOpen()) continue;
        open.push_back(card->CardID());
        Offer(m_Card, card->object(), [pick, id = card->CardID()] { pick(id); });
    }
    if (m_Patience > 0 && !open.empty()) Invoke("Pick", m_Patience, [pick, id = app().random.Pick(open)] { pick(id); });
}

void CardPick::Close()
{
    CancelInvoke("Pick");
    m_Open = false;
    if (m_Sign) m_Sign->SetActive(false);
    for (auto& glow : std::exchange(m_Glows, {}))
        if (glow) glow->Destroy();
}
