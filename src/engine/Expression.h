#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Names and what they stand for; of equal names the last one counts.
using Variables = std::vector<std::pair<std::string, std::string>>;

// Fills in what stands in braces: "Ball {i+1}", "{column*100-50} 0". It knows names, numbers, + - * / % and brackets. Braces
// without a name, as in "{0}", are left alone. What can't be read stays as it is and is told in `wrong`.
std::string FillIn(std::string_view text, const Variables& variables, std::string& wrong);
