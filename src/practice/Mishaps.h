#pragma once
#include "engine/Value.h"
#include <deque>
#include <optional>
#include <string>
#include <string_view>

namespace practice {

// What is to happen to coming answers, so that it can be seen how the game takes it.
//
//   {"on": "collect_bonus", "do": "refuse"}           the command isn't carried out
//   {"on": "solicitajogada", "do": "delay", "seconds": 7}
//   {"do": "drop"}                                     any answer: carried out, but nobody is told
//   {"on": "guest_connect.php", "with": {"is_block": true}, "times": 2}     other keys in the answer
//   {"on": "files", "do": "delay", "seconds": 60}      a download
class Mishaps {
public:
    enum class What { None, Refuse, Delay, Spoil, Drop };
    struct Mishap {
        What what = What::None;
        std::string on; // empty: any
        double seconds = 0;
        int times = 1;
        Value with;
    };

    bool Add(const Value& told);                                    // false when it makes no sense
    Mishap Take(std::string_view command, bool byNameOnly = false); // what happens to the answer to this one

private:
    std::deque<Mishap> m_Coming;
};

}
