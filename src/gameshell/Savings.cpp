#include "gameshell/Savings.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/OpenGame.h"

using namespace events;

void EBUseSavingsButtonViewPresenter::Register(ComponentTypes& types)
{
    types.Add<EBUseSavingsButtonViewPresenter>("EBUseSavingsButtonViewPresenter")
        .Field("savings", &EBUseSavingsButtonViewPresenter::m_SavingsButton)
        .Field("buyAll", &EBUseSavingsButtonViewPresenter::m_BuyAllButton)
        .Call("onSavingsClicked", &EBUseSavingsButtonViewPresenter::onSavingsClicked);
}

void EBUseSavingsButtonViewPresenter::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &EBUseSavingsButtonViewPresenter::onTold<ServerLoginEvent>);
    bus.AddListener(*this, &EBUseSavingsButtonViewPresenter::onTold<ServerSpinEvent>);
    bus.AddListener(*this, &EBUseSavingsButtonViewPresenter::onTold<ServerEBEvent>);
    bus.AddListener(*this, &EBUseSavingsButtonViewPresenter::onOffer);
    Choose();
}

template<class Event> void EBUseSavingsButtonViewPresenter::onTold(const Event& e)
{
    savings = e.savings.value_or(-1);
    Choose();
}

void EBUseSavingsButtonViewPresenter::Choose()
{
    const IMachine* machine = OpenGame::Machine();
    bool enough = savings >= 0 && machine && machine->IsEBRound() && !machine->IsMBRound() && machine->getCurrentEBPrice() > 0 &&
        savings >= machine->getCurrentEBPrice();
    if (m_SavingsButton) m_SavingsButton->SetActive(enough);
    if (m_BuyAllButton) m_BuyAllButton->SetActive(!enough);
}

void EBUseSavingsButtonViewPresenter::onSavingsClicked() { Events::Instance().Raise(UIExtraBallSpinClicked(true)); }

void CoinSavingsLable::Register(ComponentTypes& types)
{
    types.Add<CoinSavingsLable, RollingAmount>("CoinSavingsLable").Field("jar", &CoinSavingsLable::m_Jar);
}

void CoinSavingsLable::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &CoinSavingsLable::onLogin);
    bus.AddListener(*this, &CoinSavingsLable::onTold<ServerSpinEvent>);
    bus.AddListener(*this, &CoinSavingsLable::onTold<ServerEBEvent>);
}

template<class Event> void CoinSavingsLable::onTold(const Event& e)
{
    double told = e.savings.value_or(CurrentAmount());
    if (CurrentAmount() >= told && !Rolling()) return SetAmount(told);
    if (m_Jar && told > CurrentAmount() && !Rolling()) PunchScale(*m_Jar, {0.25f, 0.2f}, 0.6f, 3);
    Stop();
    Roll(told, 2);
}
