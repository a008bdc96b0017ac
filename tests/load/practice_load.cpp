#include "engine/Random.h"
#include "practice/TestPlayer.h"
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <deque>

// A full house on this machine: a thousand people, spread over the lobby, machines, a live room and the clubs, each faster than
// anybody would be. Says how long answers took and ends after some seconds; fails when one in a hundred takes more than 20 ms.
namespace {

enum class Pastime { Lobby, Machine, Room, Club };
constexpr struct {
    Pastime pastime;
    int people;
} House[] = {{Pastime::Machine, 300}, {Pastime::Room, 50}, {Pastime::Club, 150}, {Pastime::Lobby, 500}};
constexpr int Machines[] = {39, 42, 44, 48, 50}, Hall = 72;
constexpr double Lasts = 8, Allowed = 0.02;                 // seconds
constexpr double ShortestThought = 0.2, LongestThought = 1; // between an answer and the next tap

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

class Guest {
public:
    Guest(const PracticeServer& server, int number, Pastime pastime)
        : m_Player(server, "phone " + std::to_string(number)), m_Pastime(pastime),
          m_Game(Machines[std::size_t(number) % std::size(Machines)]), m_Port(server.GamePort())
    {}

    bool Enter(PracticeServer& server)
    {
        if (!m_Player.SignIn()) return false;
        server.Script(R"({"level": 60, "coins": 1000000})");
        m_Player.Line().Connect("127.0.0.1", m_Port);
        return true;
    }

    void Live(double now, Random& random, std::vector<double>& waits)
    {
        wire::Client& line = m_Player.Line();
        line.Update(now);
        while (auto event = line.Next()) {
            using enum wire::Event::Kind;
            if (event->kind == Connection) line.Login(Zone(), m_Player.login["user"]["id"].Text(), m_Player.Session());
            else if (event->kind == Login) Arrived(now);
            else if (event->kind == RoomJoin && m_Pastime == Pastime::Machine) Ask(now, "iniciar", Table{{"tipo", "jogar"}});
            else if (event->kind == RoomJoin) {
                Buy();
                settled = true;
            } else if (event->kind == ConnectionLost) lost = true;
            else if (event->kind == RoomVariablesUpdate && m_Pastime == Pastime::Room && std::ranges::count(event->changed, "gameState"))
                Buy();
            else if (event->kind == ExtensionResponse && Awaited(event->text)) Answered(*event, now, random, waits);
        }
        if (!m_Next || now < m_Next) return;
        m_Next = 0;
        if (m_Pastime == Pastime::Club) Ask(now, "get_club_list");
        else if (m_InRound) Ask(now, m_Offered ? "creditar" : "executado");
        else Ask(now, "solicitajogada", Table{{"aposta", 1}, {"qtd", std::int8_t(4)}});
    }

    bool Looks() const { return m_Pastime == Pastime::Lobby; }
    bool settled = false, lost = false;

private:
    std::string Zone() const
    {
        switch (m_Pastime) {
        case Pastime::Machine: return "Zona" + std::to_string(m_Game);
        case Pastime::Room: return "MultiplayerZone";
        case Pastime::Club: return "VipClub";
        case Pastime::Lobby: break;
        }
        return "Generic";
    }

    void Arrived(double now)
    {
        if (m_Pastime == Pastime::Machine) m_Player.Line().Join("Sala" + std::to_string(m_Game));
        else if (m_Pastime == Pastime::Room) m_Player.Line().Join("Multi" + std::to_string(Hall));
        else if (m_Pastime == Pastime::Club) Ask(now, "get_club_list");
        else {
            m_Player.Call("login_lobby");
            settled = true;
        }
    }

    void Buy() { m_Player.Line().Call("buyCard", Table{{"amount", 1}, {"multiple", 1}}, m_Player.Line().LastRoom().get()); }

    static bool Awaited(const std::string& answer)
    {
        return answer == "respostainiciar" || answer == "jogada" || answer == "jogadafinalizada" || answer == "erro" ||
            answer == "get_club_list";
    }

    void Ask(double now, const char* command, Table keys = {})
    {
        m_Asked = now;
        m_Player.Call(command, std::move(keys));
    }

    void Answered(const wire::Event& answer, double now, Random& random, std::vector<double>& waits)
    {
        if (settled) waits.push_back(now - m_Asked);
        settled = true;
        m_InRound = answer.text == "jogada";
        m_Offered = answer.data["tembolaextra"].Bool();
        m_Next = now + random.Between(int(ShortestThought * 1000), int(LongestThought * 1000)) / 1000.0;
    }

    TestPlayer m_Player;
    Pastime m_Pastime;
    int m_Game, m_Port;
    double m_Asked = 0, m_Next = 0;
    bool m_InRound = false, m_Offered = false;
};

int Fail(const char* why)
{
    std::fprintf(stderr, "%s\n", why);
    return 1;
}

}

int main()
{
    PracticeServer server;
    Random random(1);
    std::deque<Guest> guests;
    std::vector<double> waits;
    for (const auto& [pastime, people] : House)
        for (int i = 0; i < people; ++i)
            if (!guests.emplace_back(server, int(guests.size()), pastime).Enter(server)) return Fail("a guest couldn't sign in");

    double end = 0, giveUp = Now() + 20;
    for (int turn = 0; !end || Now() < end; ++turn) {
        for (Guest& guest : guests)
            // a player who only looks on needs no attention all the time
            if (turn % 20 == 0 || !guest.Looks()) guest.Live(Now(), random, waits);
        if (end || turn % 20) continue;
        if (std::ranges::all_of(guests, &Guest::settled)) {
            waits.clear();
            end = Now() + Lasts;
        } else if (Now() > giveUp) return Fail("they don't all get in");
    }
    if (std::ranges::any_of(guests, &Guest::lost) || waits.empty()) return Fail("a line was lost");

    std::ranges::sort(waits);
    auto below = [&](double part) { return waits[std::size_t(part * double(waits.size() - 1))]; };
    std::printf("%zu people: %zu answers, half of them within %.1f ms, 99 of 100 within %.1f ms, the last after %.1f ms\n", guests.size(),
        waits.size(), below(0.5) * 1000, below(0.99) * 1000, waits.back() * 1000);
    return below(0.99) < Allowed ? 0 : 1;
}
