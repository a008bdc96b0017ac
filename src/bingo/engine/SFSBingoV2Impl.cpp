#include "bingo/engine/SFSBingoV2Impl.h"
#include "bingo/engine/DrawKeys.h"
#include "core/QA.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"
#include "models/TutorialManager.h"
#include <stdexcept>

ClientKeys::ClientKeys()
{
    const Value keys = ReadJsonFile(TheApp().files.player, "game_servers.json");
    token = keys["token"].Text();
    testPassword = keys["test_password"].Text();
}

SFSBingoV2Impl::SFSBingoV2Impl(int gameID) : SFSBingoImpl(gameID)
{
    On("jogada", &SFSBingoV2Impl::onSpin);
    On("respostasolicitanumeros", &SFSBingoV2Impl::onChangeNumbers);
    On("magic_ball", [this](const Value& reply) { onSelectMagicBall(reply); });
    On("bonus_over", [this](const Value& reply) { OnCallBonusOver(reply); });
    On("select_num_handler", &SFSBingoV2Impl::onSelectNumber);
}

// Commands

void SFSBingoV2Impl::AskFor(Answer answer, std::string_view cmd, Table keys)
{
    m_Asked = answer;
    callSFS(cmd, std::move(keys));
}

void SFSBingoV2Impl::Expect(Answer answer)
{
    if (m_Asked != answer) throw std::runtime_error("nobody asked for this");
    m_Asked = Answer::None;
}

void SFSBingoV2Impl::onJoinRoom()
{
    callSFS("iniciar", Table{{"tipo", "jogar"}, {"token", ClientKeys::Instance().token}, {"version", VERSION}});
    Events::Instance().Raise(events::ServerRoomJoinEvent());
}

Table SFSBingoV2Impl::SpinKeys(int bet, int qtd, int card) const
{
    return {{"aposta", bet}, {"qtd", std::int8_t(qtd)}, {"cartela", card}, {"bet_index", Storage::Instance().CurrentBetIndex},
        {"platform", Storage::PlatformName}};
}

void SFSBingoV2Impl::CallSpin(int bet, int qtd)
{
    if (!StartSpin()) return;
    Table keys = SpinKeys(bet, qtd, cardID);
    const TutorialStep* lesson = TutorialManager::Instance().CurrentSpin();
    m_Guided = lesson && !lesson->IsFinish;
    if (m_Guided) keys.Set("step_id", lesson->ID);
    AskFor(Answer::Draw, m_Guided ? "tutorialSpin" : "solicitajogada", std::move(keys));
}

void SFSBingoV2Impl::CallSpinWithLuckyCard(int bet, int qtd, int card)
{
    if (!StartSpin()) return;
    AskFor(Answer::Draw, "solicitajogada", Table{{"cardID", card}}.With(SpinKeys(bet, qtd, card)));
}

void SFSBingoV2Impl::CallRoundOver()
{
    AskRoundOver("executado", Table{{"stauto", false}, {"finalizar", true}, {"platform", Storage::PlatformName}});
}

#ifndef NDEBUG
void SFSBingoV2Impl::callSimulate()
{
    callSFS("simulajogada", Table{{"jogada", "1"}, {"jogador", "UserID"}, {"senha", ClientKeys::Instance().testPassword}});
}
#endif

// Replies

void SFSBingoV2Impl::OnMachineLogin(const Value& reply)
{
    events::ServerLoginEvent event = TakeLogin(reply);
    event.cardNumbers = Bytes(reply, "numeros");
    event.cardQtd = Read<int>(reply, "qtd");
    cardID = Read<int>(reply, "cartela");
    m_Jackpot = Read<double>(reply, "acumulado");
    event.jackpot = GetShowJackpot();
    Events::Instance().Raise(event);
}

// The same reply brings rounds and extra balls. A round has "bolas".
void SFSBingoV2Impl::onSpin(const Value& reply)
{
    if (!reply.Has("bolas") && !reply.Has("extra")) throw std::runtime_error("neither a draw nor a ball");
    bool round = reply.Has("bolas");
    Expect(round ? Answer::Draw : Answer::Ball);
    StoreProgress(reply);
    m_CurrentTotalWin = Read<double>(reply, "ganho");
    if (round) TellDraw(reply);
    else TellBall(reply);
    dispatchUserEvent();
}

// What both have in common.
void SFSBingoV2Impl::ReadDraw(events::DrawEvent& event, const Value& reply)
{
    ReadOffer(event, reply);
    event.win = m_CurrentTotalWin;
    event.FreeBallIndex = Read<int>(reply, "gratis");
    event.FreeEBBallIndexes = Ints(reply, "freeEbs");
    event.magic_ball_pos = Read<int>(reply, "magic_ball_pos", -1);
    event.reply = reply;
    OnSpinResponseExpand(event, reply);
}

void SFSBingoV2Impl::TellDraw(const Value& reply)
{
    events::ServerSpinEvent event;
    ReadDraw(event, reply);
    event.numbers = Bytes(reply, "bolas");
    event.zoduvaRazu = Read<int>(reply, "random_select_ball_position_buff", -1);
    Events::Instance().Raise(event);
}

void SFSBingoV2Impl::TellBall(const Value& reply)
{
    events::ServerEBEvent event;
    ReadDraw(event, reply);
    event.number = Read<int>(reply, "extra");
    Events::Instance().Raise(event);
}

void SFSBingoV2Impl::OnRoundOverExpand(events::ServerRoundOverResponseEvent& event, const Value& reply)
{
    event.missed_ebs = Bytes(reply, "extrasnaocompradas");
}

void SFSBingoV2Impl::onChangeNumbers(const Value& reply)
{
    if (!reply.Has("numeros")) throw std::runtime_error("new cards without numbers");
    if (m_Asked != Answer::Numbers) return; // he has pressed twice, or plays already: a draw names the cards that it is for
    m_Asked = Answer::None;
    cardID = Read<int>(reply, "cartela");
    events::ServerChangeNumberEvent event;
    event.cardNumbers = Bytes(reply, "numeros");
    event.reply = reply;
    Events::Instance().Raise(event);
}
