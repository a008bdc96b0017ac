#pragma once
#include "engine/Graphic.h"
#include "gameserver/JackpotEvents.h"
#include "multibingo/mexico/ZirevuCard.h"

// One pattern of Mexico Live: its prize, how many wins are left, and the jackpot that it also wins within the first balls.
class ZirevuPattern final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const rooms::PatternVO& pattern, const CountPatternData* look);
    void Refresh(const rooms::PatternVO& pattern, double cardPrice, double jackpotRate);
    void SetActive(bool active); // it is the first one that can still be won
    void OnSpinBall(int ballCount);

    void Awake() override;

    Ref<Text> m_PatternName, m_Count, m_Reward, m_JackpotLimit, m_JackpotReward;
    Ref<Object> m_JackpotBar, m_Light;
    Ref<Image> m_Plate;

private:
    void OnJackpots(const events::ServerJackpotUpdateEvent& event);
    void ShowJackpot();
    void HideJackpotBar();
    rooms::PatternVO m_Pattern;
    double m_Jackpot = 0, m_JackpotRate = 1;
    float m_JackpotBarPosY = 0;
    bool m_IsVisible = true, m_IsActive = false;
};
