#include "backend/Reply.h"
#include "core/LoginValue.h"
#include <cmath>

const Value& Reply::Need(std::string_view path) const
{
    const Value& found = data.At(path);
    if (!found) throw MissingData(std::string(path));
    return found;
}

double Reply::Number(std::string_view path) const
{
    double number = Need(path).Number(std::nan(""));
    if (std::isnan(number)) throw MissingData(std::string(path));
    return number;
}

std::int64_t Reply::Integer(std::string_view path) const
{
    Number(path);
    return Need(path).Integer();
}
