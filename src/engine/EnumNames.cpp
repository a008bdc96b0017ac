#include "engine/EnumNames.h"
#include "engine/Letters.h"

namespace enums {

std::vector<std::string_view> Split(std::string_view spelled)
{
    std::vector<std::string_view> names;
    spelled.remove_prefix(spelled.find_first_of("<{", spelled.find("values = ")) + 1);
    spelled = spelled.substr(0, spelled.find_last_of(">}"));
    while (!spelled.empty()) {
        auto comma = spelled.find(", ");
        std::string_view name = spelled.substr(0, comma);
        name.remove_prefix(name.rfind(':') + 1);                                  // npos + 1 is 0
        names.push_back(name.find(')') == name.npos ? name : std::string_view()); // "(E)7" has no name
        spelled = comma == spelled.npos ? std::string_view() : spelled.substr(comma + 2);
    }
    while (!names.empty() && names.back().empty()) names.pop_back();
    return names;
}

bool Alike(std::string_view a, std::string_view b)
{
    auto skip = [](std::string_view& text) {
        while (!text.empty() && (text.front() == ' ' || text.front() == '_' || text.front() == '-')) text.remove_prefix(1);
    };
    for (;;) {
        skip(a);
        skip(b);
        if (a.empty() || b.empty()) return a.empty() && b.empty();
        if (Lower(a.front()) != Lower(b.front())) return false;
        a.remove_prefix(1);
        b.remove_prefix(1);
    }
}

}
