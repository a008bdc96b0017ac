#pragma once
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "core/events/Views.h"
#include "engine/Component.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/BetEvents.h"
#include <vector>

class CanvasGroup;
class Text;

// Shows the last ball as a large plain number, until the bet or the cards change.
class SILBUIBingoBall : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void setNumber(int numberToSet);
    void Start() override;

    Ref<Text> m_TextNumber; // if it isn't set, the first text below this object

private:
    void onUIBingoBallNumberChange(const events::GPBallMoveEvent& e);
    template<class Event> void Clear(const Event&);
};

// One line about the round: a wish for good luck, the price of the next ball, or the win. The bet stands beside it.
class SILBMessageBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Text> m_Message, m_Bet;
    std::vector<Ref<Text>> m_EBPrice;
    Ref<CanvasGroup> m_EBText;          // pale while no ball is offered
    std::vector<Ref<Object>> m_ToBlink; // shown while a ball is offered

private:
    enum class News { PressPlay, GoodLuck, Extra, Won };
    void Show(News news);
    std::string MessageOf(News news, const std::string& price) const;
    void updateText();
    void onBetChange(const events::GBBetChangeEvent& e);
    void onServerLoginEvent(const events::ServerLoginEvent&);
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e);
    template<class Event> void onOffer(const Event&) { updateText(); }
    void onServerSpin(const events::ServerSpinEvent&) { Show(News::GoodLuck); }
    void onLanguage(const events::UILanguageUpdate&) { Show(m_News); }

    News m_News = News::PressPlay;
    double m_Won = 0, m_Price = 0;
};
