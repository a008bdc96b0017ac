#pragma once
#include "engine/Files.h"
#include "practice/WebServer.h"
#include <map>
#include <optional>

namespace practice {

// What the game fetches as files: "files/" has its bundles, their list and all texts, "pictures/" any of data/art as PNG.
class SharedFiles {
public:
    explicit SharedFiles(const Files& files);
    std::optional<WebReply> Answer(const std::string& page); // none: that page is no file
    const std::string& Texts() const { return m_Texts; }     // the name of their file

private:
    const Folder& m_Data;
    Folder m_Packed;
    std::string m_Texts;
    bool m_HasBundles = false;
    std::map<std::string, std::string> m_Painted; // pictures, by their names
};

}
