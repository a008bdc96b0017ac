#include "practice/WebServer.h"
#include "engine/Http.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include <algorithm>
#include <cerrno>
#include <charconv>
#include <limits>
#include <optional>
#include <sys/socket.h>
#include <unistd.h>

namespace practice {

namespace {

constexpr std::size_t LongestHead = 64 << 10, LongestForm = 1 << 20; // bytes
constexpr double Patience = 30;                                      // seconds until a silent connection is closed

Table Pairs(std::string_view text)
{
    Table pairs;
    auto decoded = [](std::string_view part) {
        std::string plain(part);
        std::ranges::replace(plain, '+', ' ');
        return UrlDecoded(plain);
    };
    while (!text.empty()) {
        std::string_view pair = text.substr(0, text.find('&')), key = pair.substr(0, pair.find('='));
        text.remove_prefix(std::min(text.size(), pair.size() + 1));
        if (!key.empty()) pairs.Set(decoded(key), decoded(pair.substr(std::min(pair.size(), key.size() + 1))));
    }
    return pairs;
}

// The length of a request's body by its head; none if it makes no sense.
std::optional<std::size_t> BodyLength(std::string_view head)
{
    constexpr std::string_view name = "\r\ncontent-length:";
    auto found = head.find(name);
    if (found == head.npos) return 0;
    head.remove_prefix(found + name.size());
    while (head.starts_with(' ')) head.remove_prefix(1);
    std::size_t length = 0;
    auto [end, error] = std::from_chars(head.data(), head.data() + head.size(), length);
    if (error != std::errc() || length > LongestForm || end == head.data() + head.size() || *end != '\r') return {};
    return length;
}

}

WebServer::~WebServer()
{
    for (const Line& line : m_Lines) close(line.socket);
}

void WebServer::AddSockets(std::vector<pollfd>& to) const
{
    to.push_back(m_Listener.Poll(m_Now));
    for (const Line& line : m_Lines)
        if (line.out.empty() || line.due <= m_Now) to.push_back({line.socket, short(line.out.empty() ? POLLIN : POLLOUT), 0});
}

double WebServer::NextReply() const
{
    double next = std::numeric_limits<double>::max();
    for (const Line& line : m_Lines)
        if (!line.out.empty() && line.due > m_Now) next = std::min(next, line.due);
    return next;
}

void WebServer::Update(double now)
{
    m_Now = now;
    Accept();
    for (std::size_t i = 0; i < m_Lines.size(); ++i) { // answering may take a while, but no connection is accepted meanwhile
        Line& line = m_Lines[i];
        if (Serve(line)) continue;
        close(line.socket);
        line.socket = -1;
    }
    std::erase_if(m_Lines, [](const Line& line) { return line.socket < 0; });
}

void WebServer::Accept()
{
    while (true) {
        int socket = m_Listener.Accept(m_Now);
        if (socket < 0) return;
        m_Lines.push_back({socket, m_Now});
    }
}

bool WebServer::Serve(Line& line)
{
    while (true) {
        if (!line.out.empty()) {
            if (m_Now < line.due) return true;
            if (!Send(line)) return false;
            if (!line.out.empty()) return true; // the rest of the answer has to wait
            if (line.last) return false;
        }
        if (!AnswerNext(line)) return false;
        if (!line.out.empty()) continue;

        char bytes[16 << 10];
        ssize_t got = recv(line.socket, bytes, sizeof bytes, 0);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) return (errno == EAGAIN || errno == EWOULDBLOCK) && m_Now - line.heard < Patience;
        if (got == 0) return false;
        line.heard = m_Now;
        line.in.append(bytes, std::size_t(got));
    }
}

bool WebServer::Send(Line& line)
{
    std::size_t sent = 0;
    while (sent < line.out.size()) {
        ssize_t count = send(line.socket, line.out.data() + sent, line.out.size() - sent, MSG_NOSIGNAL);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0 && errno != EAGAIN && errno != EWOULDBLOCK) return false;
        if (count < 0) break;
        sent += std::size_t(count);
    }
    if (sent > 0) line.heard = m_Now;
    line.out.erase(0, sent);
    return m_Now - line.heard < Patience;
}

bool WebServer::AnswerNext(Line& line)
{
    auto end = line.in.find("\r\n\r\n");
    if (end == line.in.npos) return line.in.size() <= LongestHead;
    std::string head = LowerCase(std::string_view(line.in).substr(0, end + 2));
    auto length = BodyLength(head);
    if (!length) return false;
    if (line.in.size() < end + 4 + *length) return true;
    std::string whole = line.in.substr(0, end + 4 + *length);
    line.in.erase(0, whole.size());

    std::string_view text = whole, method = text.substr(0, text.find(' '));
    std::string_view address = text.substr(std::min(text.size(), method.size() + 1));
    address = address.substr(0, address.find_first_of(" \r"));
    line.last = head.find("\r\nconnection: close") != head.npos;
    if (!address.starts_with('/') || (method != "GET" && method != "HEAD" && method != "POST")) return false;
    auto question = address.find('?');
    WebRequest request{UrlDecoded(address.substr(1, question == address.npos ? question : question - 1))};
    if (question != address.npos) request.query = Pairs(address.substr(question + 1));
    request.form = Pairs(text.substr(end + 4));

    WebReply reply;
    try {
        reply = m_Answer(request);
    } catch (...) {
        LogFailure("The answer to " + request.page);
        reply = {.body = R"({"status":"error"})", .status = 500};
    }
    Reply(line, reply, method == "HEAD");
    return true;
}

void WebServer::Reply(Line& line, const WebReply& reply, bool headOnly)
{
    line.due = m_Now + reply.delay;
    line.last = line.last || reply.dropped;
    const char* word = reply.status == 200 ? " OK" : reply.status == 404 ? " Not Found" : " Error";
    line.out = "HTTP/1.1 " + std::to_string(reply.status) + word + "\r\nContent-Type: " + reply.type +
        "\r\nContent-Length: " + std::to_string(reply.body.size() + reply.dropped) + "\r\n\r\n";
    // A dropped answer breaks off after its head. If nothing came at all, the player's side would ask again by itself.
    if (!headOnly && !reply.dropped) line.out += reply.body;
}

}
