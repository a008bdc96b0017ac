#include "practice/FileKeeper.h"
#include "engine/Log.h"
#include <charconv>
#include <chrono>
#include <fcntl.h>
#include <unistd.h>

namespace practice {

namespace {

constexpr std::chrono::milliseconds Every{500};       // between two rounds of writing, as each waits for the disk
constexpr std::chrono::seconds Pause{2}, Patience{1}; // until a failed write is tried again; for Finish

// The journal of what has changed since the present round of writing began, and the one of what that round writes.
constexpr const char *Journal = "journal", *JournalBefore = "journal.before";

}

FileKeeper::FileKeeper(const Folder& folder) : m_Folder(folder)
{
    Restore();
    BeginJournal();
    m_Thread = std::thread([this] { Work(); });
}

FileKeeper::~FileKeeper()
{
    {
        std::lock_guard lock(m_Lock);
        m_Closing = true;
    }
    m_News.notify_one();
    m_Thread.join();
    if (m_Journal >= 0) close(m_Journal);
}

bool FileKeeper::Put(const std::string& name, const std::string& text) const
{
    if (!text.empty()) return m_Folder.Write(name, text, Folder::Access::Private);
    m_Folder.Remove(name);
    return true;
}

// A killed process has left journals. Each entry is a line with the file's name and length, followed by its text.
void FileKeeper::Restore() const
{
    std::map<std::string, std::string> last;
    for (const char* journal : {JournalBefore, Journal}) {
        const std::string all = m_Folder.Read(journal).value_or("");
        std::string_view rest = all;
        while (true) {
            std::string_view head = rest.substr(0, rest.find('\n')), name = head.substr(0, head.find(' '));
            std::size_t length = 0;
            auto [end, error] = std::from_chars(name.end() + (name.size() < head.size()), head.end(), length);
            // the process, or the power, ended here
            if (error != std::errc() || end != head.end() || rest.size() - head.size() <= length) break;
            last[std::string(name)] = rest.substr(head.size() + 1, length);
            rest.remove_prefix(head.size() + 1 + length);
        }
    }
    auto put = [this](const auto& file) { return Put(file.first, file.second); };
    std::erase_if(last, put);
    m_Folder.Remove(JournalBefore);
    m_Folder.Remove(Journal);
    std::erase_if(last, put); // on a full device the journals have made room
    if (!last.empty()) Log("What changed last can't be written", LogLevel::Error);
}

void FileKeeper::BeginJournal()
{
    if (m_Journal >= 0) close(m_Journal);
    m_Journal = open(m_Folder.PathOf(Journal).c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
}

void FileKeeper::Note(const std::string& name, std::string_view text)
{
    std::string entry = name + " " + std::to_string(text.size()) + "\n";
    entry += text;
    off_t before = lseek(m_Journal, 0, SEEK_END);
    if (write(m_Journal, entry.data(), entry.size()) == ssize_t(entry.size())) return;
    if (before < 0 || ftruncate(m_Journal, before) != 0) Log("The journal can't be written"); // the file itself is tried again
}

void FileKeeper::Write(const std::string& name, std::string text)
{
    {
        std::lock_guard lock(m_Lock);
        if (m_Abandoned) return;
        Note(name, text);
        m_Waiting[name] = std::move(text);
    }
    m_News.notify_one();
}

bool FileKeeper::Finish()
{
    std::unique_lock lock(m_Lock);
    m_Hurries = true;
    m_News.notify_one();
    bool done = m_Idle.wait_for(lock, Patience, [this] { return m_Waiting.empty() && !m_Writing; });
    m_Hurries = false;
    return done;
}

void FileKeeper::Abandon()
{
    std::lock_guard lock(m_Lock);
    m_Abandoned = true;
    m_Waiting.clear();
}

void FileKeeper::Work()
{
    std::unique_lock lock(m_Lock);
    while (true) {
        m_News.wait(lock, [this] { return m_Closing || !m_Waiting.empty(); });
        if (m_Waiting.empty()) return;
        auto files = std::exchange(m_Waiting, {});
        m_Writing = true;
        rename(m_Folder.PathOf(Journal).c_str(), m_Folder.PathOf(JournalBefore).c_str());
        BeginJournal();
        lock.unlock();
        std::erase_if(files, [this](const auto& file) { return Put(file.first, file.second); });
        lock.lock();
        m_Writing = false;
        if (!files.empty() && m_Closing) return Log(files.begin()->first + " couldn't be written before the end", LogLevel::Error);
        m_Folder.Remove(JournalBefore); // on a full device this makes room for the new entries
        for (auto& [name, text] : files) {
            if (m_Abandoned || m_Waiting.contains(name)) continue;
            Note(name, text);
            m_Waiting[name] = std::move(text);
        }
        if (m_Waiting.empty()) m_Idle.notify_all();
        if (files.empty()) m_News.wait_for(lock, Every, [this] { return m_Closing || m_Hurries; });
        else m_News.wait_for(lock, Pause, [this] { return m_Closing; });
    }
}

}
