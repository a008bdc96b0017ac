#include "bingo/engine/OldServer.h"
#include "bingo/engine/BallEvents.h"
#include "bingo/engine/SFSBingoV2Impl.h"
#include "core/QA.h"
#include "core/SocialEngine.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include <stdexcept>

SFSBingoV1Impl::SFSBingoV1Impl(int gameID, int balls) : SFSBingoImpl(gameID), m_Cards(TheApp().files), ballAmount(std::size_t(balls))
{
    On("round", &SFSBingoV1Impl::onRound);
    On("extra", &SFSBingoV1Impl::onExtraBall);
    On("libera", &SFSBingoV1Impl::onLibera);
}

// Commands

void SFSBingoV1Impl::onJoinRoom()
{
    callSFS("login", Table{{"tipo", "jogar"}, {"token", ClientKeys::Instance().token}, {"version", VERSION}});
    Events::Instance().Raise(events::ServerRoomJoinEvent());
}

void SFSBingoV1Impl::CallSpin(int bet, int qtd)
{
    if (!StartSpin()) return;
    callSFS("round",
        Table{{"aposta", bet}, {"qtdCartelasAbertas", std::int8_t(qtd)}, {"numCartela", cardID},
            {"bet_index", Storage::Instance().CurrentBetIndex}, {"platform", Storage::PlatformName}});
}

void SFSBingoV1Impl::callChangeNumbers()
{
    cardID = SFSBingoCardVO::getNextCardID(cardID);
    events::ServerChangeNumberEvent event;
    event.cardNumbers = m_Cards.get(cardID, GameID());
    Events::Instance().Raise(event);
}

// Replies

std::vector<int> SFSBingoV1Impl::Balls(const std::vector<int>& places) const
{
    std::vector<int> balls;
    for (int place : places) {
        int ball = place < 0 ? 0 : m_Cards.getBall(cardID, place, GameID());
        if (ball == 0) QA::LogError("a ball that lies on no card: place " + std::to_string(place));
        else if (std::ranges::count(balls, ball) == 0) balls.push_back(ball);
    }
    return balls;
}

void SFSBingoV1Impl::OnMachineLogin(const Value& reply)
{
    bingo::ResponseV1 told = bingo::extractFromResponse(reply["resposta"].TextView());
    std::vector<int> numbers = m_Cards.get(told.cardID, GameID());
    if (numbers.empty()) throw std::runtime_error("unknown cards: " + std::to_string(told.cardID));
    SFSServer::OnMachineLogin(reply);
    StoreProgress(reply.AsTable()->With({{"creditos", told.balance}}));
    cardID = told.cardID;
    m_Jackpot = told.jackpot;
    events::ServerLoginEvent event = ParseMachineLogin(reply);
    ReadNews(reply, event);
    event.cardNumbers = std::move(numbers);
    event.cardQtd = told.cardQtd;
    event.jackpot = GetShowJackpot();
    event.savings = told.savings.value_or(0);
    Send("respostalogin");
    Events::Instance().Raise(event);
}

// The common parts of a round and an extra ball.
void SFSBingoV1Impl::ReadDraw(events::DrawEvent& event, const bingo::ResponseV1& told, const Value& reply)
{
    StoreProgress(reply.AsTable()->With({{"creditos", told.balance}}));
    event.win = m_CurrentTotalWin = told.win;
    event.isExtraBallPendding = told.isEBRound;
    event.EBPrice = reply.Has("ebPrice") ? Read<double>(reply, "double_ebPrice") : told.EBPrice;
    event.savings = told.savings.value_or(0);
    event.reply = reply;
}

void SFSBingoV1Impl::onRound(const Value& reply)
{
    if (!SpinStarted()) throw std::runtime_error("nobody asked for a round");
    bingo::ResponseV1 told = bingo::extractFromRound(reply["balls"].TextView());
    if (told.places.empty()) throw std::runtime_error("a round without balls");
    std::vector<int> balls = Balls(told.places);
    if (balls.size() > ballAmount) {
        QA::LogError("more balls than a round has: " + std::to_string(balls.size()));
        balls.resize(ballAmount);
    }
    events::ServerSpinEvent event;
    ReadDraw(event, told, reply);
    event.numbers = std::move(balls);
    Events::Instance().Raise(event);
    dispatchUserEvent();
}

void SFSBingoV1Impl::onExtraBall(const Value& reply)
{
    bingo::ResponseV1 told = bingo::extractFromRound(reply["ball"].TextView());
    if (told.refused) return Events::Instance().Raise(events::ServerEBErrorEvent());
    std::vector<int> balls = Balls(told.places);
    if (balls.empty()) throw std::runtime_error("a bought ball without a number");
    events::ServerEBEvent event;
    ReadDraw(event, told, reply);
    event.number = balls.front();
    event.isMegaBallPending = Read<bool>(reply, "isMegaBall");
    Events::Instance().Raise(event);
    dispatchUserEvent();
}

// The end of a round. If the game has not asked for it, it belongs to an earlier round that the player has left.
void SFSBingoV1Impl::onLibera(const Value& reply)
{
    bingo::ResponseV1 told = bingo::extractFromResponse(reply["resposta"].TextView());
    Value newer = reply.AsTable()->With({{"creditos", told.balance}, {"ganho", GetCurrentTotalWin()}});
    if (ExpectsRoundOver()) return onRoundOverResponse(newer);
    StoreProgress(newer);
    dispatchUserEvent();
}

void SFSBingoV1Impl::OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply)
{
    auto places = reply["notBoughtEBIndex"].As<std::vector<int>>();
    if (!places) return;
    for (int& place : *places) place = place == 0 ? 99 : place - 1; // they count from 1, and 0 stands for the hundredth
    event.missed_ebs = Balls(*places);
}

#ifndef NDEBUG

void SFSBingoQAV1Impl::CallSpin(int, int)
{
    StartSpin();
    ebFakeIndex = 0;
    onRound(Table{
        {"balls", "R031411025553095207463557303610582731051323064137342645191812G000000 $00229953.00CA00229953E000022"}, {"xp", 1.0}});
}

void SFSBingoQAV1Impl::callGetEB()
{
    static constexpr const char* fakeEBRespnse[] = {"X48G000000 $00229931.00CA00229931E000022", "X20G000000 $00229909.00CA00229909E000024",
        "X43G000000 $00229885.00CA00229885E000026", "X15G000100 $00229859.00CA00229859E000143", "X38G000100 $00229716.00CA00229716E000149",
        "X25G000100 $00229567.00CA00229567E000155", "X21G000100 $00229412.00CA00229412E000162", "X08G001180 $00229250.00CA00229250E000119",
        "X24G001180 $00229131.00CA00229131E000128", "X39G001210 $00229003.00CA00229003E000207", "X17G001210 $00228796.00CA00228796F"};
    if (ebFakeIndex == std::size(fakeEBRespnse)) return;
    SocialEngine::Instance().RunLater(1, [alive = Ref<SFSBingoQAV1Impl>(this), text = fakeEBRespnse[ebFakeIndex++]] {
        if (alive) alive->onExtraBall(Table{{"ball", text}, {"xp", 1.0}});
    });
}

void SFSBingoQAV1Impl::CallRoundOver()
{
    ExpectRoundOver();
    onLibera(Table{{"resposta", "$00074110.00CA00074110"}});
}

#endif
