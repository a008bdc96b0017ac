#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

class Component;

// Calls that wait for their time on the game clock, in the order in which they fall due.
class Calls {
public:
    // Without an owner it is the scene's own. `every` below 0: once.
    void Add(Component* owner, std::string_view name, double due, double every, std::uint64_t frame, std::function<void()> call);
    void Run(double now, std::uint64_t frame); // runs what is due, but nothing that was set in this frame
    void Cancel(const Component& owner, std::string_view name = {});
    bool Has(const Component& owner, std::string_view name = {}) const;

private:
    struct Call {
        Component* owner;
        std::string name;
        double every;
        std::uint64_t frame;                               // the frame in which it was set
        std::shared_ptr<const std::function<void()>> call; // shared with the one that runs: it may cancel itself
    };
    std::multimap<double, Call> m_Calls; // equal times keep their order
};
