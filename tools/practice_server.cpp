#include "engine/Folder.h"
#include "practice/PracticeServer.h"
#include <cerrno>
#include <charconv>
#include <csignal>
#include <cstdint>
#include <cstdio>
#include <cstring>
#include <exception>
#include <filesystem>
#include <stdexcept>
#include <string_view>
#include <system_error>
#include <unistd.h>

namespace {

template<class T> bool ReadNumber(std::string_view text, T& to)
{
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), to);
    return error == std::errc() && end == text.data() + text.size();
}

bool ReadPort(std::string_view text, int& to)
{
    std::uint16_t port = 0;
    bool good = ReadNumber(text, port);
    to = port;
    return good;
}

// False if an option is unknown, or its value is missing or makes no sense.
bool ReadOptions(int count, char** words, PracticeServer::Settings& settings)
{
    for (int i = 1; i < count; i += 2) {
        if (i + 1 == count) return false;
        std::string_view name = words[i], value = words[i + 1];
        bool good = false;
        if (name == "--folder") good = !(settings.folder = value).empty();
        else if (name == "--port") good = ReadPort(value, settings.webPort);
        else if (name == "--game-port") good = ReadPort(value, settings.gamePort);
        else if (name == "--seed") good = ReadNumber(value, settings.seed);
        if (!good) return false;
    }
    return true;
}

// Players whose folder can't be written would be lost when the server ends, and files that only another user may read would be replaced.
// A full folder may have room again later.
void ExpectAccess(const std::string& folder)
{
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) throw std::runtime_error("players can't be kept in " + folder + ": " + error.message());
    auto expect = [](const std::string& path, int rights) {
        if (access(path.c_str(), rights) != 0) throw std::runtime_error("players can't be kept in " + path + ": " + std::strerror(errno));
    };
    expect(folder, R_OK | W_OK | X_OK);
    for (const std::string& file : Folder(folder).List()) expect(folder + "/" + file, R_OK | W_OK);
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
        ExpectAccess(settings.folder);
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
