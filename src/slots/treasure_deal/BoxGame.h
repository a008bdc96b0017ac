#pragma once
#include "slots/BonusGame.h"

// Boxes with different values. The server offers coins for those that are still shut; the player takes them, or opens further boxes until
// two are left.
class BoxGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    void Open(int box); // from 0
    void Accept();
    void Decline();
    void Opened(double value, double offer, bool jackpot); // the server's answer to an opened box
    void Refused() override { m_Asked = -1; }

    std::vector<double> m_Board;       // all values, that of the jackpot last; set before the game opens
    std::vector<Ref<Object>> m_Boxes;  // each has "Shut", "Open" and a "Value" text
    std::vector<Ref<Object>> m_Labels; // of the values; the last one is the jackpot's
    Ref<Object> m_Offer;               // a question with "Coins" and "Terms" texts
    Ref<Text> m_Mean;                  // of the values that are still in play
    Ref<Object> m_Hand;
    std::string m_OpenSound, m_OfferSound;
    std::function<void()> onAsk;

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    std::string Mean() const;                 // of the values that are still in play
    Object* LabelOf(std::size_t value) const; // by its place on the board; none: there are more values than labels
    void ShowMean();
    void ShowOffer();
    void LastTwo();
    void ShowLast(Object& box);
    int m_Asked = -1; // the box that the server was asked for; -1: none
    bool m_Ready = false;
    double m_Offered = 0;
    std::vector<bool> m_IsOpen; // by box
    std::vector<bool> m_Gone;   // values that are out of play
    std::vector<Vec2> m_Places;
};
