#include "practice/SharedRoom.h"
#include "engine/Letters.h"
#include "engine/Log.h"

namespace practice {

namespace {

constexpr double BalancesEvery = 0.2, TalkEvery = 1; // seconds
constexpr double LongestRound = 600;                 // seconds
constexpr std::size_t LongestLine = 200;             // letters

}

SharedRoom::SharedRoom(const RoomHouse& house, const std::string& zone, const std::string& name, int most)
    : m_World(house.world), m_Server(house.server), m_Zone(zone), m_Room(house.server.AddRoom(zone, name, most))
{}

void SharedRoom::Enter(wire::User& user, std::shared_ptr<Account> account)
{
    Guest& guest = m_Guests.emplace(user.id, Guest{user, std::move(account), {}, 0}).first->second;
    TellBalances(guest);
    Joined(guest);
}

void SharedRoom::Leave(const wire::User& user)
{
    auto guest = m_Guests.find(user.id);
    if (guest == m_Guests.end()) return;
    Left(guest->second);
    m_World.accounts.Changed(guest->second.account->Id());
    m_Guests.erase(guest);
}

void SharedRoom::ComeBack(const wire::User& user)
{
    auto guest = m_Guests.find(user.id);
    if (guest == m_Guests.end()) return;
    guest->second.balances.clear();
    TellBalances(guest->second);
}

void SharedRoom::Finish()
{
    SetSpeed(1);
    for (double end = m_Time + LongestRound; m_Time < end && !Sleeps();) Pass(m_Last, 1);
}

SharedRoom::Messages SharedRoom::Answer(const wire::User& user, const std::string& command, const Value& keys)
{
    auto guest = m_Guests.find(user.id);
    if (guest == m_Guests.end()) return {};
    Messages messages = Answer(guest->second, command, keys);
    TellBalances(guest->second);
    return messages;
}

void SharedRoom::Pass(double now, double passed)
{
    m_Last = now;
    if (Sleeps()) return;
    double end = m_Time + passed * m_Speed;
    while (!m_Calls.empty() && m_Calls.begin()->first <= end) { // each call at its own time, even if much time has passed at once
        auto due = m_Calls.extract(m_Calls.begin());
        m_Time = due.key();
        try {
            due.mapped()();
        } catch (...) {
            LogFailure("The clock of " + m_Room.name);
        }
    }
    m_Time = end;
    if (now < m_NextBalances) return;
    m_NextBalances = now + BalancesEvery;
    for (auto& [id, guest] : m_Guests) TellBalances(guest);
}

void SharedRoom::TellBalances(Guest& guest)
{
    const Account& player = *guest.account;
    std::vector<double> balances{player.Coins(), player.Chips(), player.Experience(), double(player.Level())};
    if (balances == guest.balances) return;
    m_World.accounts.Changed(player.Id());
    guest.balances = balances;
    Set(guest,
        {{"soft_money", balances[0], true}, {"hard_currency", balances[1], true}, {"xp", balances[2], true},
            {"level", player.Level(), true}});
}

void SharedRoom::Tell(std::string_view command, const Value& keys)
{
    for (const Message& message : m_World.Worded({{std::string(command), keys}})) m_Server.Send(m_Room, message.command, message.keys);
}

void SharedRoom::Tell(const Guest& guest, std::string_view command, const Value& keys)
{
    for (const Message& message : m_World.Worded({{std::string(command), keys}}))
        m_Server.Send(guest.user, message.command, message.keys, &m_Room);
}

void SharedRoom::TellClosed(bool closed)
{
    auto time = [&](double ahead) { return DateText(m_World.now + ahead); };
    Set({{"timePlan", Table{{"currentTime", time(0)}, {"startTime", time(3600)}, {"endTime", time(5 * 3600)}, {"isLocked", closed}}}});
}

bool SharedRoom::MaySay(const wire::User& user, std::string& text)
{
    auto guest = m_Guests.find(user.id);
    if (guest == m_Guests.end() || text.empty() || m_Last < guest->second.mayTalk) return false;
    if (!Says(guest->second, text)) return false;
    guest->second.mayTalk = m_Last + TalkEvery;
    return true;
}

bool SharedRoom::Says(Guest&, std::string& text)
{
    Shorten(text, LongestLine);
    return true;
}

std::vector<wire::Variable> ProfileOf(const Account& player)
{
    std::vector<wire::Variable> profile{{"external_uid", std::to_string(player.Id())}};
    if (auto [network, account] = player.ShownAs(); account)
        profile.insert(profile.end(),
            {{"name", account["first_name"]}, {"platform", network}, {"platformId", account["id"]}, {"pic", account["picture"].Text()}});
    return profile;
}

}
