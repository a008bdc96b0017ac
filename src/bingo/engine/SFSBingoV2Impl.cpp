#include "bingo/engine/SFSBingoV2Impl.h"
#include "bingo/engine/DrawKeys.h"
#include "core/QA.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "models/TutorialManager.h"
#include <stdexcept>

namespace {

constexpr ReplyKey LoginKeys[] = {
    {"creditos", "balance", Kind::Double, When::Always},
    {"numeros", "cardNumbers", Kind::Bytes, When::Always},
    {"qtd", "cardQtd", Kind::Int, When::Always},
    {"cartela", "cardID", Kind::Int, When::Always},
    {"acumulado", "jackpot", Kind::Double, When::Always},
    {"letras", "letras", Kind::Text},
    {"bonusBalls", "balls_collected", Kind::Text},
    {"bonusRounds", "bonusRounds", Kind::Text},
    {"luckmultis", "luck_multipliers", Kind::Text},
    {"bell_indexs", "bellIndexes", Kind::Ints},
    {"lemon_games_buffs", "bonusGameBetPairs"},
};

constexpr ReplyKey DrawKeys[] = {
    {"ganho", "win", Kind::Double, When::Always},
    {"gratis", "FreeBallIndex", Kind::Int},
    {"freeEbs", "FreeEBBallIndexes", Kind::Ints},
    {"free_eb_buff", "FreeBallIndexes", Kind::Ints},
    {"eb_colors_buff", "colorArray", Kind::Ints},
    {"random_select_ball_position_buff", "zoduvaRazu", Kind::Int},
    {"won_all_bells", "isWonWheel", Kind::Bool},
    {"buffID", "bonusID", Kind::Int},
    {"bomb_indexs", "bombIndexes", Kind::Ints},
    {"bonusGame", "bonusGame", Kind::Bool},
    {"puzzle_spin_amount", "puzzleSpinAmount", Kind::Int},
    {"puzzle_spin_target", "puzzleSpinTarget", Kind::Int},
    {"magic_ball_pos", "magic_ball_pos", Kind::Int},
};

constexpr ReplyKey ExtraBallKeys[] = {{"bonusBall", "ball_collected", Kind::Int}, {"extra", "number", Kind::Int, When::Always}};
constexpr ReplyKey RoundOverKeys[] = {
    {"extrasnaocompradas", "missed_ebs", Kind::Bytes},
    {"jackpot_min_bet", "jackpot_min_bet", Kind::Int},
    {"letra", "letters_collected", Kind::Int},
    {"luckMulti", "luckMulti", Kind::Int},
    {"bonusRound", "bonusRound", Kind::Int},
};

constexpr ReplyKey NumbersKeys[] = {
    {"numeros", "cardNumbers", Kind::Bytes, When::Always},
    {"mark_column_nums_buff", "markColumn", Kind::Ints},
    {"mark_num_per_card_buff", "markNumbers", Kind::Ints},
    {"bell_indexs", "bellIndexes", Kind::Ints},
};

// Room 54 marks balls with a multiplied line: ball -> line.
Value SuperLines(const Value& reply, int gameID)
{
    Table lines;
    if (gameID != 54) return lines;
    constexpr std::string_view mark = "superlinha-";
    for (std::size_t i = 0; i < reply["bolas"].Size(); ++i) {
        std::string ball = std::to_string(reply["bolas"][i].Int() & 255);
        const Value& texts = reply[ball];
        for (std::size_t each = 0; texts.Size() >= 3 && each < texts.Size(); ++each) {
            std::string text = texts[each].Text();
            if (text.find(mark) == std::string::npos || text.size() < 14) continue;
            if (Value line = text.substr(12, 2); line.Integer(-1) >= 0) lines.Set(ball, line.Int());
        }
    }
    return lines;
}

}

ClientKeys::ClientKeys()
{
    auto file = TheApp().files.player.Read("game_servers.json");
    Value keys = file ? ReadJson(*file).value_or(Value()) : Value();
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
    if (std::exchange(m_Asked, answer == m_Asked ? Answer::None : m_Asked) != answer) throw std::runtime_error("nobody asked for this");
}

void SFSBingoV2Impl::onJoinRoom()
{
    callSFS("iniciar", Table{{"tipo", "jogar"}, {"token", ClientKeys::Instance().token}, {"version", VERSION}});
    Events::Instance().Raise(events::ServerRoomJoinEvent(Table()));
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
    Table keys = SpinKeys(bet, qtd, card);
    keys.Set("cardID", card);
    AskFor(Answer::Draw, "solicitajogada", std::move(keys));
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
    Table table = TakeLogin(reply);
    CopyReply(reply, LoginKeys, table);
    cardID = Read<int>(reply, "cartela");
    m_Jackpot = Read<double>(reply, "acumulado");
    OnLoginExpand(table, reply);
    Events::Instance().Raise(events::ServerLoginEvent(std::move(table)));
}

// One reply answers both: with "bolas" it's a round, else a bought ball.
void SFSBingoV2Impl::onSpin(const Value& reply)
{
    if (!reply.Has("bolas") && !reply.Has("extra")) throw std::runtime_error("neither a draw nor a ball");
    Expect(reply.Has("bolas") ? Answer::Draw : Answer::Ball);
    StoreBalances(reply);
    m_CurrentTotalWin = Read<double>(reply, "ganho");
    Table table;
    CopyReply(reply, DrawKeys, table);
    CopyReply(reply, GameKeys, table);
    OnSpinResponseExpand(table, reply);
    bool round = reply.Has("bolas");
    if (round || reply.Has("extra")) {
        CopyReply(reply, round ? std::span<const ReplyKey>(BallsKeys) : ExtraBallKeys, table);
        CopyReply(reply, OfferKeys, table);
        table.Set("EBPrice", Price(reply, !round));
    }
    if (round) {
        table.Set("superLine", SuperLines(reply, GameID()));
        table.Set("free", -1);
        Events::Instance().Raise(events::ServerSpinEvent(std::move(table)));
    } else if (reply.Has("extra")) {
        table.Set("isLast", false);
        Events::Instance().Raise(events::ServerEBEvent(std::move(table)));
    }
    dispatchUserEvent();
}

void SFSBingoV2Impl::OnRoundOverExpand(Table& event, const Value& reply) { CopyReply(reply, RoundOverKeys, event); }

void SFSBingoV2Impl::onChangeNumbers(const Value& reply)
{
    if (!reply.Has("numeros")) throw std::runtime_error("new cards without numbers");
    Expect(Answer::Numbers);
    cardID = Read<int>(reply, "cartela");
    Table table;
    CopyReply(reply, NumbersKeys, table);
    Events::Instance().Raise(events::ServerChangeNumberEvent(std::move(table)));
}
