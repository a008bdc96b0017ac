#include "core/TextTable.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include <algorithm>
#include <string>
#include <unordered_set>
#include <vector>

namespace {

constexpr std::string_view Fallback = "English";
constexpr std::size_t FewestCells = 4;

// The next line that says something. Signs below the blank don't count at its start, so that no line begins with a tab.
std::string_view NextLine(std::string_view& table)
{
    auto start = std::find_if(table.begin(), table.end(), [](char c) { return static_cast<unsigned char>(c) >= 32; });
    table.remove_prefix(std::size_t(start - table.begin()));
    std::string_view line = table.substr(0, table.find_first_of("\r\n"));
    table.remove_prefix(line.size());
    return line;
}

std::vector<std::string_view> Cells(std::string_view line)
{
    std::vector<std::string_view> cells;
    for (std::size_t tab = 0; tab != line.npos; line.remove_prefix(tab + 1)) {
        tab = line.find('\t');
        cells.push_back(line.substr(0, tab));
        if (tab == line.npos) break;
    }
    return cells;
}

std::string TextOf(const std::vector<std::string_view>& cells, std::size_t column)
{
    std::string text(column < cells.size() ? Trimmed(cells[column]) : "");
    for (std::size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, "\n");
    return text;
}

} // namespace

void ReadTextTable(std::string_view table, std::string_view language, Table& texts)
{
    auto columns = Cells(NextLine(table));
    std::erase(columns, "");
    auto column = [&](std::string_view name) { return std::size_t(std::find(columns.begin(), columns.end(), name) - columns.begin()); };
    std::size_t own = column(language), fallback = column(Fallback);
    if (own == columns.size() && language.starts_with("Portuguese")) own = column("Portuguese");
    if (own == columns.size()) own = fallback;

    std::unordered_set<std::string_view> seen;
    for (std::string_view line = NextLine(table); !line.empty(); line = NextLine(table)) {
        if (line.starts_with("//")) continue;
        auto cells = Cells(line);
        if (cells.size() < FewestCells) continue;
        std::string_view key = Trimmed(cells[0]);
        if (!seen.insert(key).second) {
            Log("repeate key: " + std::string(key), LogLevel::Error);
            continue;
        }
        std::string text = TextOf(cells, own);
        if (text.empty()) text = TextOf(cells, fallback);
        if (!texts.Find(key)) texts.Set(key, std::move(text));
    }
}
