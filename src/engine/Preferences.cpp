/*
 * Keeps a table of values in memory for reading and a file of JSON lines for the next start. Load
 * replays the lines in order, so later ones win. Keep and Delete change the table first and then
 * call Add, which appends one line or, when needed, has Rewrite write the whole table. m_Kept
 * tells whether the file has everything.
 */
#include "engine/Preferences.h"
#include "engine/Folder.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <fcntl.h>
#include <unistd.h>

namespace {

constexpr std::string_view FileName = "preferences";

// One change, as a line of the file; a deleted key holds null.
std::string Line(std::string_view key, const Value& value) { return WriteJson(Table{{std::string(key), value}}) + "\n"; }

}

Preferences::Preferences(const Folder& folder) : m_Folder(folder) { Load(); }

Preferences::~Preferences()
{
    if (!m_Kept) Rewrite();
    if (m_File >= 0) close(m_File);
}

void Preferences::Load()
{
    std::string text = m_Folder.Read(FileName).value_or("");
    bool cut = !text.empty() && text.back() != '\n', damaged = false;
    for (std::string_view rest = text; !rest.empty();) {
        auto end = rest.find('\n');
        auto change = ReadJson(rest.substr(0, end));
        rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
        ++m_Lines;
        if (!change || !change->IsTable()) {
            (rest.empty() ? cut : damaged) = true;
            continue;
        }
        for (const auto& [key, value] : *change->AsTable()) {
            // Null, as Delete writes it, lands in the other branch and removes what earlier lines
            // set.
            if (value.IsNumber() || value.IsText()) m_Values.Set(key, value);
            else m_Values.Erase(key);
        }
    }
    if (cut) Log("A change of the preferences was not written to its end and is lost");
    if (damaged) m_Folder.SetAside(FileName);
    // A last line without its newline has to go too, or the next appended change would continue
    // it.
    if (cut || damaged) Rewrite();
}

bool Preferences::Rewrite()
{
    std::string text;
    for (const auto& [key, value] : m_Values) text += Line(key, value);
    if (m_File >= 0) close(m_File);
    m_File = -1;
    m_Lines = m_Values.size();
    return m_Kept = m_Folder.Write(FileName, text, Folder::Access::Private);
}

void Preferences::Add(std::string_view key, const Value& value)
{
    // Keeps outdated lines from piling up: with 10 keys, the file is rewritten once it has more
    // than 240 lines. The table already holds the new change, so Rewrite covers it.
    if (!m_Kept || m_Lines > 200 + 4 * m_Values.size()) {
        Rewrite();
        return;
    }
    if (m_File < 0) {
        // open has no O_CREAT here, so the file must exist first.
        if (!m_Folder.Has(FileName)) m_Folder.Write(FileName, {}, Folder::Access::Private);
        m_File = open(m_Folder.PathOf(FileName).c_str(), O_WRONLY | O_APPEND | O_CLOEXEC);
    }
    std::string line = Line(key, value);
    m_Kept =
        write(m_File, line.data(), line.size()) == ssize_t(line.size()); // if not, half a line may be there: the next change rewrites all
    if (!m_Kept) Log("Can't keep the preference " + std::string(key), LogLevel::Error);
    ++m_Lines;
}

void Preferences::Keep(std::string_view key, Value value)
{
    const Value* old = m_Values.Find(key);
    // Setting the same value again adds no line.
    if (old && old->Raw() == value.Raw()) return;
    m_Values.Set(key, value);
    Add(key, value);
}

void Preferences::Delete(std::string_view key)
{
    if (m_Values.Erase(key)) Add(key, {});
}

void Preferences::DeleteAll()
{
    if (m_Values.empty()) return;
    m_Values.Clear();
    Rewrite();
}

bool Preferences::Save()
{
    if (!m_Kept) return Rewrite();
    // Without an open file nothing was appended since the last load or rewrite, so there is
    // nothing to wait for.
    return m_File < 0 || fdatasync(m_File) == 0;
}

std::int32_t Preferences::Int(std::string_view key, std::int32_t fallback) const
{
    const Value& value = m_Values[key];
    return value.IsNumber() ? value.Int() : fallback;
}

float Preferences::Float(std::string_view key, float fallback) const
{
    const Value& value = m_Values[key];
    return value.IsNumber() ? float(value.Number()) : fallback;
}

std::string Preferences::Text(std::string_view key, std::string_view fallback) const
{
    const Value& value = m_Values[key];
    return value.IsText() ? value.Text() : std::string(fallback);
}
