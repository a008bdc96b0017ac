#pragma once
#include "engine/Folder.h"
#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <thread>

namespace practice {

// Writes files while its owner goes on; of a file that changes quickly only the newest text. What finds no room is tried again.
// Done with all when it goes away.
class FileKeeper {
public:
    explicit FileKeeper(const Folder& folder) : m_Folder(folder), m_Thread([this] { Work(); }) {}
    ~FileKeeper();
    void Write(const std::string& name, std::string text); // an empty text removes the file
    bool Finish();                                         // waits until all is kept; false when that takes too long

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
