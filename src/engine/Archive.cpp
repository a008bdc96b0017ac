#include "engine/Archive.h"
#include "engine/Folder.h"
#include "engine/Log.h"
#include <algorithm>
#include <ctime>
#include <stdexcept>
#include <zip.h>

namespace {

constexpr std::uint64_t LargestFile = 64 << 20, LargestArchive = 256 << 20; // unpacked
constexpr std::int64_t MostFiles = 20'000;
constexpr std::time_t DateOfFiles = 946684800; // 1 January 2000 for all: with the time of packing, each zip would have another hash

std::string Message(int code)
{
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    std::string text = zip_error_strerror(&error);
    zip_error_fini(&error);
    return text;
}

}

std::shared_ptr<const Archive> Archive::Open(const std::string& path, std::string& error)
{
    int code = 0;
    zip_t* file = zip_open(path.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, &code);
    if (!file) {
        error = Message(code);
        return nullptr;
    }
    std::shared_ptr<Archive> archive(new Archive(file));
    error = archive->Check();
    return error.empty() ? archive : nullptr;
}

Archive::~Archive() { zip_discard(m_File); }

std::string Archive::Check()
{
    std::int64_t count = zip_get_num_entries(m_File, 0);
    if (count > MostFiles) return "too many files";
    std::uint64_t total = 0;
    for (std::int64_t i = 0; i < count; ++i) {
        zip_stat_t facts;
        constexpr auto wanted = ZIP_STAT_NAME | ZIP_STAT_SIZE;
        if (zip_stat_index(m_File, std::uint64_t(i), ZIP_FL_ENC_RAW, &facts) != 0 || (facts.valid & wanted) != wanted)
            return "an entry can't be read";
        std::string name = facts.name;
        bool folder = name.ends_with('/');
        if (folder) name.pop_back();
        if (!IsSafeFileName(name)) return "a name that leaves its folder";
        if (folder) continue;
        if (facts.size > LargestFile || (total += facts.size) > LargestArchive) return "too large when unpacked";
        if (!m_Places.emplace(std::move(name), Entry{std::uint64_t(i), facts.size}).second) return "two files of one name";
    }
    return {};
}

std::optional<std::string> Archive::Read(std::string_view name) const
{
    auto found = m_Places.find(std::string(name));
    if (found == m_Places.end()) return std::nullopt;
    std::string bytes(found->second.size + 1, '\0'); // one more than it says, to catch a lie
    std::size_t done = 0;
    std::int64_t got = -1;
    if (zip_file_t* file = zip_fopen_index(m_File, found->second.place, 0)) {
        while ((got = zip_fread(file, bytes.data() + done, bytes.size() - done)) > 0) done += std::size_t(got);
        if (zip_fclose(file) != 0) got = -1;
    }
    if (got != 0 || done != found->second.size) {
        Log("Damaged in its archive: " + std::string(name));
        return std::nullopt;
    }
    bytes.resize(done);
    return bytes;
}

std::vector<std::string> Archive::Names() const
{
    std::vector<std::string> names;
    for (const auto& [name, entry] : m_Places) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

std::string Packed(const std::vector<std::pair<std::string, std::string>>& files)
{
    zip_error_t error;
    zip_error_init(&error);
    zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, &error);
    zip_t* archive = memory ? zip_open_from_source(memory, ZIP_TRUNCATE, &error) : nullptr;
    bool packed = archive != nullptr;
    if (packed) zip_source_keep(memory);
    for (const auto& [name, bytes] : files) {
        zip_source_t* source = packed ? zip_source_buffer(archive, bytes.data(), bytes.size(), 0) : nullptr;
        std::int64_t place = source ? zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
        if (source && place < 0) zip_source_free(source);
        packed = place >= 0 && zip_file_set_mtime(archive, std::uint64_t(place), DateOfFiles, 0) == 0;
    }
    if (archive && (!packed || zip_close(archive) != 0)) {
        zip_discard(archive);
        packed = false;
    }
    std::string result;
    if (packed && zip_source_open(memory) == 0) {
        zip_source_seek(memory, 0, SEEK_END);
        result.resize(std::size_t(std::max<std::int64_t>(zip_source_tell(memory), 0)));
        zip_source_seek(memory, 0, SEEK_SET);
        packed = zip_source_read(memory, result.data(), result.size()) == std::int64_t(result.size());
        zip_source_close(memory);
    }
    if (memory) zip_source_free(memory);
    zip_error_fini(&error);
    if (!packed) throw std::runtime_error("These files can't be packed");
    return result;
}
