#pragma once
#include "core/Busy.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "multibingo/blackout/BlackoutEvents.h"
#include <optional>

// A price level: what a place in the race costs, how many race, and what the first wins.
class BlackoutBuyCardButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const rooms::CardPrice* price, int freeCards); // none: there is no such level
    void OnClick();

    Ref<Text> m_Price, m_Win, m_Second, m_Racers; // second: what is left for the second
    std::vector<Ref<Object>> m_Cars;              // one for each who races
    Ref<Object> m_FreeCardIcon;
    Ref<Text> m_FreeCardText;

private:
    int m_Level = 1;
};

// A past round in the list: waiting for its result, without a win, with an award to collect or one that was collected.
class MessageUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const multibingo::RoundVO& round, bool isPlaying);
    void UpdateShowTime();
    void Collect();
    void OnCollected(const events::ServerCollectReward& event);
    const multibingo::RoundVO& Round() const { return m_Round; }

    Ref<Text> m_Timer, m_Reward;
    Ref<Object> m_CollectBtn, m_CollectedObj, m_Waits, m_NoWin;

private:
    void Show();
    multibingo::RoundVO m_Round;
    bool m_IsPlaying = false;
    std::optional<Busy> m_Busy;
};

// Where a race begins: the price levels, and the last five rounds.
class BlackoutBuyView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<rooms::CardPrice>& prices, int freeCards);
    void ShowHistory(const Value& rounds);
    void UpdateHistory(const multibingo::RoundVO& round, bool isPlaying);
    void Awake() override;

    std::vector<Ref<BlackoutBuyCardButton>> m_BuyCardButtons;
    Ref<Object> m_MessageParent, m_Nothing; // nothing: there while no round was played
    TemplateRef m_Message;

private:
    void OnCollected(const events::ServerCollectReward& event);
    MessageUI* Add(const multibingo::RoundVO& round, bool isPlaying);
    std::vector<Ref<MessageUI>> m_MessageUIs; // in the order in which they came
};
