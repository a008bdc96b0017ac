#pragma once
#include "backend/LevelEvents.h"
#include "core/Storage.h"
#include "engine/Graphic.h"
#include "ui/Countdown.h"
#include <string>
#include <vector>

// Locks a new game for some days, in which only loyal players can play it. It shows the time that is left, and a tap explains it. If
// the game needs a newer version of the program, a tap leads to that instead.
class LobbyIconLoyaltyLock final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool SetLock(const std::string& refID, int level, int loyaltyLevel, double endTime); // true: locked. level: -1 if the game needs none
    void onLobbyPopupClicked();
    void onShowRibben();

    void Start() override;

    Ref<Object> m_LoyaltyLock, m_LevelLock, m_Unlocked; // m_Unlocked marks the game for players who can play it already
    std::vector<Ref<Image>> m_Icons;                    // show the loyalty level
    Ref<Countdown> m_CountDown;
    Ref<Object> m_InfoLeft, m_InfoRight; // the explanation, on the side where there is room for it

private:
    void OnLoyalty(const events::SocialUserLoyaltyLevelUpEvent&) { Show(); }
    bool IsForLoyal() const { return TimeLeft() > 0 && Storage::Instance().LoyaltyLevel < m_UnlockLoyaltyLevel; }
    bool HasRoomRight() const; // for the explanation beside the tile
    bool ShowUpdate() const;   // false: this version of the program has the game
    void Show();
    double TimeLeft() const;

    std::string m_RefID;
    int m_UnlockLevel = -1, m_UnlockLoyaltyLevel = 0;
    double m_EndTime = 0;
    Tween m_Info;
};
