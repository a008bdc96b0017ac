#include "wire/Line.h"
#include <atomic>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <linux/tcp.h>
#include <netdb.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace wire {

namespace {

constexpr double UntilFree = 0.5;             // seconds until somebody may have left
constexpr std::size_t MostWaiting = 16 << 20; // bytes for somebody who doesn't take them
constexpr std::size_t MostAtOnce = 1 << 20;   // bytes taken in one turn, so that one talker can't hold up all others

// Nor for a line that died without a word, as out of reach of a network: it counts as broken after some seconds.
void DontWait(int socket)
{
    fcntl(socket, F_SETFL, fcntl(socket, F_GETFL) | O_NONBLOCK);
    struct {
        int level, option, value;
    } options[] = {
        {IPPROTO_TCP, TCP_NODELAY, 1},
        {SOL_SOCKET, SO_KEEPALIVE, 1},
        {IPPROTO_TCP, TCP_KEEPIDLE, 4},
        {IPPROTO_TCP, TCP_KEEPINTVL, 2},
        {IPPROTO_TCP, TCP_USER_TIMEOUT, 10'000},
    };
    for (const auto& [level, option, value] : options) setsockopt(socket, level, option, &value, sizeof value);
}

}

Listener::~Listener()
{
    if (m_Socket >= 0) close(m_Socket);
}

bool Listener::Listen(int port)
{
    m_Socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    int on = 1;
    setsockopt(m_Socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(std::uint16_t(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    socklen_t size = sizeof address;
    if (bind(m_Socket, plain, size) != 0 || listen(m_Socket, 1024) != 0 || getsockname(m_Socket, plain, &size) != 0) return false;
    m_Port = ntohs(address.sin_port);
    return true;
}

int Listener::Accept(double now)
{
    int socket = accept4(m_Socket, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
    if (socket < 0 && (errno == EMFILE || errno == ENFILE || errno == ENOBUFS || errno == ENOMEM)) m_FullUntil = now + UntilFree;
    return socket;
}

Line::Line(int socket, std::size_t largest) : m_Socket(socket), m_In(largest) { DontWait(socket); }

void Line::Swap(Line& other) noexcept
{
    std::swap(m_Socket, other.m_Socket);
    std::swap(m_Out, other.m_Out);
    std::swap(m_Sent, other.m_Sent);
    std::swap(m_Ended, other.m_Ended);
    std::swap(m_SentInAll, other.m_SentInAll);
    std::swap(m_Kept, other.m_Kept);
    std::swap(m_In, other.m_In);
}

void Line::Send(std::string frame)
{
    m_Out.push_back(std::move(frame));
    if (m_Out.size() == 1) Write();
}

bool Line::Await(int milliseconds) const
{
    pollfd waiting{m_Socket, POLLIN, 0};
    return poll(&waiting, 1, milliseconds) > 0;
}

void Line::Update()
{
    Write();
    Read();
}

void Line::Write()
{
    while (Open() && !m_Out.empty()) {
        std::string& frame = m_Out.front();
        ssize_t sent = send(m_Socket, frame.data() + m_Sent, frame.size() - m_Sent, MSG_NOSIGNAL);
        if (sent < 0 && errno == EINTR) continue;
        if (sent < 0) {
            std::size_t waiting = 0;
            for (const std::string& one : m_Out) waiting += one.size();
            if (waiting > MostWaiting) End();
            return; // if the line is broken, Read notices it, after it has taken what still came
        }
        m_Sent += std::size_t(sent);
        m_SentInAll += std::uint64_t(sent);
        if (m_Sent < frame.size()) continue;
        m_Kept.push_back({m_SentInAll, std::move(frame)});
        if (m_Kept.size() > 64) ForgetArrived();
        m_Out.pop_front();
        m_Sent = 0;
    }
}

void Line::ForgetArrived()
{
    tcp_info info{};
    socklen_t size = sizeof info;
    if (getsockopt(m_Socket, IPPROTO_TCP, TCP_INFO, &info, &size) != 0) return m_Kept.clear();
    while (!m_Kept.empty() && m_Kept.front().end <= info.tcpi_bytes_acked) m_Kept.pop_front();
}

void Line::Read()
{
    char bytes[16384];
    for (std::size_t taken = 0; Open() && taken < MostAtOnce;) {
        ssize_t got = recv(m_Socket, bytes, sizeof bytes, 0);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0 && (errno == EAGAIN || errno == EWOULDBLOCK)) return;
        if (got <= 0) return End();
        m_In.Add({bytes, std::size_t(got)});
        taken += std::size_t(got);
    }
}

std::deque<std::string> Line::TakeUnsent(bool sent)
{
    Close();
    m_Sent = 0;
    std::deque<std::string> unsent;
    for (Kept& kept : std::exchange(m_Kept, {}))
        if (sent) unsent.push_back(std::move(kept.frame));
    for (std::string& frame : std::exchange(m_Out, {})) unsent.push_back(std::move(frame));
    return unsent;
}

void Line::Finish()
{
    if (Open()) shutdown(m_Socket, SHUT_WR);
}

void Line::End()
{
    Finish();
    m_Ended = true;
}

void Line::Close()
{
    if (m_Socket < 0) return;
    char unread[4096]; // closing with unread bytes would spoil what was sent
    shutdown(m_Socket, SHUT_WR);
    while (recv(m_Socket, unread, sizeof unread, MSG_DONTWAIT) > 0) {}
    if (!m_Kept.empty()) ForgetArrived();
    close(std::exchange(m_Socket, -1));
}

struct Dial::Found {
    struct Address {
        sockaddr_storage where;
        socklen_t size;
    };
    std::vector<Address> addresses;
    std::atomic<bool> ready = false;

    bool Look(const std::string& host, int port, int flags)
    {
        addrinfo wanted{}, *list = nullptr;
        wanted.ai_socktype = SOCK_STREAM;
        wanted.ai_flags = flags;
        if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &list) != 0) return false;
        for (addrinfo* entry = list; entry; entry = entry->ai_next) {
            Address address{{}, entry->ai_addrlen};
            std::memcpy(&address.where, entry->ai_addr, entry->ai_addrlen);
            addresses.push_back(address);
        }
        freeaddrinfo(list);
        return true;
    }
};

Dial::Dial(const std::string& host, int port) : m_Found(std::make_shared<Found>())
{
    if (m_Found->Look(host, port, AI_NUMERICHOST)) {
        m_Found->ready = true;
        return;
    }
    // The system's look-up of names can only wait, for many seconds at worst.
    std::thread([found = m_Found, host, port] {
        found->Look(host, port, 0);
        found->ready = true;
    }).detach();
}

Dial::~Dial()
{
    if (m_Socket >= 0) close(m_Socket);
}

Dial::State Dial::Update()
{
    if (!m_Found->ready) return State::Trying;
    while (true) {
        if (m_Socket >= 0) {
            pollfd poll{m_Socket, POLLOUT, 0};
            if (::poll(&poll, 1, 0) == 0) return State::Trying;
            int error = 0;
            socklen_t size = sizeof error;
            getsockopt(m_Socket, SOL_SOCKET, SO_ERROR, &error, &size);
            if (!error) return State::Connected;
            close(std::exchange(m_Socket, -1));
        }
        if (m_Next == m_Found->addresses.size()) return State::Failed;
        const Found::Address& address = m_Found->addresses[m_Next++];
        m_Socket = socket(address.where.ss_family, SOCK_STREAM | SOCK_CLOEXEC, 0);
        if (m_Socket < 0) continue;
        DontWait(m_Socket);
        if (connect(m_Socket, reinterpret_cast<const sockaddr*>(&address.where), address.size) != 0 && errno != EINPROGRESS)
            close(std::exchange(m_Socket, -1));
    }
}

Line Dial::Take() { return Line(std::exchange(m_Socket, -1)); }

}
