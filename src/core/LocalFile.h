#pragma once
#include "core/ValueWindow.h"
#include "engine/Value.h"
#include <optional>
#include <string>
#include <string_view>

// Whether a name that came from outside may name a file among the player's own: no folders, none of the game's own files.
bool IsFreeFileName(std::string_view name);

// The form in which texts lie in the player's own files. Bytes after the end are ignored.
std::string PackText(std::string_view text);
std::optional<std::string> UnpackText(std::string_view bytes);

// A text, or a Value written as JSON, in a file of its own that outlives signing out. Readable by its owner only; empty when
// the file is missing or broken; a broken one is set aside. What finds no room on the device is remembered meanwhile.
template<class T> class LocalFile : public ValueWindow<LocalFile<T>, T> {
public:
    explicit LocalFile(std::string name) : m_Name(std::move(name)) {}
    using ValueWindow<LocalFile, T>::operator=;

    T Get() const;
    void Set(const T& value) const;

private:
    std::string m_Name;
};

// Tries again what found no room; false while there is something left.
bool KeepLocalFiles();
