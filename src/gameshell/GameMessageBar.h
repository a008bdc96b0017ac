#pragma once
#include "core/events/Views.h"
#include "engine/Component.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include "gameserver/JackpotEvents.h"
#include "gameserver/RoundOverEvent.h"
#include "gameshell/PlayEvents.h"
#include "gameshell/Presses.h"
#include <string>
#include <vector>

// A strip through which news of the game run from right to left, one after another. In auto play it only says that the game
// plays by itself.
class GameMessageBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Stop(); // clears it until the next news

    TemplateRef m_Text;                              // a text that runs
    float m_Speed = 300;                             // units a second
    std::string m_Invitation = "message_box_begin2"; // the text that asks for a round, by the name of the button that begins it

    void Start() override;
    void OnDestroy() override { Stop(); }

private:
    enum class News { None, Beginning, Spin, Auto, ExtraBall, MegaBall, RoundOver };
    template<class Event, News news> void On(const Event&) { Animate(news); }
    void onNoExtraBall(const events::GPNoExtraBallExpected&);
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
    void onAutoPlay(const events::GBAutoPlay&) { Show(News::Auto); }
    void onStopAuto(const events::UIStopAutoClicked&) { Stop(); }
    void onLanguage(const events::UILanguageUpdate&) { m_Lines = GetNews(); }

    void Animate(News news);
    void Show(News news);
    std::vector<std::string> GetNews();
    std::vector<std::string> Wins() const;
    void SpawnRunningText();

    News m_News = News::None;
    std::vector<std::string> m_Lines;
    std::size_t m_Next = 0;
    double m_Win = 0; // of the round
    std::vector<Tween> m_RunningTexts;
};
