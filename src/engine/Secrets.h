#pragma once
#include <string>
#include <string_view>

// A line for the log: with *** in place of tokens, session ids, passwords, codes, receipts, e-mail addresses and phone numbers,
// whether it names them in JSON, in a URL or in plain words. The log does this to every line.
std::string WithoutSecrets(std::string_view line);
