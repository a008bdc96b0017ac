#pragma once
#include "engine/Graphic.h"
#include "ui/chat/ChatView.h"

// The players with the first bingos of the round, and the factors that these bingos are multiplied by.
class ParisBingoUsersView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void UpdateMultiArray(const std::vector<int>& factors);
    void LoadUser(const Value& user, int rank); // from 1
    void ClearUsers();

    std::vector<Ref<UIUserImage>> m_UserPlaceHolders;
    std::vector<Ref<Object>> m_Empty; // covers each place until somebody has it
    std::vector<Ref<Text>> m_Factors;
};

// Three lucky numbers. The player picks the one that he thinks will be drawn first.
class ParisMiniGameController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<int>& numbers);
    void onSelectNumber(int index);
    void Unpick(); // the player can pick again
    void SpinBall(int number);
    void ShowPrize(double prize, bool isPaid); // isPaid: perhaps before, and then it is 0

    std::function<void(int number)> picks = [](int) {}, comes = [](int) {}; // the player has picked this number; it was drawn first
    std::vector<Ref<Object>> m_Balls, m_Picked, m_Drawn;
    Ref<Text> m_ResultText, m_Prize;

private:
    std::vector<int> m_Numbers;
    int m_IndexPicked = -1;
    bool isPlaying = false;
};
