#include "gameshell/PaidBallButton.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/OpenGame.h"
#include "gameshell/PlayEvents.h"

using namespace events;

void PaidBallButton::Register(ComponentTypes& types)
{
    types.Add<PaidBallButton, PlayButton>("EBButtonViewPresenter")
        .Field("price", &PaidBallButton::coin_value_text)
        .Field("priceIcons", &PaidBallButton::coin_images)
        .Field("free", &PaidBallButton::free_texts)
        .Field("freeKey", &PaidBallButton::m_FreeLocalizationKey)
        .Field("animators", &PaidBallButton::m_Animators)
        .Call("OnClick", &PaidBallButton::OnClick)
        .Call("OnSavingsClicked", &PaidBallButton::OnSavingsClicked);
}

void PaidBallButton::Awake()
{
    PlayButton::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &PaidBallButton::onOffer<GPExtraBallExpected>);
    bus.AddListener(*this, &PaidBallButton::onOffer<GPMegaBallExpected>);
    bus.AddListener(*this, &PaidBallButton::onBuyAll);
    bus.AddListener(*this, &PaidBallButton::onStopBuyAll);
}

void PaidBallButton::OnEnable()
{
    m_BuyAll = false;
    showPrice();
    Beckon(true);
}

template<class Event> void PaidBallButton::onOffer(const Event&)
{
    showPrice();
    IMachine* machine = OpenGame::Machine();
    if (!m_BuyAll && machine && !machine->AutoMode()) Beckon(true);
}

void PaidBallButton::onBuyAll(const UIBuyAllEBClicked&)
{
    m_BuyAll = true;
    Beckon(false);
}

void PaidBallButton::Buy(bool fromSavings)
{
    if (m_Mega) Events::Instance().Raise(UIMegaBallSpinClicked());
    else Events::Instance().Raise(UIExtraBallSpinClicked(fromSavings));
    if (IMachine* machine = OpenGame::Machine(); machine && machine->Status().phase != Phase::Offered) Beckon(false);
}

void PaidBallButton::Beckon(bool on)
{
    for (const Ref<Animator>& animator : m_Animators)
        if (animator) animator->SetBool("stop", !on);
}

void PaidBallButton::showPrice()
{
    double price = OpenGame::Machine() ? OpenGame::Machine()->getCurrentEBPrice() : 0;
    for (const Ref<Text>& text : coin_value_text)
        if (text) {
            text->object().SetActive(price > 0);
            text->SetText(Utils::FormatNumber(price));
        }
    for (const Ref<Object>& image : coin_images)
        if (image) image->SetActive(price > 0);
    for (const Ref<Text>& text : free_texts)
        if (text) {
            text->object().SetActive(price <= 0);
            text->SetKey(m_FreeLocalizationKey);
        }
}
