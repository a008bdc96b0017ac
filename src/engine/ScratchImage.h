#pragma once
#include "engine/Graphic.h"
#include <vector>

// A picture that a finger rubs off: a scratch card's cover. It knows how much of it is gone.
class ScratchImage final : public Image {
public:
    static void Register(ComponentTypes& types);
    void Scratch(Vec2 from, Vec2 to, float width); // a stroke, in the object's units
    float Scratched() const;                       // the share that is gone, from 0 to 1
    void Cover();                                  // covers everything again
    void Clear();                                  // removes the whole cover

protected:
    void Build(Mesh& mesh) const override;

private:
    static constexpr int Columns = 48, Rows = 32; // corners at which it remembers what is left
    static constexpr std::size_t At(int column, int row) { return std::size_t(row * (Columns + 1) + column); }
    std::vector<float> m_Left = std::vector<float>(std::size_t((Columns + 1) * (Rows + 1)), 1.f);
};
