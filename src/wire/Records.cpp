#include "wire/Records.h"
#include <algorithm>
#include <limits>

namespace wire {

namespace {

enum VariableType : std::int8_t { None, Bool, Int, Double, Text, Object, Array };

// Variables know fewer kinds of numbers than other values.
std::pair<VariableType, Value> Narrowed(const Value& value)
{
    if (value.IsTable()) return {Object, value};
    if (value.IsList()) return {Array, value};
    if (value.IsText()) return {Text, value};
    if (auto flag = value.As<bool>()) return {Bool, *flag};
    if (auto whole = value.As<std::int32_t>();
        whole && !std::holds_alternative<double>(value.Raw()) && !std::holds_alternative<float>(value.Raw()))
        return {Int, *whole};
    if (auto number = value.As<double>()) return {Double, *number};
    return {None, {}};
}

Value Short(int number)
{
    return std::int16_t(std::clamp<int>(number, std::numeric_limits<std::int16_t>::min(), std::numeric_limits<std::int16_t>::max()));
}

template<class All> auto FindWhere(const All& all, auto&& matches)
{
    auto found = std::ranges::find_if(all, matches);
    return found == all.end() ? nullptr : *found;
}

}

const Value& Variables::operator[](std::string_view name) const
{
    static const Value none;
    auto found = std::ranges::find(m_All, name, &Variable::name);
    return found == m_All.end() ? none : found->value;
}

void Variables::Set(Variable variable)
{
    auto found = std::ranges::find(m_All, variable.name, &Variable::name);
    if (found != m_All.end() && !variable.value) m_All.erase(found);
    else if (found != m_All.end()) *found = std::move(variable);
    else if (variable.value) m_All.push_back(std::move(variable));
}

std::shared_ptr<User> Room::Find(int id) const
{
    return FindWhere(users, [&](const auto& user) { return user->id == id; });
}
std::shared_ptr<User> Room::Find(std::string_view name) const
{
    return FindWhere(users, [&](const auto& user) { return user->name == name; });
}

Value Written(const Variable& variable)
{
    auto [type, value] = Narrowed(variable.value);
    return List{variable.name, std::int8_t(type), value, variable.isPrivate, variable.isPersistent};
}

Value Written(const Variables& variables, bool withPrivate)
{
    List list;
    for (const Variable& variable : variables)
        if (withPrivate || !variable.isPrivate) list.push_back(Written(variable));
    return list;
}

Value Written(const User& user, bool withPrivate)
{
    return List{user.id, user.name, Short(user.privilege), Short(user.player), Written(user.variables, withPrivate)};
}

Value Written(const Room& room)
{
    List entry{room.id, room.name, room.group, room.isGame, room.isHidden, room.hasPassword, Short(room.count), Short(room.most),
        Written(room.variables, false)};
    if (room.isGame) entry.insert(entry.end(), {Short(room.spectators), Short(room.mostSpectators)});
    return entry;
}

std::vector<Variable> ReadVariables(const Value& list)
{
    std::vector<Variable> variables;
    for (std::size_t i = 0; i < list.Size(); ++i) {
        Value entry = list[i];
        std::string name = Words(entry[0]);
        if (!name.empty())
            variables.push_back({std::move(name), entry[2], entry[3].As<bool>().value_or(false), entry[4].As<bool>().value_or(false)});
    }
    return variables;
}

std::shared_ptr<User> ReadUser(const Value& entry)
{
    auto user = std::make_shared<User>(User{Whole(entry[0]), Words(entry[1]), Whole(entry[2]), Whole(entry[3])});
    for (Variable& variable : ReadVariables(entry[4])) user->variables.Set(std::move(variable));
    return user;
}

std::shared_ptr<Room> ReadRoom(const Value& entry)
{
    auto flag = [&](int index) { return entry[index].As<bool>().value_or(false); };
    auto room = std::make_shared<Room>(Room{Whole(entry[0]), Words(entry[1]), Words(entry[2]), flag(3), flag(4), flag(5), Whole(entry[6]),
        Whole(entry[7]), Whole(entry[9]), Whole(entry[10])});
    for (Variable& variable : ReadVariables(entry[8])) room->variables.Set(std::move(variable));
    return room;
}

}
