#include "practice/Backend.h"
#include "practice/Daily25.h"
#include "engine/Json.h"
#include <algorithm>

namespace practice {

namespace {
constexpr std::size_t KeptAnswers = 16; // for a player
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
    Table answer = Carry(call, *entry, mishap.what == Refuse);
    if (mishap.with) answer = answer.With(*mishap.with.AsTable());
    return Sent({.body = WriteJson(answer)}, mishap);
}

WebReply Backend::Sent(WebReply reply, const Mishaps::Mishap& mishap)
{
    reply.delay = mishap.seconds;
    reply.dropped = mishap.what == Mishaps::What::Drop;
    if (mishap.what == Mishaps::What::Spoil) reply.body.resize(reply.body.size() / 2);
    return reply;
}

// What was carried out can't be refused any more, however often it is asked for.
Table Backend::Carry(Call& call, const Entry& entry, bool refuses)
{
    auto player = m_World.accounts.Find(call["uid"].Integer());
    if (player && player->IsSession(call["sid"])) call.player = player, m_World.Heard(*player);
    if (call.player) call.player->EndLift(m_World.now);
    std::string number = call["call"].Text();
    bool deleted = !player && m_Answered.contains(call["uid"].Integer()); // the answer that told him so may have been lost
    auto* answered = (call.player || deleted) && !number.empty() ? &m_Answered[call["uid"].Integer()] : nullptr;
    if (answered) {
        number += " of " + call["sid"].Text();
        auto before = std::ranges::find(*answered, number, &Answered::call);
        if (before != answered->end() && deleted) return before->reply;
        if (before != answered->end()) // his balances may have changed since then
            return before->reply.With({{"time", m_World.now}, {"balance", call.player->Balance()}});
    }

    Table reply = refuses ? Refused("not today") : entry.needsPlayer && !call.player ? Refused("no session") : entry.action(call);
    if (!reply.Find("status")) reply.Set("status", "ok");
    if (!reply.Find("time")) reply.Set("time", m_World.now);
    if (call.player) m_World.accounts.Changed(call.player->Id());
    if (answered) {
        answered->push_front({number, reply});
        if (answered->size() > KeptAnswers) answered->pop_back();
    }
    return reply;
}

}
