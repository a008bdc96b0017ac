#pragma once
#include "engine/Value.h"
#include <deque>
#include <optional>
#include <string>
#include <string_view>

namespace practice {

// Faults that tests plan for coming answers, to see how the game takes them.
//
//   {"on": "collect_bonus", "do": "refuse"}            the command isn't carried out
//   {"on": "solicitajogada", "do": "delay", "seconds": 7}
//   {"do": "drop"}                                     the next command is carried out, but not answered
//   {"do": "lose"}                                     it is not even carried out: the connection breaks before
//   {"on": "guest_connect.php", "with": {"is_block": true}, "times": 2}     changes keys in two answers
//   {"on": "files", "do": "delay", "seconds": 60}      a download
class Mishaps {
public:
    enum class What { None, Refuse, Delay, Spoil, Drop, Lose };
    struct Mishap {
        What what = What::None;
        std::string on; // empty: any
        double seconds = 0;
        int times = 1;
        Value with;
    };

    bool Add(const Value& told);                                    // false if it makes no sense
    Mishap Take(std::string_view command, bool byNameOnly = false); // the fault planned for this command's answer

private:
    std::deque<Mishap> m_Coming;
};

}
