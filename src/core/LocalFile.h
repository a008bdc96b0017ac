#pragma once
#include "core/ValueWindow.h"
#include "engine/Value.h"
#include <optional>
#include <string>
#include <string_view>

// The form in which texts lie in the player's own files. Bytes after the end are ignored.
std::string PackText(std::string_view text);
std::optional<std::string> UnpackText(std::string_view bytes);

// A text, or a Value written as JSON, in a file of its own that outlives signing out. Only its owner can read the file. It reads as
// empty when it is missing or broken; a broken one is set aside. When the device is full, the value stays in memory.
template<class T> class LocalFile : public ValueWindow<LocalFile<T>, T> {
public:
    explicit LocalFile(std::string name) : m_Name(std::move(name)) {}
    using ValueWindow<LocalFile, T>::operator=;

    T Get() const;
    void Set(const T& value) const;

private:
    std::string m_Name;
};

// Tries again to write what had no room on the device. False while something is left.
bool KeepLocalFiles();
