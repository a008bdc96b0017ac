#pragma once
#include "engine/Folder.h"
#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>

namespace practice {

// Keeps files. Once Write returns, the new text survives the end of this process, however sudden: it stands in a journal, which the next
// FileKeeper of the folder reads. A thread writes the file itself a little later, in a way that also survives a power cut. If the file
// changes again meanwhile, only the newest text is written. A failed write, for example on a full disk, is tried again. The destructor
// waits until everything is written.
class FileKeeper {
public:
    explicit FileKeeper(const Folder& folder);
    ~FileKeeper();
    void Write(const std::string& name, std::string text); // an empty text removes the file
    bool Finish();                                         // waits until every file is written; false if that takes too long
    void Abandon();                                        // writes nothing from now on, as if the process had been killed

private:
    bool Put(const std::string& name, const std::string& text) const;
    void Restore() const;
    void Note(const std::string& name, std::string_view text);
    void BeginJournal();
    void Work();

    const Folder& m_Folder;
    std::mutex m_Lock;
    std::condition_variable m_News, m_Idle;
    std::map<std::string, std::string> m_Waiting; // texts by the names of their files
    bool m_Closing = false, m_Writing = false, m_Hurries = false, m_Abandoned = false;
    int m_Journal = -1; // an open file
    std::thread m_Thread;
};

}
