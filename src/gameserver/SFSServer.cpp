#include "gameserver/SFSServer.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/events/Balances.h"
#include "engine/Letters.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/LineEvents.h"
#include "gameserver/NewsEvents.h"
#include "gameserver/ReplyKeys.h"
#include "gameserver/TournamentEvents.h"

namespace {

std::optional<HappyHour> ReadHappyHour(const Value& reply)
{
    if (!reply.Has("happy_hours_start")) return {};
    return HappyHour{Date(reply, "happy_hours_start").value_or(0), Date(reply, "happy_hours_end").value_or(0),
        Ints(reply, "happy_hours_games"), Read<std::int64_t>(reply, "happy_hours_min_bet")};
}

}

SFSServer::SFSServer(int gameID) : SFSServer(gameID, {.zone = "Zona" + std::to_string(gameID), .room = "Sala" + std::to_string(gameID)}) {}

void SFSServer::Take(const wire::Event& event)
{
    GameLine::Take(event);
    if (event.kind == wire::Event::UserVariablesUpdate) OnUserVarUpdate(event);
}

bool SFSServer::IsNews(std::string_view cmd) const { return cmd == "atualizaacumulado" || cmd == "jackpotWin" || cmd.starts_with("trm."); }

bool SFSServer::IsAside(std::string_view cmd) const { return LowerCase(cmd).find("tournament") != std::string::npos; }

void SFSServer::onError(const Value& reply)
{
    EndSpin(); // the round that was asked for doesn't come
    Events::Instance().Raise(events::ServerInternalError(Read<std::string>(reply, "mensagem")));
}

bool SFSServer::StartSpin() { return !std::exchange(m_SpinStarted, true); }

void SFSServer::dispatchUserEvent() { Events::Instance().Raise(events::ServerUserUpdateEvent()); }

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
    if (const Value& award = reply["tutorial_free_spin_award"]) Events::Instance().Raise(events::TutorialFreeSpinAwardDataEvent(award));
    TellHappyHours(reply);
}

void SFSServer::TellHappyHours(const Value& reply)
{
    if (auto hour = ReadHappyHour(reply))
        Events::Instance().Raise(events::ShortHappyHoursEvent(hour->start, hour->end, hour->machines, hour->minBet));
}

events::ServerLoginEvent SFSServer::ParseMachineLogin(const Value& reply) const
{
    events::ServerLoginEvent event;
    event.reply = reply;
    event.happyHour = ReadHappyHour(reply);
    event.jackpot_min_bet = Read<std::int64_t>(reply, "jackpot_min_bet");
    event.puzzle_min_bet = Read<std::int64_t>(reply, "puzzle_min_bet");
    event.ballSpeed = reply["machineConfig"]["ballSpeed"].As<float>();
    event.ballDelay = reply["machineConfig"]["ballDelay"].As<float>();
    if (auto coins = reply["pigBank"].As<double>()) Storage::Instance().PigBankCoins = *coins;
    return event;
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
    events::ServerJackpotUpdateEvent event;
    event.jackpot = GetShowJackpot();
    event.switchBet = switchBet;
    Events::Instance().Raise(event);
}

void SFSServer::OnJackpotUpdate(const Value& reply)
{
    m_Jackpot = Read<double>(reply, "acumulado");
    TellJackpot(false);
}

// "jackpot_double" tells what is left in the jackpot; older servers have only "jackpot", in whole coins.
void SFSServer::OnJackpotWin(const Value& reply)
{
    TellJackpotWin(reply, Read<double>(reply, reply.Has("jackpot_double") ? "jackpot_double" : "jackpot"));
}

void SFSServer::TellJackpotWin(const Value& reply, double left)
{
    std::int64_t winner = reply["user_id"].Integer(); // comes as a number or as a text
    if (std::to_string(winner) != Storage::Instance().UserID.Get()) return;
    m_Jackpot = left;
    events::ServerJackpotWinEvent event;
    event.jackpotWinAmount = Read<double>(reply, "jackpotWin");
    event.jackpot = GetShowJackpot();
    event.jackpot_pattern = reply["jackpot_pattern"].Text();
    Events::Instance().Raise(event);
}

void SFSServer::OnUserVarUpdate(const wire::Event& event)
{
    if (event.user != client().Me()) return;
    for (const std::string& name : event.changed) {
        QA::Log("user changed var: " + name);
        if (name == "current_win_league_points")
            Events::Instance().Raise(events::ServerUpdateLeaguePoint((*event.user)[name].As<double>().value_or(0)));
    }
}
