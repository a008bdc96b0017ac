#pragma once
#include "clubs/ClubEvents.h"
#include "core/events/Server.h"

class ClubSystem;

// What costs something, icons and emotions, and the data of the season.
class ClubShop final : public Component {
public:
    static void Register(ComponentTypes& types);
    void BuyIcon(int id);
    void BuyEmotion(int id);
    void TryUpdateSeasonInfo(); // opens the season's page, with fresh data if it's time for them
    void AwaitSeason();         // they were asked for; if they take long, the old ones will do

    void Awake() override;

private:
    bool CanPay(const IconSettingVo* price) const; // else he is shown how
    void OnBuyClubIconSuccess(const events::OnBuyClubIconSuccess& event);
    void OnBuyClubEmotionSuccess(const events::OnBuyClubEmotionSuccess& event);
    void OnUpdateSeasonInfo(const events::ServerUpdateSeasonInfo&);
    ClubSystem& View() const;
    bool m_tryOpenSeasonUI = false; // the page waits for its data
};
