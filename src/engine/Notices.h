#pragma once
#include <string>
#include <vector>

// What the device tells the player while the program is in the background.
struct Notice {
    double after = 0; // seconds in the background
    std::string text;
};

class Notices {
public:
    void Plan(std::vector<Notice> notices) { m_Waiting = std::move(notices); } // instead of those that were planned before
    bool Waiting() const { return !m_Waiting.empty(); }
    void Pass(double secondsAway); // shows those that are due

    // Of this run. A program without a window only notes them.
    const std::vector<std::string>& Shown() const { return m_Shown; }

private:
    std::vector<Notice> m_Waiting;
    std::vector<std::string> m_Shown;
};
