#pragma once
#include "practice/SharedRoom.h"
#include <list>

namespace practice {

// People of the house: they keep a shared room alive while few players are in it, come and go, and now and then say something.
// What they do there is the room's. data/practice/crowd.json has their names, faces and words.
//
//   Crowd m_Crowd{house, Room(), 6, 30};
//   After(4, [this] { m_Crowd.Change(int(Guests().size())); });
class Crowd {
public:
    struct Person {
        wire::User& user;
        std::string speaks; // "pt"
        int place;          // in the list of all
    };
    Crowd(const RoomHouse& house, wire::Room& room, int least, int most);

    void Come();              // one more, at the end of the list
    void Clear();             // all go
    void Change(int players); // one of them comes or goes, if it's too quiet or too full
    // "start", "near", "won", "lost", "idle", "club", "answer"
    void Remark(std::string_view occasion)
    {
        if (!m_People.empty()) Remark(*Anybody(), occasion);
    }
    std::string Remark(const Person& person, std::string_view occasion); // answers what he said; empty: nothing
    void Welcome(std::string_view name);
    std::list<Person>& People() { return m_People; }
    std::function<void(const Person&)> left = [](const Person&) {}; // he is about to

private:
    std::list<Person>::iterator Anybody() { return std::next(m_People.begin(), m_Random.Below(std::int64_t(m_People.size()))); }

    RoomHouse m_House;
    wire::Room& m_Room;
    const Value m_Data;
    const int m_Least, m_Most;
    std::list<Person> m_People;
    std::string m_Last; // nobody repeats what was just said
    Random m_Random;
};

}
