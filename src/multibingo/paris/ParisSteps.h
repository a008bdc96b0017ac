#pragma once
#include <functional>
#include <vector>

// Things that happen after an animation, in the order in which they were added. They happen at the latest when the round ends, and at
// once when the player comes back into the round.
class ParisSteps {
public:
    void Later(float seconds, std::function<void()> call);
    void Run(float seconds); // this time has passed
    void Finish();

    bool isBack = false; // the player comes back: no animations

private:
    struct Step {
        float left;
        std::function<void()> call;
    };
    std::vector<Step> m_Steps;
};
