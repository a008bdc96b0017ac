#pragma once
#include "engine/Value.h"
#include "wire/Line.h"
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace practice {

struct WebRequest {
    std::string page;  // "cmd.php"
    Table query, form; // texts
};

struct WebReply {
    std::string body;
    std::string type = "application/json";
    int status = 200;
    double delay = 0;     // seconds before it is sent
    bool dropped = false; // closes the connection instead of answering
};

// A small web server for GET, HEAD and POST with a form, on the loopback address only. It has no thread: its owner calls Update.
class WebServer {
public:
    using Answer = std::function<WebReply(const WebRequest& request)>;

    explicit WebServer(Answer answer) : m_Answer(std::move(answer)) {}
    ~WebServer();
    WebServer(const WebServer&) = delete;

    bool Listen(int port = 0) { return m_Listener.Listen(port); } // 0: any free one
    int Port() const { return m_Listener.Port(); }
    void AddSockets(std::vector<pollfd>& to) const; // the sockets that the owner must watch
    void Update(double now);
    double NextReply() const; // when the next delayed reply is due; a time far away if there is none

private:
    struct Line {
        int socket;
        double heard;
        std::string in, out;
        double due = 0;    // when `out` may be sent
        bool last = false; // the connection closes after this reply
    };

    void Accept();
    // These answer false when the connection must be closed.
    bool Serve(Line& line);      // does all that can be done now
    bool AnswerNext(Line& line); // answers the next request, once it has arrived completely
    bool Send(Line& line);

    void Reply(Line& line, const WebReply& reply, bool headOnly);

    Answer m_Answer;
    wire::Listener m_Listener;
    double m_Now = 0;
    std::vector<Line> m_Lines;
};

}
