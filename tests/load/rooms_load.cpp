#include "practice/TestPlayer.h"
#include "practice/rooms/ClassicRoom.h"
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <deque>
#include <map>

// A thousand people play in ten live rooms on this machine: each buys a card and marks its numbers. Says how long a ball took from the
// first who heard of it to the last in his room; fails when that was ever more than 50 ms, or when one wasn't heard by all.
namespace {

constexpr int Rooms = 10, Players = 1000, FirstRoom = 701; // numbers of games that there are not
constexpr double Lasts = 30, Allowed = 0.05;               // seconds

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

struct Heard {
    double first = 0, last = 0;
    int by = 0;
};
using Balls = std::map<std::vector<int>, Heard>; // by all that were drawn so far

class Guest {
public:
    Guest(const PracticeServer& server, int number)
        : m_Player(server, "phone " + std::to_string(number)), m_Room("Multi" + std::to_string(FirstRoom + number % Rooms)),
          m_Port(server.GamePort())
    {}

    bool Enter()
    {
        if (!m_Player.SignIn()) return false;
        m_Player.Line().Connect("127.0.0.1", m_Port);
        return true;
    }

    void Live(double now, Balls& balls)
    {
        wire::Client& line = m_Player.Line();
        line.Update(now);
        while (auto event = line.Next()) {
            using enum wire::Event::Kind;
            if (event->kind == Connection) line.Login("MultiplayerZone", m_Player.login["user"]["id"].Text(), m_Player.Session());
            else if (event->kind == Login) line.Join(m_Room);
            else if (event->kind == RoomJoin) Buy();
            else if (event->kind == ConnectionLost) lost = true;
            else if (event->kind == UserVariablesUpdate && event->user->id == line.Me()->id &&
                std::ranges::count(event->changed, "cards")) {
                m_Card = (*event->user)["cards"][0];
                plays = true;
            } else if (event->kind == RoomVariablesUpdate && std::ranges::count(event->changed, "gameState") &&
                (*event->room)["gameState"].TextView() != "PLAYING") {
                m_Card = {};
                Buy();
            } else if (event->kind == RoomVariablesUpdate && std::ranges::count(event->changed, "calledBingoNumbers"))
                Hear((*event->room)["calledBingoNumbers"], balls);
        }
    }

    bool plays = false, lost = false;

private:
    void Buy() { m_Player.Line().Call("buyCard", Table{{"amount", 1}, {"multiple", 1}}, m_Player.Line().LastRoom().get()); }
    void Hear(const Value& drawn, Balls& balls)
    {
        auto numbers = drawn.As<std::vector<int>>();
        if (!numbers || numbers->empty()) return;
        Heard& heard = balls[*numbers];
        heard.last = Now();
        if (!heard.by++) heard.first = heard.last;
        auto own = m_Card["numbers"].ListOf<int>();
        if (auto cell = std::ranges::find(own, numbers->back()); cell != own.end())
            m_Player.Line().Call(
                "numberSelect", Table{{"uuid", m_Card["uuid"]}, {"index", int(cell - own.begin())}}, m_Player.Line().LastRoom().get());
    }

    TestPlayer m_Player;
    std::string m_Room;
    int m_Port;
    Value m_Card;
};

int Fail(const char* why)
{
    std::fprintf(stderr, "%s\n", why);
    return 1;
}

}

int main()
{
    PracticeServer::Settings settings;
    for (int i = 0; i < Rooms; ++i)
        settings.rooms.push_back([i](const practice::RoomHouse& house) {
            auto rules = practice::ReadRoom<practice::ClassicRules>(house.world, "classic");
            rules.id = FirstRoom + i;
            rules.countDown = 8;
            return std::make_unique<practice::ClassicRoom>(house, rules);
        });
    PracticeServer server(settings);
    std::deque<Guest> guests;
    for (int i = 0; i < Players; ++i)
        if (!guests.emplace_back(server, i).Enter()) return Fail("a guest couldn't sign in");

    std::vector<Balls> balls(Rooms);
    double end = 0, giveUp = Now() + 200; // a round may have begun without some
    while (!end || Now() < end) {
        for (int i = 0; i < Players; ++i) guests[std::size_t(i)].Live(Now(), balls[std::size_t(i % Rooms)]);
        if (end) continue;
        if (std::ranges::all_of(guests, &Guest::plays)) {
            for (Balls& each : balls) each.clear();
            end = Now() + Lasts;
        } else if (Now() > giveUp) return Fail("they don't all get a card");
    }
    if (std::ranges::any_of(guests, &Guest::lost)) return Fail("a line was lost");

    std::vector<double> spans;
    for (const Balls& each : balls)
        for (const auto& [numbers, heard] : each) {
            if (heard.by == Players / Rooms) spans.push_back(heard.last - heard.first);
            else if (heard.by < Players / Rooms && heard.last < end - 1 && heard.first > end - Lasts + 1)
                return Fail("not everybody heard a ball");
        }
    if (spans.empty()) return Fail("no ball was drawn");
    std::ranges::sort(spans);
    std::printf("%d play in %d rooms: %zu balls, half of them at all within %.1f ms, the last after %.1f ms\n", Players, Rooms,
        spans.size(), spans[spans.size() / 2] * 1000, spans.back() * 1000);
    return spans.back() < Allowed ? 0 : 1;
}
