#include "core/LocalFile.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <map>

namespace {

// Around each text stand the records of a stream: its head, the text's own kind and number, its end.
constexpr std::string_view Before("\x00\x01\x00\x00\x00\xff\xff\xff\xff\x01\x00\x00\x00\x00\x00\x00\x00\x06\x01\x00\x00\x00", 22);
constexpr char End = 11;

// Texts for which the device has no room, by the name of their file. The end of the program is the last chance to write them.
struct Unsaved : std::map<std::string, std::string> {
    ~Unsaved() { Keep(); }
    bool Keep()
    {
        std::erase_if(*this,
            [](const auto& file) { return TheApp().files.player.Write(file.first, PackText(file.second), Folder::Access::Private); });
        return empty();
    }
};

}

std::string PackText(std::string_view text)
{
    std::string bytes(Before);
    std::size_t length = text.size();
    for (; length > 127; length >>= 7) bytes += char(length | 128);
    bytes += char(length);
    return bytes.append(text) += End;
}

std::optional<std::string> UnpackText(std::string_view bytes)
{
    if (!bytes.starts_with(Before)) return {};
    bytes.remove_prefix(Before.size());
    std::uint64_t length = 0;
    for (int shift = 0;; shift += 7) {
        if (bytes.empty() || shift > 28) return {};
        auto next = static_cast<unsigned char>(bytes[0]);
        bytes.remove_prefix(1);
        length |= std::uint64_t(next & 127) << shift;
        if (next < 128) break;
    }
    if (length >= bytes.size() || bytes[length] != End) return {};
    return std::string(bytes.substr(0, length));
}

template<> std::string LocalFile<std::string>::Get() const
{
    const auto& unsaved = Service<Unsaved>();
    if (auto found = unsaved.find(m_Name); found != unsaved.end()) return found->second;
    const Folder& player = TheApp().files.player;
    auto bytes = player.Read(m_Name);
    auto text = bytes ? UnpackText(*bytes) : std::string();
    if (!text) player.SetAside(m_Name);
    return text.value_or("");
}

template<> void LocalFile<std::string>::Set(const std::string& value) const
{
    auto& unsaved = Service<Unsaved>();
    unsaved[m_Name] = value;
    KeepLocalFiles();
}

bool KeepLocalFiles() { return Service<Unsaved>().Keep(); }

template<> Value LocalFile<Value>::Get() const
{
    std::string text = LocalFile<std::string>(m_Name);
    auto value = text.empty() ? Value() : ReadJson(text);
    if (!value) TheApp().files.player.SetAside(m_Name);
    return value.value_or(Value());
}

template<> void LocalFile<Value>::Set(const Value& value) const { LocalFile<std::string>{m_Name}.Set(WriteJson(value)); }
