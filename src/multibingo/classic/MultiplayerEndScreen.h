#pragma once
#include "engine/Graphic.h"
#include "ui/RollingAmount.h"
#include "ui/chat/ChatView.h"
#include <functional>

// The end of a round in Bingo Hall: what the player has won, and who has had a bingo.
class MultiplayerEndScreen final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(int bingoAmount, int boxAmount, int powerupAmount, double totalPrize, std::function<void()> onClosed);
    void ShowWinners(const std::vector<int>& users, const UserList& known);
    void AnimatePrize(float duration);
    void Close();

    Ref<Text> m_BingoAmount, m_BoxAmount, m_PowerupAmount;
    Ref<RollingAmount> m_TextPrize;
    Ref<Object> m_Winners, m_NoWin; // the list of winners; shown when the player has won nothing
    TemplateRef m_BingoWinnerPrefab;

private:
    Routine Reveal(std::vector<Sprite> pictures);
    double m_TotalPrize = 0;
    std::vector<Ref<Object>> m_WonBy; // labels of what has won something: coins fly from them
    std::function<void()> m_OnClosed;
};
