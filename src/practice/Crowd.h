#pragma once
#include "practice/SharedRoom.h"
#include <list>

namespace practice {

// People of the house, played by the server: they keep a shared room lively while few players are in it, come and go, and chat now
// and then. How they play is up to the room. data/practice/crowd.json has their names, faces and remarks.
//
//   Crowd m_Crowd{house, Room(), 6, 30};
//   After(4, [this] { m_Crowd.Change(int(Guests().size())); });
class Crowd {
public:
    struct Person {
        wire::User& user;
        std::string speaks; // "pt"
        int place;          // in crowd.json
    };
    Crowd(const RoomHouse& house, wire::Room& room, int least, int most);

    void Come();              // one more, at the end of the list
    void Clear();             // everybody leaves
    void Change(int players); // one of them comes or leaves if the room is too quiet or too full
    // Somebody says something that suits the occasion: "start", "near", "won", "lost", "idle", "club" or "answer"
    void Remark(std::string_view occasion)
    {
        if (!m_People.empty()) Remark(*Anybody(), occasion);
    }
    std::string Remark(const Person& person, std::string_view occasion); // answers what he said; empty if he has nothing to say
    void Welcome(std::string_view name);
    std::list<Person>& People() { return m_People; }
    std::function<void(const Person&)> left = [](const Person&) {}; // called just before he leaves

private:
    std::list<Person>::iterator Anybody() { return std::next(m_People.begin(), m_Random.Below(std::int64_t(m_People.size()))); }

    RoomHouse m_House;
    wire::Room& m_Room;
    const Value m_Data;
    const int m_Least, m_Most;
    std::list<Person> m_People;
    std::string m_Last; // the last remark, which nobody repeats
    Random m_Random;
};

}
