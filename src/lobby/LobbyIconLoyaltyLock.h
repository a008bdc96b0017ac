#pragma once
#include "backend/LevelEvents.h"
#include "engine/Graphic.h"
#include "ui/Countdown.h"
#include <string>
#include <vector>

// Keeps a new game for loyal players for a while: a lock with the time that is left, and a word about it when it's tapped.
// Where the game is newer than the program, a tap leads to the new version instead.
class LobbyIconLoyaltyLock final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool SetLock(const std::string& refID, int level, int loyaltyLevel, double endTime); // whether it counts as locked; level -1: none
    void onLobbyPopupClicked();
    void onShowRibben();

    void Start() override;

    Ref<Object> m_LoyaltyLock, m_LevelLock, m_Unlocked; // m_Unlocked marks the game for those who may play it already
    std::vector<Ref<Image>> m_Icons;                    // of the loyalty level
    Ref<Countdown> m_CountDown;
    Ref<Object> m_InfoLeft, m_InfoRight; // beside the tile, where there is more room

private:
    void OnLoyalty(const events::SocialUserLoyaltyLevelUpEvent& event);
    bool HasRoomRight() const; // beside the tile, for the word about it
    bool ShowUpdate() const;   // false: the program has this game
    void Show();
    double TimeLeft() const;

    std::string m_RefID;
    int m_UnlockLevel = -1, m_UnlockLoyaltyLevel = 0, m_Loyalty = 0;
    double m_EndTime = 0;
    Tween m_Info;
};
