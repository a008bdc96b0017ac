#pragma once
#include "backend/ClubCallEvents.h"
#include "clubs/ClubEvents.h"

class ClubSystem;

// Buys icons and emotions, and fetches the season's data for its page.
class ClubShop final : public Component {
public:
    static void Register(ComponentTypes& types);
    void BuyIcon(int id);
    void BuyEmotion(int id);
    void TryUpdateSeasonInfo(); // opens the season's page, after fetching fresh data if they are due
    void AwaitSeason();         // opens the page when the requested data are there, or after a while with the old ones

    void Awake() override;

private:
    bool CanPay(const IconSettingVo* price) const; // if he can't, he is shown how to get coins or chips
    void OnBuyClubIconSuccess(const events::OnBuyClubIconSuccess& event);
    void OnBuyClubEmotionSuccess(const events::OnBuyClubEmotionSuccess& event);
    void OnUpdateSeasonInfo(const events::ServerUpdateSeasonInfo&);
    ClubSystem& View() const;
    bool m_tryOpenSeasonUI = false; // the page will open when its data are there
};
