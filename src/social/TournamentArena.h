#pragma once
#include "backend/Request.h"
#include "core/events/LowBalance.h"
#include "gameserver/LineEvents.h"
#include "gameserver/TournamentData.h"
#include "gameserver/TournamentEvents.h"
#include "ui/BasicPopup.h"

class Button;
class Countdown;
class Image;
class RowList;
class Text;
class Toggle;
class ToggleGroup;
class UIUserImage;
struct TournamentRank;

// The small sign of a tournament in the bar of a machine: the player's place, and the time that is left.
class TournamentBoard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    void Start() override;
    void Open();

    Ref<Object> m_Sign;
    Ref<Text> m_Place;
    Ref<Countdown> m_Time;

private:
    void Show();
};

// All tournaments: the race at this machine, those of all games, and how the player's last ones ended.
class TournamentArena final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    enum Tab { Race, All, Mine };
    static bool HasList(); // machines and the lobby have a line that tells it
    void Start() override;
    void ShowTab(int tab);
    void Join();
    void AskSoon(); // for the list: one of its tournaments begins or ends

    Ref<ToggleGroup> m_Tabs;
    Ref<Object> m_RaceTab, m_RacePage, m_AllPage, m_MinePage, m_Nothing, m_Wait;
    std::vector<Ref<TournamentRank>> m_Podium; // the best players; the others are in the list
    Ref<TournamentRank> m_Own;                 // the player's own row, which stays below the list
    Ref<RowList> m_Ranks, m_Tournaments, m_Results;
    Ref<Text> m_Hint, m_Prize, m_Price;
    Ref<Countdown> m_Time;
    Ref<Button> m_Join;
    int m_Tab = -1; // the tab that opens first; -1: the race, if there is one

private:
    void Ask();
    void ShowRace();
    void ShowRanking(const TournamentData& race);
    void OnList(const events::ServerResponseTournamentArena& event);
    void OnHistory(const events::SocialTournamentHistoryEvent& event);
    void OnJoined(const events::ServerJoinTournament& event);
    void OnDisconnect(const events::ServerDisconnectEvent& event);
    template<class E> void OnRefused(const E&) { FreeJoin(); }
    void FreeJoin();
};

// The rows of its lists
struct TournamentRank final : Component {
    static void Register(ComponentTypes& types);
    void Show(const TournamentData::Player& player);
    Ref<Text> m_Place, m_Name, m_Won, m_Prize;
    Ref<UIUserImage> m_Picture;
    Ref<Object> m_Mine;
};

class TournamentItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const TournamentInfo& info);
    void Play(); // opens one of its games from the lobby

    Ref<Text> m_Name, m_Prize, m_Players;
    Ref<Object> m_People;
    Ref<Image> m_Game;
    Ref<Countdown> m_Time;
    Ref<Button> m_Play;
    Ref<Toggle> m_Remind; // switches a reminder on, which comes before the tournament begins

private:
    int m_GameID = 0;
};

class TournamentResult final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const TournamentHistory& past);
    void Collect();

    Ref<Text> m_Name, m_When, m_Place, m_Prize;
    Ref<Image> m_Game;
    Ref<Button> m_Collect; // shows while the prize can be collected
    Ref<Object> m_Paid;    // shows when the prize was collected

private:
    std::string m_PendingRound;
};

Request& CallTournamentHistory(); // asks for past tournaments of the player: SocialTournamentHistoryEvent
