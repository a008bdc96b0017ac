#include "practice/PracticeServer.h"
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <string_view>

namespace {

// False if an option is unknown or lacks its value.
bool ReadOptions(int count, char** words, PracticeServer::Settings& settings)
{
    for (int i = 1; i < count; i += 2) {
        if (i + 1 == count) return false;
        std::string_view name = words[i];
        if (name == "--folder") settings.folder = words[i + 1];
        else if (name == "--port") settings.webPort = std::atoi(words[i + 1]);
        else if (name == "--game-port") settings.gamePort = std::atoi(words[i + 1]);
        else if (name == "--seed") settings.seed = std::strtoull(words[i + 1], nullptr, 10);
        else return false;
    }
    return true;
}

}

// The practice server on its own, until it is told to end.
int main(int count, char** words)
{
    PracticeServer::Settings settings{.folder = "run/practice", .strict = true, .date = 0};
    if (!ReadOptions(count, words, settings)) {
        std::fputs("practice-server [--folder PLAYERS] [--port PORT] [--game-port PORT] [--seed NUMBER]\n", stderr);
        return 2;
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    sigprocmask(SIG_BLOCK, &ends, nullptr); // also for the threads that the server starts
    try {
        PracticeServer server(settings);
        std::printf("%s\ngame servers: port %d\n", server.Url().c_str(), server.GamePort());
        std::fflush(stdout);
        int sign = 0;
        sigwait(&ends, &sign);
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
