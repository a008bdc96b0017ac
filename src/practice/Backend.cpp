#include "practice/Backend.h"
#include "engine/Json.h"
#include "practice/Daily25.h"
#include "practice/others/OtherServer.h"
#include <algorithm>

namespace practice {

namespace {

constexpr std::size_t KeptAnswers = 16; // for each player

void KeepAnswer(Account& player, const std::string& number, const Table& reply)
{
    if (!player.hidden["answers"]) player.hidden.Set("answers", List());
    List& answers = *player.hidden["answers"].AsList();
    if (answers.size() >= KeptAnswers) answers.erase(answers.begin());
    answers.push_back(Table{{"call", number}, {"reply", Value(reply).Copy()}});
}

// An old answer, with what may have changed since.
Table Renewed(const Table& reply, const Account& player)
{
    Table renewed = reply.With({{"balance", player.Balance()}});
    for (const char* state : {"mission", "puzzle"})
        if (reply.Find(state)) renewed.Set(state, player.login[state]);
    return renewed;
}

}

Backend::Backend(World& world) : m_World(world)
{
    AddSignIn(*this);
    AddBonuses(*this);
    AddMissions(*this);
    AddGifts(*this);
    AddDaily25(*this);
    AddProfile(*this);
    AddFriends(*this);
    AddOffers(*this);
    AddClubs(*this);
}

const Backend::Entry* Backend::Find(const std::string& name, const Table& values) const
{
    std::string type = values[values.Find("bonus_type") ? "bonus_type" : "type"].Text();
    auto found = m_Actions.find(name + "/" + type);
    if (found == m_Actions.end()) found = m_Actions.find(name);
    return found == m_Actions.end() ? nullptr : &found->second;
}

WebReply Backend::Answer(const WebRequest& request)
{
    Call call{m_World, request.query.With(request.form)};
    if (auto more = ReadJson(call["json"].TextView()); more && more->IsTable()) call.values = call.values.With(*more->AsTable());
    std::string name = request.page == "cmd.php" ? call["action"].Text() : request.page;
    const Entry* entry = Find(name, call.values);
    if (!entry) return {.body = R"({"status":"error","msg":"no such command"})", .status = request.page == "cmd.php" ? 200 : 404};

    using enum Mishaps::What;
    Mishaps::Mishap mishap = m_World.mishaps.Take(name, name == "track_mobile_log.php"); // nobody waits for that one
    if (mishap.what == Lose) return Sent({}, mishap);
    Table answer = CarryOut(call, *entry, mishap.what == Refuse);
    if (m_World.speaksOtherwise) answer = SaidOtherwise(answer);
    else answer.Set("call", call["call"].Integer()); // so the game numbers its calls, and may ask again
    if (mishap.with) answer = answer.With(*mishap.with.AsTable());
    return Sent({.body = WriteJson(answer)}, mishap);
}

WebReply Backend::Sent(WebReply reply, const Mishaps::Mishap& mishap)
{
    reply.delay = mishap.seconds;
    reply.dropped = mishap.what == Mishaps::What::Drop || mishap.what == Mishaps::What::Lose;
    if (mishap.what == Mishaps::What::Spoil) reply.body.resize(reply.body.size() / 2);
    return reply;
}

// The game numbers its calls, and repeats one whose answer was lost. A repeated call gets the same answer and isn't carried out again,
// even if the server was started anew meanwhile, so the answers are kept with the player.
Table Backend::CarryOut(Call& call, const Entry& entry, bool refuses)
{
    if (auto player = m_World.accounts.Find(call["uid"].Integer()); player && player->IsSession(call["sid"])) {
        call.player = player;
        m_World.Heard(*player);
        player->EndLift(m_World.now);
    }
    const std::string number = call["call"].Text() + " of " + call["sid"].Text();
    if (auto farewell = m_Farewells.find(number); farewell != m_Farewells.end()) return farewell->second;
    const bool numbered = call.player && entry.needsPlayer && call["call"];
    if (numbered)
        if (Value before = FindIn(call.player->hidden["answers"], "call", number))
            return Renewed(*before["reply"].AsTable(), *call.player).With({{"time", m_World.now}});

    Table reply = refuses ? Refused("not today") : entry.needsPlayer && !call.player ? Refused("no session") : entry.action(call);
    if (!reply.Find("status")) reply.Set("status", "ok");
    if (!reply.Find("time")) reply.Set("time", m_World.now);
    if (call.player) m_World.accounts.Changed(call.player->Id());
    if (!numbered) return reply;
    if (call.player) KeepAnswer(*call.player, number, reply);
    else m_Farewells[number] = reply; // this call has deleted the account
    return reply;
}

}
