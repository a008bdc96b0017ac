#pragma once
#include "ui/BasicPopup.h"
#include <string>

class Image;
class Text;

// Hands out the win of a round that broke off.
class PendingRoundPopup final : public BasicPopup {
public:
    static void OfferAll();                                        // each round once a session
    void InitPendingRoundPopup(int GameID, double Coins, std::string BonusID);
    void CallCollect();

    Ref<Image> m_GameIcon;
    Ref<Text> m_CoinNumber;

private:
    std::string m_BonusID;
};
