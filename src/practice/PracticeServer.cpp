#include "practice/PracticeServer.h"
#include "engine/App.h"
#include "engine/Json.h"
#include "practice/Backend.h"
#include "practice/PaymentPages.h"
#include "practice/Script.h"
#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cmath>
#include <cstring>
#include <functional>
#include <future>
#include <mutex>
#include <stdexcept>
#include <sys/eventfd.h>
#include <thread>
#include <unistd.h>

namespace {

constexpr double LongestWait = 0.02; // seconds to wait for news on a socket
constexpr double SaveEvery = 0.5;

// Locks the folder, as two servers in one folder would overwrite each other's players.
const std::string& Locked(Folder& folder, const std::string& path)
{
    if (!path.empty() && !folder.Lock()) throw std::runtime_error("another practice server keeps its players in " + path);
    return path;
}

std::runtime_error Unusable(int port)
{
    return std::runtime_error("port " + std::to_string(port) + " can't be used: " + std::strerror(errno));
}

double SecondsOf(auto time) { return std::chrono::duration<double>(time.time_since_epoch()).count(); }

}

using namespace practice;

struct PracticeServer::Work {
    explicit Work(const Settings& settings)
        : folder(settings.folder), world(settings.data.empty() ? ProjectData : settings.data, Locked(folder, settings.folder),
                                       settings.seed, settings.tables, settings.speaksOtherwise),
          games(world, settings.rooms), bell(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC))
    {
        if (!web.Listen(settings.webPort)) throw Unusable(settings.webPort);
        if (!games.Listen(settings.gamePort)) throw Unusable(settings.gamePort);
        world.strict = settings.strict;
        world.webPort = web.Port();
        world.gamePort = games.Port();
        world.now = SecondsOf(std::chrono::system_clock::now());
        if (settings.date > 0) world.SetClock(settings.date);
        thread = std::thread([this] { Run(); });
    }

    ~Work()
    {
        if (thread.joinable()) { // else it was killed
            Do([this] { closing = true; });
            thread.join();
            games.Close();
        }
        close(bell);
    }

    // Runs a job on the server's thread, and waits for it.
    void Do(std::function<void()> job)
    {
        std::packaged_task<void()> task([this, job = std::move(job)] {
            job();
            games.Flush();
        });
        auto done = task.get_future();
        {
            std::lock_guard guard(lock);
            jobs.push_back(std::move(task));
        }
        eventfd_write(bell, 1);
        done.get();
    }

    void Run()
    {
        double nextSave = 0;
        std::vector<pollfd> sockets;
        while (!closing) {
            double now = SecondsOf(std::chrono::steady_clock::now());
            sockets.assign(1, {bell, POLLIN, 0});
            web.AddSockets(sockets);
            double wait = std::clamp(web.NextReply() - now, 0.0, LongestWait);
            games.Update(now, int(std::ceil(wait * 1000)), sockets);
            world.now = SecondsOf(std::chrono::system_clock::now()) + world.ahead;
            web.Update(SecondsOf(std::chrono::steady_clock::now()));
            DoJobs();
            if (now < nextSave) continue;
            nextSave = now + SaveEvery;
            world.Save();
        }
    }

    void DoJobs()
    {
        eventfd_t rings = 0;
        if (eventfd_read(bell, &rings) != 0) return;
        std::vector<std::packaged_task<void()>> now;
        {
            std::lock_guard guard(lock);
            now.swap(jobs);
        }
        for (auto& job : now) job();
    }

    // The page "script" takes what docs/practice.md lists, in its address or as "json".
    WebReply Answer(const WebRequest& request)
    {
        if (auto file = world.shared.Answer(request.page)) return Backend::Sent(std::move(*file), world.mishaps.Take("files", true));
        if (auto page = PaymentPage(world, request)) return *page;
        if (request.page != "script") {
            WebReply reply = backend.Answer(request);
            world.KeepPaid(); // before the player is told
            return reply;
        }
        Table told = request.query.With(request.form);
        std::string error;
        auto script = told.Find("json") ? ReadJson(told["json"].TextView(), &error) : Value(told);
        return {.body = WriteJson(script ? RunScript(world, games, *script) : Refused(error))};
    }

    Folder folder;
    World world;
    Backend backend{world};
    WebServer web{[this](const WebRequest& request) { return Answer(request); }};
    GameServers games;
    int bell; // wakes the server's thread for a new job
    std::mutex lock;
    std::vector<std::packaged_task<void()>> jobs;
    bool closing = false;
    std::thread thread;
};

PracticeServer::PracticeServer(const Settings& settings) : m_Work(std::make_unique<Work>(settings)) {}
PracticeServer::~PracticeServer() = default;
int PracticeServer::WebPort() const { return m_Work->world.webPort; }
int PracticeServer::GamePort() const { return m_Work->world.gamePort; }
std::string PracticeServer::Url() const { return m_Work->world.Url(); }

void PracticeServer::Kill()
{
    m_Work->Do([this] {
        m_Work->world.keeper.Abandon();
        m_Work->closing = true;
    });
    m_Work->thread.join();
}

void PracticeServer::CatchUp()
{
    m_Work->Do([] {});
}

void PracticeServer::LetPass(double seconds)
{
    m_Work->Do([&] { m_Work->games.LetPass(seconds); });
}

Value PracticeServer::Script(std::string_view json)
{
    Value answer;
    std::string error;
    auto told = ReadJson(json, &error);
    if (!told) throw std::invalid_argument("a script: " + error);
    m_Work->Do([&] { answer = RunScript(m_Work->world, m_Work->games, *told).Copy(); });
    return answer;
}
