#include "engine/Secrets.h"
#include "engine/Letters.h"
#include <algorithm>
#include <array>
#include <cctype>

namespace {

// Names of secret values, written small and without "_" and "-".
constexpr std::array<std::string_view, 5> Inside{"token", "passw", "senha", "cookie", "merkey"};
constexpr std::array<std::string_view, 16> AtTheEnd{"sessid", "session", "sessionid", "mail", "phone", "phonenumber", "receipt", "hash",
    "secret", "apikey", "pwd", "verifycode", "emailcode", "smscode", "authcode", "deviceid"};

bool IsNameLetter(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-'; }
bool IsAddressLetter(char c) { return IsNameLetter(c) || c == '.' || c == '+'; }

// Only as a word of its own, as in club_sid and clubSid: a bonusId is no secret.
bool EndsWithSid(std::string_view written)
{
    bool capital = written.ends_with("Sid") || written.ends_with("SID");
    if (!capital && !written.ends_with("sid")) return false;
    auto before = static_cast<unsigned char>(written.size() > 3 ? written[written.size() - 4] : '_');
    return !std::isalnum(before) || (capital && std::islower(before));
}

bool IsSecret(std::string_view written)
{
    std::string name;
    for (char c : written)
        if (c != '_' && c != '-') name += Lower(c);
    return EndsWithSid(written) ||
        std::any_of(Inside.begin(), Inside.end(), [&](std::string_view part) { return name.find(part) != name.npos; }) ||
        std::any_of(AtTheEnd.begin(), AtTheEnd.end(), [&](std::string_view part) { return name.ends_with(part); });
}

// The end of a value in quotes, which JSON inside of JSON writes with backslashes before them: the next one with as many.
std::size_t EndOfQuoted(std::string_view line, std::size_t at, std::size_t backslashes)
{
    for (std::size_t run = 0; at < line.size(); ++at) {
        if (line[at] == '"' && run == backslashes) return at - run;
        run = line[at] == '\\' ? run + 1 : 0;
    }
    return at;
}

std::size_t EndOfPlain(std::string_view line, std::size_t at)
{
    for (int depth = 0; at < line.size(); ++at) {
        char c = line[at];
        if (c == '{' || c == '[') ++depth;
        else if (depth && (c == '}' || c == ']')) --depth;
        else if (!depth && std::string_view("&,;)}] \t\r\n").find(c) != std::string_view::npos) break;
    }
    return at;
}

void BlankAddresses(std::string& line)
{
    for (std::size_t sign = line.find('@'); sign != line.npos; sign = line.find('@', sign + 1)) {
        std::size_t start = sign, end = sign + 1;
        while (start > 0 && IsAddressLetter(line[start - 1])) --start;
        while (end < line.size() && IsAddressLetter(line[end])) ++end;
        if (start == sign || end == sign + 1) continue;
        line.replace(start, end - start, "***");
        sign = start;
    }
}

} // namespace

std::string WithoutSecrets(std::string_view line)
{
    std::string clean;
    bool told = false; // type=verify_code&value=1234 names it before
    for (std::size_t at = 0; at < line.size();) {
        std::size_t end = at;
        while (end < line.size() && IsNameLetter(line[end])) ++end;
        if (end == at) {
            clean += line[at++];
            continue;
        }
        std::string_view name = line.substr(at, end - at);
        bool secret = IsSecret(name);
        std::size_t sign = std::min(line.find_first_not_of("\\\" ", end), line.size());
        bool isName = sign < line.size() && (line[sign] == ':' || line[sign] == '=');
        at = end;
        clean += name;
        if (!isName || !(secret || (told && name == "value"))) {
            told = told || (secret && !isName);
            continue;
        }
        std::size_t slashes = std::min(line.find_first_not_of(' ', sign + 1), line.size());
        std::size_t value = std::min(line.find_first_not_of('\\', slashes), line.size());
        bool quoted = value < line.size() && line[value] == '"';
        value += quoted;
        clean += line.substr(at, value - at);
        at = quoted ? EndOfQuoted(line, value, value - 1 - slashes) : EndOfPlain(line, value);
        if (at > value) clean += "***";
    }
    BlankAddresses(clean);
    return clean;
}
