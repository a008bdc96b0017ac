#pragma once
#include "engine/Folder.h"
#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <thread>

namespace practice {

// Writes files on a thread of its own. If a file changes again before it is written, only the newest text is. A failed write, for
// example on a full disk, is tried again. The destructor waits until everything is written.
class FileKeeper {
public:
    explicit FileKeeper(const Folder& folder) : m_Folder(folder), m_Thread([this] { Work(); }) {}
    ~FileKeeper();
    void Write(const std::string& name, std::string text); // an empty text removes the file
    bool Finish();                                         // waits until everything is written; false if that takes too long

private:
    void Work();

    const Folder& m_Folder;
    std::mutex m_Lock;
    std::condition_variable m_News, m_Idle;
    std::map<std::string, std::string> m_Waiting;
    bool m_Closing = false, m_Writing = false;
    std::thread m_Thread;
};

}
