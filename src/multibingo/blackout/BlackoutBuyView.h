#pragma once
#include "core/Busy.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "multibingo/blackout/BlackoutEvents.h"
#include <optional>

// A price level: what a race costs, how many take part, and what the winner gets.
class BlackoutBuyCardButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const rooms::CardPrice* price, int freeCards); // null: there is no such level
    void OnClick();

    Ref<Text> m_Price, m_Win, m_Second, m_Racers; // m_Second: what the second place gets
    std::vector<Ref<Object>> m_Cars;              // one for each racer
    Ref<Object> m_FreeCardIcon;
    Ref<Text> m_FreeCardText;

private:
    int m_Level = 1;
};

// A past round in the list. It waits for its result, has won nothing, has an award to collect, or its award was collected.
class MessageUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const multibingo::RoundVO& round, bool isPlaying);
    void UpdateShowTime();
    void Collect();
    void OnCollected(const events::ServerCollectReward& event);
    void OnRefused() { m_Busy.reset(); }
    const multibingo::RoundVO& Round() const { return m_Round; }

    Ref<Text> m_Timer, m_Reward;
    Ref<Object> m_CollectBtn, m_CollectedObj, m_Waits, m_NoWin;

private:
    void Show();
    multibingo::RoundVO m_Round;
    bool m_IsPlaying = false;
    std::optional<Busy> m_Busy;
};

// The page before a race: the price levels and the last five rounds.
class BlackoutBuyView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<rooms::CardPrice>& prices, int freeCards);
    void ShowHistory(const Value& rounds);
    void UpdateHistory(const multibingo::RoundVO& round, bool isPlaying);
    void Awake() override;

    std::vector<Ref<BlackoutBuyCardButton>> m_BuyCardButtons;
    Ref<Object> m_MessageParent, m_Nothing; // m_Nothing: shown while no round was played
    TemplateRef m_Message;

private:
    void OnCollected(const events::ServerCollectReward& event);
    void OnRefused(const events::MultiplayerRefused&);
    void Remove(std::vector<Ref<MessageUI>>::iterator round);
    MessageUI* Add(const multibingo::RoundVO& round, bool isPlaying);
    std::vector<Ref<MessageUI>> m_MessageUIs; // the oldest first
};
