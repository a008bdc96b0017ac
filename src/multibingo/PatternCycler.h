#pragma once
#include "core/VOSource.h"
#include "engine/Graphic.h"
#include "multibingo/RoomMessages.h"

// Shows the patterns that can be won on a card of five by five, one after another, with their prize and how many wins are left.
class PatternCycler final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::vector<rooms::PatternVO>& patterns);
    void Show(rooms::Mask cells, const std::string& name); // only these cells
    void SetPrize(const std::string& prize)
    {
        if (m_PrizeText) m_PrizeText->SetText(prize);
    }
    Clip m_Reduced; // sound: somebody has won one of them

    void Awake() override;
    void Update() override;

    std::vector<Ref<Image>> m_Markers; // one for each cell, row by row from the top left
    Ref<Text> m_Name, m_PrizeText, m_BingoCountText;
    float m_AnimationTime = 0.3f, m_SwitchInterval = 2; // seconds

private:
    void OnCount(const events::MultiplayerCountBingo& event);
    void Begin();
    void Fade();
    struct Shape {
        rooms::Mask mask;
        std::string name;
    };
    std::vector<Shape> m_Patterns;
    std::size_t m_Index = 0;
    float m_Timer = 0;
    int m_Count = 0;
};
