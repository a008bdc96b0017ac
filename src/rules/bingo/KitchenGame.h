#pragma once
#include <array>
#include <cstdint>
#include <vector>

namespace bingo {

// The game in the kitchen of Pizza Bella. Plates hide rounds, knives and scissors. In each round a conveyor brings a row of boxes; the
// player opens one, and the topping in it goes on the pizza. Toppings that are complete in the end pay.
class KitchenGame {
public:
    enum class Tool { Knife, Scissors, None }; // the numbers by which plates tell what they hold; None stands for rounds
    struct Find {
        int type = 0;  // in a plate: a Tool; in a box: a topping
        int value = 0; // how many of it
    };
    static constexpr int Toppings = 3; // ketchup, cheese, vegetables

    KitchenGame() = default;
    KitchenGame(int plates, std::array<int, Toppings> targets, std::array<int, Toppings> rewards)
        : m_Plates(plates), m_Targets(targets), m_Rewards(rewards)
    {}

    // ---- Plates
    int PlatesLeft() const { return m_Plates; }
    void Turn(Find plate);

    // ---- Boxes. A knife opens two boxes of a row. Scissors show what is in a box, which can't be opened then. Each row allows one tool.
    bool MayUse(Tool tool) const;
    bool MayOpen(int box, Tool tool) const;
    void Open(int box, Tool tool, Find found);
    bool Looked() const { return m_Looked; }   // the scissors were used in this row
    bool Cutting() const { return m_Cutting; } // the knife can open a second box
    bool RowOver() const { return m_RowOver; } // the next row can come
    void NextRow();
    bool Over() const { return m_Plates == 0 && m_RowOver && m_Rounds + m_Knives < 1; }

    int Rounds() const { return m_Rounds; }
    int Has(Tool tool) const { return tool == Tool::Knife ? m_Knives : tool == Tool::Scissors ? m_Scissors : m_Rounds; }
    int On(int topping) const; // how much of it lies on the pizza, at most what the pizza takes
    int Target(int topping) const { return m_Targets[std::size_t(topping)]; }
    int Reward(int topping) const { return m_Rewards[std::size_t(topping)]; }
    bool IsFull(int topping) const { return m_Collected[std::size_t(topping)] >= Target(topping); }
    std::int64_t Prize() const; // in bets

private:
    bool Reaches(int box) const;

    int m_Plates = 0;
    std::array<int, Toppings> m_Targets{}, m_Rewards{}, m_Collected{};
    int m_Rounds = 0, m_Knives = 0, m_Scissors = 0;
    std::vector<int> m_Gone; // boxes of this row that can't be opened any more
    bool m_Cutting = false, m_Looked = false, m_RowOver = true;
};

}
