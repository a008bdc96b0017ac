#pragma once
#include "practice/others/OtherServer.h"
#include "rules/slots/Machine.h"
#include <memory>
#include <span>

namespace practice {

// Lines and pays have other numbers, a run is a pay of its own at each place of the line, and the win of a spin leaves out its bonus game.
class OtherSlot final : public OtherMachine {
public:
    OtherSlot(std::shared_ptr<const slots::Machine> rules, std::unique_ptr<MachineGame> game)
        : OtherMachine(std::move(game)), m_Rules(std::move(rules))
    {}

private:
    void Change(std::string_view command, Table& keys) override;
    void ChangeLogin(Table& keys) const;
    void ChangeSpin(Table& spin) const;
    Value Pays() const;
    std::uint32_t Lies(const slots::Pay& run, std::span<const int> line) const;
    int LineNumber(int line) const;
    int PayNumber(int pay, int line, const std::vector<int>& icons) const;
    int Reels() const { return m_Rules->Reels(); }
    bool HasTwins() const { return m_Rules->AllLines().size() < m_Rules->lines.size(); } // lines with the same cells

    std::shared_ptr<const slots::Machine> m_Rules;
};

}
