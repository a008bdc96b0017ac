#include "practice/Backend.h"
#include "engine/Json.h"

namespace practice {

Backend::Backend(World& world) : m_World(world)
{
    AddLogin(*this);
}

const Backend::Entry* Backend::Find(const WebRequest& request, const Table& values) const
{
    std::string name = request.page == "cmd.php" ? values["action"].Text() : request.page;
    std::string type = values[values.Find("bonus_type") ? "bonus_type" : "type"].Text();
    auto found = m_Actions.find(name + "/" + type);
    if (found == m_Actions.end()) found = m_Actions.find(name);
    return found == m_Actions.end() ? nullptr : &found->second;
}

WebReply Backend::Answer(const WebRequest& request)
{
    Call call{m_World, request.query.With(request.form)};
    if (auto more = ReadJson(call["json"].TextView()); more && more->IsTable()) call.values = call.values.With(*more->AsTable());
    const Entry* entry = Find(request, call.values);
    if (!entry) return {.body = R"({"status":"error","msg":"no such command"})", .status = request.page == "cmd.php" ? 200 : 404};

    auto player = m_World.accounts.Find(call["uid"].Integer());
    if (player && !call["sid"].Text().empty() && player->hidden["sid"].TextView() == call["sid"].TextView()) call.player = player;
    Table reply = entry->needsPlayer && !call.player ? Refused("no session") : entry->action(call);
    if (!reply.Find("status")) reply.Set("status", "ok");
    if (!reply.Find("time")) reply.Set("time", m_World.now);
    if (call.player) m_World.accounts.Changed(call.player->Id());
    return {.body = WriteJson(reply)};
}

}
