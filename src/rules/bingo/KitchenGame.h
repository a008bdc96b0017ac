#pragma once
#include <array>
#include <cstdint>
#include <vector>

namespace bingo {

// The kitchen of Pizza Bella. Plates hide rounds, knives and scissors; each row of boxes that a conveyor brings is worth one of
// them, and what lies in the chosen box goes on the pizza. Toppings that are complete in the end pay.
class KitchenGame {
public:
    enum class Tool { Knife, Scissors, None }; // plates hold them by these numbers, with rounds for None
    struct Find {
        int type = 0, value = 0;
    }; // in a plate: a tool and how many; in a box: a topping and how much
    static constexpr int Toppings = 3; // ketchup, cheese, vegetables

    KitchenGame() = default;
    KitchenGame(int plates, std::array<int, Toppings> targets, std::array<int, Toppings> rewards)
        : m_Plates(plates), m_Targets(targets), m_Rewards(rewards)
    {}

    // ---- Plates
    int PlatesLeft() const { return m_Plates; }
    void Turn(Find plate);

    // ---- Boxes. A knife opens two of a row; scissors look into one, which is out of reach then. One tool a row.
    bool MayUse(Tool tool) const;
    bool MayOpen(int box, Tool tool) const;
    void Open(int box, Tool tool, Find found);
    bool Cutting() const { return m_Cutting; } // the knife has a second box to open
    bool RowOver() const { return m_RowOver; } // the next one may come
    void NextRow();
    bool Over() const { return m_Plates == 0 && m_RowOver && m_Rounds + m_Knives < 1; }

    int Rounds() const { return m_Rounds; }
    int Has(Tool tool) const { return tool == Tool::Knife ? m_Knives : tool == Tool::Scissors ? m_Scissors : m_Rounds; }
    int On(int topping) const; // the pizza, and no more than it takes
    int Target(int topping) const { return m_Targets[std::size_t(topping)]; }
    int Reward(int topping) const { return m_Rewards[std::size_t(topping)]; }
    bool IsFull(int topping) const { return m_Collected[std::size_t(topping)] >= Target(topping); }
    std::int64_t Prize() const; // times the bet

private:
    bool Reaches(int box) const;

    int m_Plates = 0;
    std::array<int, Toppings> m_Targets{}, m_Rewards{}, m_Collected{};
    int m_Rounds = 0, m_Knives = 0, m_Scissors = 0;
    std::vector<int> m_Gone; // boxes of this row that can't be picked any more
    bool m_Cutting = false, m_Looked = false, m_RowOver = true;
};

}
