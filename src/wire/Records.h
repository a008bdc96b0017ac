#pragma once
#include "engine/Value.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What a game server and its players know of users and rooms, and how these travel.
namespace wire {

struct Variable {
    std::string name;
    Value value;               // none deletes it
    bool isPrivate = false;    // of a user: nobody else is told
    bool isPersistent = false; // of a room: stays when its maker has gone
};

class Variables {
public:
    const Value& operator[](std::string_view name) const; // none when it is missing
    void Set(Variable variable);
    auto begin() const { return m_All.begin(); }
    auto end() const { return m_All.end(); }

private:
    std::vector<Variable> m_All;
};

struct User {
    int id = 0; // of this connection
    std::string name;
    int privilege = 1; // 0 guest, 1 standard, 2 moderator, 3 administrator
    int player = 0;    // place in a game room; below 0: spectator
    Variables variables;

    const Value& operator[](std::string_view variable) const { return variables[variable]; }
};

struct Room {
    int id = 0;
    std::string name, group = "default";
    bool isGame = false, isHidden = false, hasPassword = false;
    int count = 0, most = 0; // users; players in a game room
    int spectators = 0, mostSpectators = 0;
    Variables variables;
    std::vector<std::shared_ptr<User>> users; // known to those inside

    const Value& operator[](std::string_view variable) const { return variables[variable]; }
    std::shared_ptr<User> Find(int id) const;
    std::shared_ptr<User> Find(std::string_view name) const;
};

using Users = std::vector<std::shared_ptr<User>>;
using Rooms = std::vector<std::shared_ptr<Room>>;

// How they are written in messages. Readers take what makes sense and leave the rest at its default.
Value Written(const Variable& variable);
Value Written(const Variables& variables, bool withPrivate);
Value Written(const User& user, bool withPrivate);
Value Written(const Room& room);
std::vector<Variable> ReadVariables(const Value& list);
std::shared_ptr<User> ReadUser(const Value& entry);
std::shared_ptr<Room> ReadRoom(const Value& entry);

inline int Whole(const Value& value, int missing = 0) { return value.As<int>().value_or(missing); } // of any width
inline std::string Words(const Value& value) { return value.As<std::string>().value_or(""); }

// What is sent in place of a password.
std::string HashedPassword(std::string_view token, std::string_view password);

}
