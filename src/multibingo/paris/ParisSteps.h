#pragma once
#include <functional>
#include <vector>

// What follows a show: in the order in which it was set, at the latest when the round ends, and at once for who comes back.
class ParisSteps {
public:
    void Later(float seconds, std::function<void()> call);
    void Run(float seconds); // so much time has passed
    void Finish();

    bool isBack = false; // he sees what was, without shows

private:
    struct Step {
        float left;
        std::function<void()> call;
    };
    std::vector<Step> m_Steps;
};
