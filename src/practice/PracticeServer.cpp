#include "practice/PracticeServer.h"
#include "engine/App.h"
#include "engine/Log.h"
#include "practice/Backend.h"
#include "practice/GameServers.h"
#include <algorithm>
#include <atomic>
#include <chrono>
#include <stdexcept>
#include <thread>

namespace {

constexpr double LongestWait = 0.02;            // seconds until something else is looked at
constexpr double SaveEvery = 0.5;

double SecondsOf(auto time) { return std::chrono::duration<double>(time.time_since_epoch()).count(); }

}

struct PracticeServer::Work {
    explicit Work(const Settings& settings) : world(ProjectData, settings.folder, settings.seed)
    {
        if (!web.Listen(settings.webPort) || !games.Listen(settings.gamePort)) throw std::runtime_error("the practice server's ports are taken");
        world.webPort = web.Port();
        world.gamePort = games.Port();
        thread = std::thread([this] { Run(); });
    }

    ~Work()
    {
        closing = true;
        thread.join();
    }

    void Run()
    {
        double nextSave = 0;
        std::vector<pollfd> sockets;
        while (!closing) {
            double now = SecondsOf(std::chrono::steady_clock::now());
            sockets.clear();
            web.AddSockets(sockets);
            double wait = std::clamp(web.NextReply() - now, 0.0, LongestWait);
            games.Update(now, int(wait * 1000), sockets);
            world.now = SecondsOf(std::chrono::system_clock::now());
            web.Update(SecondsOf(std::chrono::steady_clock::now()));
            if (now < nextSave) continue;
            nextSave = now + SaveEvery;
            world.Save();
        }
    }

    practice::World world;
    practice::Backend backend{world};
    practice::WebServer web{[this](const practice::WebRequest& request) { return backend.Answer(request); }};
    practice::GameServers games{world};
    std::atomic<bool> closing = false;
    std::thread thread;
};

PracticeServer::PracticeServer(const Settings& settings) : m_Work(std::make_unique<Work>(settings)) {}
PracticeServer::~PracticeServer() = default;
int PracticeServer::WebPort() const { return m_Work->world.webPort; }
int PracticeServer::GamePort() const { return m_Work->world.gamePort; }
std::string PracticeServer::Url() const { return "http://127.0.0.1:" + std::to_string(WebPort()) + "/"; }
