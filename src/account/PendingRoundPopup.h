#pragma once
#include "ui/BasicPopup.h"
#include <string>

class Image;
class Text;
class Toggle;

// Hands out a prize that waits: the win of a round that broke off, or of a tournament. Who wins one may tell his friends.
class PendingRoundPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OfferAll(); // each once a session
    void InitPendingRoundPopup(int GameID, double Coins, std::string BonusID);
    void CallCollect();

    Ref<Image> m_GameIcon;
    Ref<Text> m_CoinNumber;
    Ref<Toggle> m_Share; // of a tournament

private:
    std::string m_BonusID;
    double m_Coins = 0;
};
