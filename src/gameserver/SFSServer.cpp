#include "gameserver/SFSServer.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "gameserver/ReplyKeys.h"

SFSServer::SFSServer(int gameID) : SFSServer(gameID, {.zone = "Zona" + std::to_string(gameID), .room = "Sala" + std::to_string(gameID)}) {}

void SFSServer::Lost(const std::string& reason)
{
    if (m_SpinStarted) SocialImpl::Instance().HasRoundPending = true; // what it has won waits there
    GameLine::Lost(reason);
}

Table SFSServer::Farewell() { return {{"currentWon", GetCurrentTotalWin()}, {"openRound", std::exchange(m_SpinStarted, false)}}; }

void SFSServer::Take(const wire::Event& event)
{
    GameLine::Take(event);
    if (event.kind == wire::Event::UserVariablesUpdate) OnUserVarUpdate(event);
}

bool SFSServer::IsNews(std::string_view cmd) const { return cmd == "atualizaacumulado" || cmd == "jackpotWin" || cmd.starts_with("trm."); }

void SFSServer::onError(const Value& reply)
{
    EndSpin(); // the round that was asked for doesn't come
    Events::Instance().Raise(events::ServerInternalError(Table{{"message", Read<std::string>(reply, "mensagem")}}));
}

bool SFSServer::StartSpin() { return !std::exchange(m_SpinStarted, true); }

void SFSServer::dispatchUserEvent() { Events::Instance().Raise(events::ServerUserUpdateEvent(Table{{"isVideoBingo", true}})); }

void SFSServer::CallRecordLowBalance(int bet, const std::string& action) { Send("out_of_coins", Table{{"bet", bet}, {"action", action}}); }

// What every machine is told

void SFSServer::NameReplies()
{
    for (const char* login : {"login", "respostalogin", "respostainiciar"}) On(login, &SFSServer::OnMachineLogin);
    On("atualizaacumulado", &SFSServer::OnJackpotUpdate);
    On("jackpotWin", &SFSServer::OnJackpotWin);
    On("erro", &SFSServer::onError);
    On("trm.onLogin", &SFSServer::OnTournament<events::ServerTournamentOnLogin>);
    On("trm.upcoming", &SFSServer::OnTournament<events::ServerTournamentPreEvent>);
    On("trm.start", &SFSServer::OnTournament<events::ServerTournamentStartEvent>);
    On("tournament_user_level_up", &SFSServer::OnTournament<events::ServerTournamentUserLevelUp>);
    for (const char* update : {"trm.preUpdate", "trm.update"}) On(update, &SFSServer::OnTournamentUpdate);
    On("trm.tresholdUpdate", &SFSServer::OnTournamentThreshold);
    On("trm.end", &SFSServer::OnTournamentEnd);
    On("getTournamentArena", &SFSServer::OnTournamentList);
    for (const char* join : {"pre_join_tournament", "join_tournament"}) On(join, &SFSServer::OnTournamentJoin);
}

void SFSServer::OnMachineLogin(const Value& reply)
{
    m_Bets.clear();
    const Value& bets = reply["betConfig"];
    for (std::size_t i = 0; i < bets.Size(); ++i) m_Bets.push_back({Read<int>(bets[i], "bet"), Read<double>(bets[i], "jackpotRate")});
    m_TriggerLevel = Read<int>(reply, "tutorial_happy_hours_trigger_level");
    if (const Value& award = reply["tutorial_free_spin_award"])
        Events::Instance().Raise(events::TutorialFreeSpinAwardDataEvent(Table{{"tutorial_free_spin_award", award}}));
    TellHappyHours(reply);
}

void SFSServer::TellHappyHours(const Value& reply)
{
    if (!reply.Has("happy_hours_start")) return;
    Value games = ReadReply(reply, "happy_hours_games", Kind::Ints);
    Events::Instance().Raise(events::ShortHappyHoursEvent(ReadReply(reply, "happy_hours_start", Kind::Date).Number(),
        ReadReply(reply, "happy_hours_end", Kind::Date).Number(), games.As<std::vector<int>>().value_or(std::vector<int>()),
        Read<std::int64_t>(reply, "happy_hours_min_bet")));
}

Table SFSServer::ParseMachineLogin(const Value& reply) const
{
    static constexpr ReplyKey keys[] = {
        {"happy_hours_start", "happy_hour_start_time", Kind::Date}, {"happy_hours_end", "happy_hour_end_time", Kind::Date},
        {"happy_hours_min_bet", "happy_hour_min_bet", Kind::Long}, {"happy_hours_games", "happy_hour_machines", Kind::Ints},
        {"jackpot_min_bet", "jackpot_min_bet", Kind::Int, When::Always}, {"puzzle_min_bet", "puzzle_min_bet", Kind::Long, When::Always},
        {"machineConfig", "machineConfig"}, // ballSpeed, ballDelay
    };
    Table table{{"gameID", m_GameID}};
    CopyReply(reply, keys, table);
    if (auto coins = reply["pigBank"].As<double>()) Storage::Instance().PigBankCoins = *coins;
    return table;
}

const BetVO* NearestBet(const std::vector<BetVO>& bets, double bet)
{
    for (std::size_t i = 0; i < bets.size(); ++i) {
        if (bets[i].Value < bet) continue;
        return i > 0 && bet - bets[i - 1].Value < bets[i].Value - bet ? &bets[i - 1] : &bets[i];
    }
    return bets.empty() ? nullptr : &bets.back();
}

// The jackpot

double SFSServer::GetShowJackpot() const
{
    const BetVO* bet = GetCurrentBetVO();
    return bet ? m_Jackpot * bet->JackpotRate : m_Jackpot;
}

void SFSServer::TellJackpot(bool switchBet)
{
    Table table{{"jackpot", GetShowJackpot()}};
    if (switchBet) table.Set("switchBet", true);
    Events::Instance().Raise(events::ServerJackpotUpdateEvent(std::move(table)));
}

void SFSServer::OnJackpotUpdate(const Value& reply)
{
    m_Jackpot = Read<double>(reply, "acumulado");
    TellJackpot(false);
}

void SFSServer::OnJackpotWin(const Value& reply)
{
    std::int64_t winner = reply["user_id"].Integer(); // comes as a number or as a text
    if (std::to_string(winner) != Storage::Instance().UserID.Get()) return;
    m_Jackpot = Read<double>(reply, "jackpot_double");
    Table table{{"user_id", winner}, {"jackpot", GetShowJackpot()}, {"gameID", m_GameID}};
    static constexpr ReplyKey keys[] = {
        {"jackpotWin", "jackpotWinAmount", Kind::Long, When::Always}, {"jackpot_pattern", "jackpot_pattern", Kind::Text}};
    CopyReply(reply, keys, table);
    Events::Instance().Raise(events::ServerJackpotWinEvent(std::move(table)));
}

void SFSServer::OnUserVarUpdate(const wire::Event& event)
{
    if (event.user != client().Me()) return;
    for (const std::string& name : event.changed) {
        QA::Log("user changed var: " + name);
        if (name == "current_win_league_points")
            Events::Instance().Raise(events::ServerUpdateLeaguePoint(Table{{"win", (*event.user)[name].As<double>().value_or(0)}}));
    }
}
