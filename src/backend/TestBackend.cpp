#include "backend/TestBackend.h"
#include "engine/Json.h"
#include <algorithm>
#include <chrono>
#include <gtest/gtest.h>
#include <httplib.h>

namespace {

std::map<std::string, std::string> Pairs(const std::string& text)
{
    httplib::Params pairs;
    httplib::detail::parse_query_text(text, pairs);
    return {pairs.begin(), pairs.end()};
}

}

TestBackend::TestBackend() : m_Server(std::make_unique<httplib::Server>())
{
    m_Server->set_tcp_nodelay(true);
    m_Server->set_keep_alive_max_count(1);
    m_Server->set_keep_alive_timeout(1); // a line that says nothing more doesn't hold up its end
    auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        Call call{.name = request.path.substr(1)};
        call.form = Pairs(request.body);
        call.query = Pairs(request.target.substr(request.target.find('?') + 1));
        if (std::string action = call["action"]; !action.empty()) call.name = action;
        if (call.name == "mission") call.name += "/" + call["type"];
        std::string reply = Reply(call);
        while (reply == Silence && !m_Closing) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        if (reply == Error) response.status = 500;
        response.set_content(reply, "application/json");
    };
    m_Server->Post("/.*", answer);
    m_Server->Get("/.*", answer);
    m_Port = m_Server->bind_to_any_port("127.0.0.1");
    m_Thread = std::thread([this] { m_Server->listen_after_bind(); });
    while (!m_Server->is_running()) std::this_thread::yield(); // before that it can't be stopped
    SocialImpl::TheServer().url = Url();
    Answer("guest_connect.php", Login());
    Answer("get_guest_token.php", R"({"status": "ok", "token": "token-1"})");
}

TestBackend::~TestBackend()
{
    m_Closing = true;
    while (!m_Server->is_running()) std::this_thread::sleep_for(std::chrono::milliseconds(1)); // stopping it earlier does nothing
    m_Server->stop();
    m_Thread.join();
}

std::string TestBackend::Url() const { return "http://127.0.0.1:" + std::to_string(m_Port) + "/"; }

void TestBackend::Answer(const std::string& call, std::string reply)
{
    std::lock_guard lock(m_Lock);
    m_Answers[call] = std::move(reply);
}

void TestBackend::Once(const std::string& call, std::string reply)
{
    std::lock_guard lock(m_Lock);
    m_First[call].push_back(std::move(reply));
}

std::string TestBackend::Reply(const Call& call)
{
    std::lock_guard lock(m_Lock);
    m_Calls.push_back(call);
    if (auto& first = m_First[call.name]; !first.empty()) {
        std::string reply = std::move(first.front());
        first.pop_front();
        return reply;
    }
    auto answer = m_Answers.find(call.name);
    return answer == m_Answers.end() ? "{}" : answer->second;
}

std::string TestBackend::Call::operator[](const std::string& key) const
{
    auto found = form.find(key);
    if (found != form.end()) return found->second;
    found = query.find(key);
    return found == query.end() ? "" : found->second;
}

Value TestBackend::Call::Json() const { return ReadJson((*this)["json"]).value_or(Value()); }

std::vector<TestBackend::Call> TestBackend::Calls()
{
    std::lock_guard lock(m_Lock);
    return std::exchange(m_Calls, {});
}

bool TestBackend::HasCalled(std::string_view name)
{
    std::lock_guard lock(m_Lock);
    return std::any_of(m_Calls.begin(), m_Calls.end(), [&](const Call& call) { return call.name == name; });
}

TestBackend::Call TestBackend::Next(std::string_view name)
{
    for (int tries = 0; tries < 2000; ++tries) {
        {
            std::lock_guard lock(m_Lock);
            auto found = std::find_if(m_Calls.begin(), m_Calls.end(), [&](const Call& call) { return call.name == name; });
            if (found != m_Calls.end()) {
                Call call = *found;
                m_Calls.erase(found);
                return call;
            }
        }
        TheApp().http.Update(1);
    }
    ADD_FAILURE() << "nobody called " << name;
    return {};
}

std::string TestBackend::Login(std::string_view more)
{
    return R"({"status": "ok", "call": 1, "time": 1700000000, "sid": "s-1", "is_block": false, "levelMultiplier": 1, "chipsLevelMultiplier": 1, "user": {"id": "1001"},)"
           R"("guest": {"id": "1001"}, "bonus": {"time_next_bonus": 0, "hourly_bonuses": {"3": 150}}, "loyalty": {"loyalty_level": 1, "loyalty_point": 10},)"
           R"("score": {"coins": 5000, "chips": 50, "level": 3, "xp": 250, "this_level_xp": 200, "next_level_xp": 400}, "bet_steps": [1, 2, 5],)"
           R"("mobile_data": {"settings": {"sfs_ip": "127.0.0.1", "sfs_port": 9933}})" +
        std::string(more.empty() ? "" : ", ") + std::string(more) + "}";
}

void TestBackend::SignIn(std::string_view more)
{
    Answer("guest_connect.php", Login(more));
    Storage::Instance().Clean();
    auto& server = SocialEngine::Instance().server = std::make_shared<SocialImpl>(eSocialEnvType::GuestImpl);
    server->Login(Table());
    auto& app = static_cast<TestApp&>(TheApp());
    EXPECT_TRUE(app.StepUntil([] { return bool(Storage::Instance().m_UserDataDictionary); })) << "the sign-in was refused";
    Calls();
}
