#pragma once
#include "engine/Value.h"
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

// An element of a template's file, as it is meant: <repeat> is carried out and what stands in braces is filled in.
struct Markup {
    std::string name, text;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::vector<Markup> children;
    int line = 0;

    const std::string* Attribute(std::string_view key) const;

    // As data: a table of the attributes, as texts, and of the children, as one list for each name; an element that only holds
    // text is that text. `lines` remembers where each table stands.
    using Lines = std::unordered_map<const Table*, int>;
    Value AsValue(Lines& lines) const;
};

// Mistakes are told with their line and left out. None when the text is no XML, or repeats without end.
using ReportLine = std::function<void(int line, const std::string& message)>;
std::optional<Markup> ReadMarkup(std::string_view text, const ReportLine& report);
