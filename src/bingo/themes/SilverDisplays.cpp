#include "bingo/themes/SilverDisplays.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/BingoMachine.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/PlayEvents.h"

void SILBUIBingoBall::Register(ComponentTypes& types)
{
    types.Add<SILBUIBingoBall>("SILBUIBingoBall").Field("number", &SILBUIBingoBall::m_TextNumber);
}

void SILBUIBingoBall::Start()
{
    if (!m_TextNumber) m_TextNumber = object().GetBelow<Text>();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &SILBUIBingoBall::onUIBingoBallNumberChange);
    bus.AddListener(*this, &SILBUIBingoBall::Clear<events::GBBetChangeEvent>);
    bus.AddListener(*this, &SILBUIBingoBall::Clear<events::ServerChangeNumberEvent>);
    if (m_TextNumber) m_TextNumber->SetText("");
}

void SILBUIBingoBall::onUIBingoBallNumberChange(const events::GPBallMoveEvent& e)
{
    if (BingoBall* ball = e.bingoBall.Get()) setNumber(ball->Number());
}

template<class Event> void SILBUIBingoBall::Clear(const Event&)
{
    if (m_TextNumber) m_TextNumber->SetText("");
}

void SILBUIBingoBall::setNumber(int numberToSet)
{
    if (!m_TextNumber) return;
    m_TextNumber->SetText(std::to_string(numberToSet));
    m_TextNumber->object().SetScale(1);
    PunchScale(m_TextNumber->object(), {0.14f, 0.14f}, 0.25f, 4);
}

void SILBMessageBar::Register(ComponentTypes& types)
{
    types.Add<SILBMessageBar>("SILBMessageBar")
        .Field("message", &SILBMessageBar::m_Message)
        .Field("bet", &SILBMessageBar::m_Bet)
        .Field("price", &SILBMessageBar::m_EBPrice)
        .Field("caption", &SILBMessageBar::m_EBText)
        .Field("blinks", &SILBMessageBar::m_ToBlink);
}

void SILBMessageBar::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &SILBMessageBar::onOffer<events::GPExtraBallExpected>);
    bus.AddListener(*this, &SILBMessageBar::onOffer<events::GPMegaBallExpected>);
    bus.AddListener(*this, &SILBMessageBar::onServerSpin);
    bus.AddListener(*this, &SILBMessageBar::onBetChange);
    bus.AddListener(*this, &SILBMessageBar::onServerLoginEvent);
    bus.AddListener(*this, &SILBMessageBar::onServerRoundOverResponseEvent);
    bus.AddListener(*this, &SILBMessageBar::onLanguage);
    Show(News::PressPlay);
}

void SILBMessageBar::Show(News news)
{
    m_News = news;
    std::string price = news != News::Extra ? "" : m_Price > 0 ? Utils::FormatBalance(m_Price) : Localize("extra_ball_free");
    for (auto& label : m_EBPrice)
        if (label) label->SetText(price);
    for (auto& light : m_ToBlink)
        if (light) light->SetActive(news == News::Extra);
    if (m_EBText) m_EBText->SetAlpha(news == News::Extra ? 1 : 0.5f);
    if (m_Message) m_Message->SetText(MessageOf(news, price));
}

std::string SILBMessageBar::MessageOf(News news, const std::string& price) const
{
    if (news == News::Extra) return Localize("bingo_extra_price", {price});
    if (news == News::Won) return Localize("message_box_win1") + "   " + Utils::FormatBalance(m_Won) + "!";
    return Localize(news == News::GoodLuck ? "message_box_good_luck" : "message_box_begin2");
}

void SILBMessageBar::updateText()
{
    auto* machine = object().GetAbove<BingoMachine>();
    bool offered = machine && machine->IsEBRound();
    m_Price = offered ? machine->getCurrentEBPrice() : 0;
    Show(offered ? News::Extra : News::GoodLuck);
}

void SILBMessageBar::onBetChange(const events::GBBetChangeEvent& e)
{
    if (m_Bet) m_Bet->SetText(Utils::FormatBalance(double(e.bet)));
}
void SILBMessageBar::onServerLoginEvent(const events::ServerLoginEvent&)
{
    if (auto* machine = object().GetAbove<BingoMachine>(); machine && m_Bet)
        m_Bet->SetText(Utils::FormatBalance(double(machine->CurrentBet())));
}

void SILBMessageBar::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    m_Won = e.totalWin;
    Show(m_Won > 0 ? News::Won : News::PressPlay);
}
