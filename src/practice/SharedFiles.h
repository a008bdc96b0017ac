#pragma once
#include "engine/Files.h"
#include "practice/WebServer.h"
#include <map>
#include <optional>

namespace practice {

// The files that the game downloads: "files/" has bundles, their list and all texts, "pictures/" any picture of data/art as PNG.
class SharedFiles {
public:
    explicit SharedFiles(const Files& files);
    std::optional<WebReply> Answer(const std::string& page); // none if the page isn't a file
    const std::string& Texts() const { return m_Texts; }     // the name of the file with all texts

private:
    const Folder& m_Data;
    Folder m_Packed;
    std::string m_Texts;
    bool m_HasBundles = false;
    std::map<std::string, std::string> m_Painted; // finished PNG files, by their names
};

}
