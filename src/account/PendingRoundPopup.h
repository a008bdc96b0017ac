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
    void Start() override;
    static void OfferAll();                              // offers each prize once a session
    static Request& Collect(const std::string& bonusID); // lets coins fly when the prize is credited
    // Without a message, that of the template stays.
    void InitPendingRoundPopup(int GameID, double Coins, std::string BonusID, const std::string& message = {});
    void CallCollect();

    Ref<Image> m_GameIcon;
    Ref<Text> m_CoinNumber, m_Message;
    Ref<Toggle> m_Share; // only for prizes of tournaments

private:
    std::string m_BonusID;
    double m_Coins = 0;
};
