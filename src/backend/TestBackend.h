#pragma once
#include "backend/SocialImpl.h"
#include "engine/TestApp.h"
#include <atomic>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

namespace httplib {
class Server;
}

// A backend that says what a test tells it to, for the client of the newest app. Answers are JSON, by the command's action (with
// its type, "mission/refresh", if it has any) or by page.
class TestBackend {
public:
    TestBackend();
    ~TestBackend();

    void Answer(const std::string& call, std::string reply); // every answer to this call from now on
    void Once(const std::string& call, std::string reply);   // a single answer, which goes before those of Answer
    static constexpr const char* Silence = "silence";        // no answer while the test lasts
    static constexpr const char* Error = "error";            // status 500

    struct Call {
        std::string name;
        std::map<std::string, std::string> query, form;
        std::string operator[](const std::string& key) const; // of the form, else of the address
        Value Json() const;                                   // the form's "json"
    };
    std::vector<Call> Calls();             // the calls that have come since the last time
    Call Next(std::string_view name);      // the first of this name among those not taken yet; waits for it
    bool HasCalled(std::string_view name); // true if it has called this, and no Next has taken the call yet
    std::string Url() const;

    static std::string Login(std::string_view more = {}); // the smallest reply that signs in, and more keys: R"("is_new": true)"
    void SignIn(std::string_view more = {});              // as a guest, in one go

private:
    std::string Reply(const Call& call);
    std::unique_ptr<httplib::Server> m_Server;
    std::thread m_Thread;
    std::mutex m_Lock;
    std::map<std::string, std::string> m_Answers;
    std::map<std::string, std::deque<std::string>> m_First;
    std::vector<Call> m_Calls;
    std::atomic<bool> m_Closing = false;
    int m_Port = 0;
};
