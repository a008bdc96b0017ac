#pragma once
#include "ui/BasicPopup.h"
#include <string>

class Image;
class Request;
class Text;
class Toggle;

// Hands out a prize that waits: the win of a round that broke off, or of a tournament. A player who wins one may tell his friends.
class PendingRoundPopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static void OfferAll();                              // each once a session
    static Request& Collect(const std::string& bonusID); // with flying coins
    // The message is the template's own unless there is another.
    void InitPendingRoundPopup(int GameID, double Coins, std::string BonusID, const std::string& message = {});
    void CallCollect();

    Ref<Image> m_GameIcon;
    Ref<Text> m_CoinNumber, m_Message;
    Ref<Toggle> m_Share; // of a tournament

private:
    std::string m_BonusID;
    double m_Coins = 0;
};
