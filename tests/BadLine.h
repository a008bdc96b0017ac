#pragma once
#include "engine/Letters.h"
#include "wire/Line.h"
#include <atomic>
#include <cerrno>
#include <chrono>
#include <mutex>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <stdexcept>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// A network between a game and its server that does something to one message. Messages are counted in each direction from 0: at
// the backend's door requests and answers, at the game servers' their frames.
class BadLine {
public:
    enum class Door { Web, Games };
    // The line breaks before it or in its middle; it comes twice, or never, or late together with all that follows; or the line stays
    // open and carries nothing any more.
    enum class What { Nothing, Cut, Halve, Double, Swallow, Delay, Silence };
    struct Fault {
        What what = What::Nothing;
        bool asked = true; // on its way to the server
        int message = 0;
    };

    BadLine(Door door, int serverPort, const Fault& fault);
    ~BadLine();
    int Port() const { return m_Listener.Port(); }
    int Passed(bool asked) const { return m_Passed[asked]; } // messages so far
    void CatchUp(); // carries what has come by now. A test whose clock is faster than this machine's calls it in each frame

private:
    struct Half {
        int from, to;
        std::string bytes;
        std::string late; // a message that is held back
        std::chrono::steady_clock::time_point until = {};
    };
    struct Talk {
        Half asked, told;
    };

    static constexpr std::chrono::milliseconds Late{60}; // much longer for a game whose clock runs faster

    void Run();
    std::vector<pollfd> Sockets();
    int Dial() const;
    static bool Send(int to, std::string_view text);
    bool Carry(Half& half, bool asked); // false: the line is over
    bool Pass(Half& half, bool asked, const std::string& message);
    std::size_t FirstMessage(const std::string& bytes) const; // its length; 0: it hasn't all come

    Door m_Door;
    int m_ServerPort;
    Fault m_Fault;
    wire::Listener m_Listener;
    std::vector<Talk> m_Talks;
    int m_Silent = -1; // the end of a talk that has fallen silent
    std::atomic<int> m_Passed[2] = {0, 0};
    std::atomic<bool> m_IsOver = false;
    std::mutex m_Lock; // of the talks
    std::thread m_Thread;
};

inline BadLine::BadLine(Door door, int serverPort, const Fault& fault) : m_Door(door), m_ServerPort(serverPort), m_Fault(fault)
{
    if (!m_Listener.Listen()) throw std::runtime_error("no port is free");
    m_Thread = std::thread([this] { Run(); });
}

inline BadLine::~BadLine()
{
    m_IsOver = true;
    m_Thread.join();
    for (const Talk& talk : m_Talks) {
        close(talk.asked.from);
        close(talk.asked.to);
    }
}

inline void BadLine::Run()
{
    while (!m_IsOver) {
        std::vector<pollfd> polls = Sockets();
        poll(polls.data(), polls.size(), 5);
        CatchUp();
    }
}

inline std::vector<pollfd> BadLine::Sockets()
{
    std::lock_guard guard(m_Lock);
    std::vector<pollfd> polls{m_Listener.Poll(0)};
    for (const Talk& talk : m_Talks) polls.insert(polls.end(), {{talk.asked.from, POLLIN, 0}, {talk.told.from, POLLIN, 0}});
    return polls;
}

inline void BadLine::CatchUp()
{
    std::lock_guard guard(m_Lock);
    for (int player; (player = m_Listener.Accept(0)) >= 0;) {
        int server = Dial(), atOnce = 1;
        for (int end : {player, server}) setsockopt(end, IPPROTO_TCP, TCP_NODELAY, &atOnce, sizeof atOnce);
        m_Talks.push_back({{player, server, {}}, {server, player, {}}});
    }
    std::erase_if(m_Talks, [this](Talk& talk) {
        if (Carry(talk.asked, true) && Carry(talk.told, false)) return false;
        if (talk.asked.from == m_Silent || talk.asked.to == m_Silent) m_Silent = -1;
        close(talk.asked.from);
        close(talk.asked.to);
        return true;
    });
}

inline int BadLine::Dial() const
{
    int server = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(std::uint16_t(m_ServerPort));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    connect(server, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    return server;
}

inline bool BadLine::Carry(Half& half, bool asked)
{
    if (!half.late.empty()) {
        if (std::chrono::steady_clock::now() < half.until) return true;
        if (!Send(half.to, std::exchange(half.late, {}))) return false;
    }
    char bytes[16384];
    ssize_t got;
    while ((got = recv(half.from, bytes, sizeof bytes, MSG_DONTWAIT)) > 0) half.bytes.append(bytes, std::size_t(got));
    bool open = got < 0 && (errno == EAGAIN || errno == EWOULDBLOCK);
    if (half.from == m_Silent || half.to == m_Silent) half.bytes.clear();
    while (std::size_t length = half.late.empty() ? FirstMessage(half.bytes) : 0) {
        std::string message = half.bytes.substr(0, length);
        half.bytes.erase(0, length);
        if (!Pass(half, asked, message)) return false;
    }
    return open;
}

inline bool BadLine::Send(int to, std::string_view text)
{
    while (!text.empty()) {
        ssize_t sent = send(to, text.data(), text.size(), MSG_NOSIGNAL);
        if (sent <= 0) return false;
        text.remove_prefix(std::size_t(sent));
    }
    return true;
}

inline bool BadLine::Pass(Half& half, bool asked, const std::string& message)
{
    bool hit = m_Passed[asked]++ == m_Fault.message && asked == m_Fault.asked;
    switch (hit ? m_Fault.what : What::Nothing) {
    case What::Nothing: break;
    case What::Cut: return false;
    case What::Delay:
        half.late = message;
        half.until = std::chrono::steady_clock::now() + Late;
        return true;
    case What::Halve: Send(half.to, std::string_view(message).substr(0, message.size() / 2)); return false;
    case What::Swallow: return true;
    case What::Silence:
        m_Silent = half.from;
        half.bytes.clear();
        return true;
    case What::Double:
        if (m_Door == Door::Games) {
            Send(half.to, message);
            break;
        }
        if (int other = Dial(); Send(other, message)) { // a request that somebody on the way repeats, on a line of his own
            char answer;
            recv(other, &answer, 1, 0);
            close(other);
        }
    }
    return Send(half.to, message);
}

inline std::size_t BadLine::FirstMessage(const std::string& bytes) const
{
    auto byte = [&](std::size_t i) { return std::size_t(static_cast<unsigned char>(bytes[i])); };
    std::size_t length = 0;
    if (m_Door == Door::Games) {
        std::size_t head = bytes.empty() ? 0 : byte(0) & 8 ? 5 : 3;
        if (!head || bytes.size() < head) return 0;
        for (std::size_t i = 1; i < head; ++i) length = length << 8 | byte(i);
        length += head;
    } else {
        auto end = bytes.find("\r\n\r\n");
        if (end == bytes.npos) return 0;
        std::string head = LowerCase(std::string_view(bytes).substr(0, end));
        auto body = head.find("content-length:");
        length = end + 4 + (body == head.npos ? 0 : std::size_t(std::atoi(head.c_str() + body + 15)));
    }
    return bytes.size() >= length ? length : 0;
}
