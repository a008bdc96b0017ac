#include "engine/Folder.h"
#include "engine/Log.h"
#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

// An open file that closes itself.
class Opened {
public:
    Opened(const std::string& path, int flags, mode_t mode = 0) : m_File(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    ~Opened()
    {
        if (m_File >= 0) close(m_File);
    }
    Opened(const Opened&) = delete;
    explicit operator bool() const { return m_File >= 0; }
    int operator*() const { return m_File; }

private:
    int m_File;
};

bool WriteAll(int file, std::string_view bytes)
{
    while (!bytes.empty()) {
        ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        bytes.remove_prefix(std::size_t(written));
    }
    return true;
}

}

bool IsSafeFileName(std::string_view name)
{
    if (name.empty() || name.size() > 500) return false;
    for (char c : name)
        if (static_cast<unsigned char>(c) < 32 || c == '\\' || c == ':' || c == 127) return false;
    while (true) {
        auto slash = name.find('/');
        std::string_view part = name.substr(0, slash);
        if (part.empty() || part == "." || part == ".." || part.size() > 200) return false;
        if (slash == name.npos) return true;
        name.remove_prefix(slash + 1);
    }
}

std::string Folder::PathOf(std::string_view name) const { return IsSafeFileName(name) ? m_Path + "/" + std::string(name) : std::string(); }

std::int64_t Folder::Size(std::string_view name) const
{
    struct stat facts{};
    std::string path = PathOf(name);
    return !path.empty() && stat(path.c_str(), &facts) == 0 && S_ISREG(facts.st_mode) ? std::int64_t(facts.st_size) : -1;
}

bool Folder::Has(std::string_view name) const { return Size(name) >= 0; }

std::optional<std::string> Folder::Read(std::string_view name) const
{
    std::int64_t size = Size(name);
    if (size < 0) return std::nullopt;
    Opened file(PathOf(name), O_RDONLY);
    if (!file) return std::nullopt;
    std::string bytes(std::size_t(size), '\0');
    std::size_t done = 0;
    while (done < bytes.size()) {
        ssize_t got = read(*file, bytes.data() + done, bytes.size() - done);
        if (got < 0 && errno == EINTR) continue;
        if (got < 0) return std::nullopt;
        if (got == 0) break;
        done += std::size_t(got);
    }
    bytes.resize(done);
    return bytes;
}

std::vector<std::string> Folder::List(std::string_view below) const
{
    std::vector<std::string> names;
    std::string start = below.empty() ? m_Path : PathOf(below);
    std::error_code error;
    for (fs::recursive_directory_iterator entry(start, error), end; !error && entry != end; entry.increment(error))
        if (entry->is_regular_file(error)) names.push_back(entry->path().string().substr(m_Path.size() + 1));
    std::sort(names.begin(), names.end());
    return names;
}

bool Folder::Write(std::string_view name, std::string_view bytes, Access access) const
{
    std::string path = PathOf(name), beside = path + ".part";
    std::error_code error;
    if (!path.empty()) fs::create_directories(fs::path(path).parent_path(), error);
    bool written = false;
    if (!path.empty()) {
        fs::remove(beside, error);
        Opened file(beside, O_WRONLY | O_CREAT | O_EXCL, access == Access::Private ? 0600 : 0644);
        written = file && WriteAll(*file, bytes) && fdatasync(*file) == 0;
    }
    if (written && rename(beside.c_str(), path.c_str()) == 0) return true;
    Log("Can't write " + std::string(name) + (path.empty() ? ": not a name for a file" : std::string(": ") + std::strerror(errno)));
    if (!path.empty()) fs::remove(beside, error);
    return false;
}

bool Folder::Remove(std::string_view name) const
{
    std::error_code error;
    return Has(name) && fs::remove(PathOf(name), error);
}

void Folder::SetAside(std::string_view name) const
{
    std::string path = PathOf(name), free = path + ".broken";
    std::error_code error;
    for (int i = 2; fs::exists(free, error); ++i) free = path + ".broken" + std::to_string(i);
    if (path.empty() || rename(path.c_str(), free.c_str()) != 0) return;
    Log(std::string(name) + " is damaged. It is kept as " + free.substr(free.rfind('/') + 1), LogLevel::Error);
}

bool Folder::Lock()
{
    std::error_code error;
    fs::create_directories(m_Path, error);
    int file = open((m_Path + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) return true; // nobody can write here: that shows soon enough
    m_Lock = {new int(file), [](const int* each) {
        close(*each);
        delete each;
    }};
    if (flock(file, LOCK_EX | LOCK_NB) == 0) return true;
    m_Lock.reset();
    return false;
}
