#pragma once
#include "engine/Files.h"

// A fresh folder for the files that a test writes; it is removed with this. An App whose data is `PathOf("data")` has no other files.
class TestFolder {
public:
    std::string PathOf(std::string_view name) const { return m_Files.player.PathOf(name); }

private:
    Files m_Files{"", ""};
};
