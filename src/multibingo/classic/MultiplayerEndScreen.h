#pragma once
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"
#include "ui/chat/ChatView.h"
#include <functional>

// What the round has brought, and who has won in it.
class MultiplayerEndScreen final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(int bingoAmount, int boxAmount, int powerupAmount, double totalPrize, std::function<void()> onClosed);
    void ShowWinners(const std::vector<int>& users, const UserList& known);
    void AnimatePrize(float duration);
    void Close();

    Ref<Text> m_BingoAmount, m_BoxAmount, m_PowerupAmount;
    Ref<RollingAmount> m_TextPrize;
    Ref<Object> m_Winners, m_NoWin; // the list; there when he has won nothing
    TemplateRef m_BingoWinnerPrefab;

private:
    Routine Reveal(std::vector<Sprite> pictures);
    double m_TotalPrize = 0;
    std::function<void()> m_OnClosed;
};
