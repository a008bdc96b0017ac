#include "engine/Random.h"
#include "practice/TestPlayer.h"
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <deque>

// A full house on this machine: a thousand people look at the lobby while two hundred play bingo, each faster than anybody
// would. Says how long answers took and ends after some seconds; fails when one in a hundred takes more than 20 ms.
namespace {

constexpr int Idle = 1000, Playing = 200;
constexpr double Lasts = 8, Allowed = 0.02;                        // seconds
constexpr double ShortestThought = 0.2, LongestThought = 1;        // between an answer and the next tap

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

class Guest {
public:
    Guest(const PracticeServer& server, int number) : m_Player(server, "phone " + std::to_string(number)), m_Plays(number < Playing), m_Port(server.GamePort()) {}

    bool Enter()
    {
        if (!m_Player.SignIn()) return false;
        m_Player.Line().Connect("127.0.0.1", m_Port);
        return true;
    }

    void Live(double now, Random& random, std::vector<double>& waits)
    {
        wire::Client& line = m_Player.Line();
        line.Update(now);
        while (auto event = line.Next()) {
            using enum wire::Event::Kind;
            if (event->kind == Connection) line.Login(m_Plays ? "Zona39" : "Generic", m_Player.login["user"]["id"].Text(), m_Player.Session());
            else if (event->kind == Login && m_Plays) line.Join("Sala39");
            else if (event->kind == Login) line.Call("login_lobby"), settled = true;
            else if (event->kind == RoomJoin) Ask(now, "iniciar", Table{{"tipo", "jogar"}});
            else if (event->kind == ConnectionLost) lost = true;
            else if (event->kind == ExtensionResponse && Awaited(event->text)) Answered(*event, now, random, waits);
        }
        if (m_Plays && m_Next && now >= m_Next) {
            m_Next = 0;
            if (m_InRound) Ask(now, m_Offered ? "creditar" : "executado");
            else Ask(now, "solicitajogada", Table{{"aposta", 1}, {"qtd", std::int8_t(4)}});
        }
    }

    bool settled = false, lost = false;

private:
    static bool Awaited(const std::string& answer) { return answer == "respostainiciar" || answer == "jogada" || answer == "jogadafinalizada" || answer == "erro"; }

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
    bool m_Plays;
    int m_Port;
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
    for (int i = 0; i < Idle + Playing; ++i)
        if (!guests.emplace_back(server, i).Enter()) return Fail("a guest couldn't sign in");

    double end = 0, giveUp = Now() + 20;
    for (int turn = 0; !end || Now() < end; ++turn) {
        int all = turn % 20 ? Playing : Idle + Playing;            // who only looks on needn't be looked after all the time
        for (int i = 0; i < all; ++i) guests[std::size_t(i)].Live(Now(), random, waits);
        if (end || turn % 20) continue;
        if (std::ranges::all_of(guests, &Guest::settled)) {
            waits.clear();
            end = Now() + Lasts;
        } else if (Now() > giveUp) return Fail("they don't all get in");
    }
    if (std::ranges::any_of(guests, &Guest::lost) || waits.empty()) return Fail("a line was lost");

    std::ranges::sort(waits);
    auto below = [&](double part) { return waits[std::size_t(part * double(waits.size() - 1))]; };
    std::printf("%d look on, %d play: %zu answers, half of them within %.1f ms, 99 of 100 within %.1f ms, the last after %.1f ms\n",
                Idle, Playing, waits.size(), below(0.5) * 1000, below(0.99) * 1000, waits.back() * 1000);
    return below(0.99) < Allowed ? 0 : 1;
}
