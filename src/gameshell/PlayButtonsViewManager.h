#pragma once
#include "core/events/Bingo.h"
#include "core/events/GamePlay.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "engine/Component.h"
#include <cstdint>
#include <vector>

// When rounds pay more in some games for a while.
struct HappyHour {
    double start = 0, end = 0; // on the server's clock
    std::vector<int> machines;
    std::int64_t minBet = 0;
    bool IsOpen(int machine) const; // there, now
    bool Read(const Value& login);  // false: the reply tells of none, and this stays as it is
};

// The play buttons look festive while a happy hour makes this round pay more.
class PlayButtonsViewManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::vector<Ref<Object>> m_NormalButtons, m_HappyHourButtons;

    void Awake() override;
    void Update() override;

private:
    void onLogin(const events::ServerLoginEvent& event) { m_HappyHour.Read(event.param); }
    void onHappyHour(const events::ShortHappyHoursEvent& event);
    void onBet(const events::GBBetChangeEvent& event) { currentBet = event["bet"].Number(); }
    void onButtonsState(const events::SetBingoButtonsState& event);
    void updateSpinViewStatus(bool happy);

    HappyHour m_HappyHour;
    double currentBet = 0;
    bool m_IsHappy = false;
};
