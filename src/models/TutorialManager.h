#pragma once
#include "core/events/Views.h"
#include "backend/Request.h"
#include "engine/Fields.h"
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

class Object;
enum class SceneType { lobby, game, all };

Request& CallSaveTutorial(int stepID); // the caller reads the reply

// One lesson of the guided first days. What a kind of step does is built above; it registers itself with the manager.
class TutorialStep : public Tracked {
public:
    virtual ~TutorialStep() = default;
    virtual void Begin() {}               // its record is read: it finds out whether it's finished already
    virtual void Start(int /*gameID*/) {} // it became the current one; 0 in the lobby
    virtual void OnFinish() { IsFinish = true; }
    virtual bool IsGuidedSpin() const { return false; }   // the machine buys its round as this step
    virtual int Game() const { return 0; }                // the only one that it runs in; 0: any
    virtual bool UnlocksFeature() const { return false; } // a button of the lobby is locked until then
    virtual void LockButton(Object& /*button*/, bool /*isTiled*/) {}

    int ID = 0, Level = 0; // the player's, from which it may run
    std::string Name, StepType;
    SceneType Scene{};
    bool NeedSave = false; // the backend keeps that it's done
    bool IsFinish = false;
};
const Fields<TutorialStep>& FieldsOf(TutorialStep*);

// The guided first days of a new player: the backend lists the steps, this chooses the current one whenever the lobby or a
// game is entered, and answers everybody who shows something only after a certain step.
class TutorialManager final : public Tracked {
public:
    enum TutorialType : int {
        new_user_gift,
        FirstSpin,
        SecondSpin,
        ThirdSpin,
        modify_bet,
        level_up,
        tournament_system,
        collect_system,
        mission_system,
        collect_system_inside,
        friend_system,
        loyalty_system,
        po_enter_lobby,
        ads_unlock_machine,
        piggy_bank,
        club_system,
        None
    };
    // Lessons that the device remembers.
    enum class ClubTutorial {
        None,
        club_welecome,
        club_join,
        club_request,
        club_league_point,
        club_season,
        club_season_detail,
        club_event,
        club_event_detail,
        club_donation
    };

    static TutorialManager& Instance() { return Service<TutorialManager>(); }
    TutorialManager();
    void Init(const Value& login); // at each sign-in

    // Kinds of steps by their "step_desc".
    using Make = std::function<std::unique_ptr<TutorialStep>()>;
    template<class T, class... Args> void Register(std::string name, Args... args)
    {
        m_Kinds[std::move(name)] = [=] { return std::make_unique<T>(args...); };
    }

    bool IsFinish(TutorialType type) const; // also when there is no such step, or no tutorial at all
    TutorialStep* GetTutorialStep(TutorialType type) const;
    bool HasLevelFor(TutorialType feature) const;                           // also when no step opens it
    bool HaveUnlockSystem() const;                                          // a feature is about to open in the lobby
    void LockSystem(TutorialType type, Object& button, bool isTiled) const; // isTiled: all of it is covered
    bool IsLocalTutorialFinished(ClubTutorial which) const;
    void FinishedLocalTutorial(ClubTutorial which);

    void FinishOneStep(TutorialStep& step); // its lesson is over
    void OnRoundOver();                     // after each round of a video bingo machine
    void ShowGameTip(bool changeLayer);     // which game a new player should try

    TutorialStep* CurrentStep() const { return m_Current.Get(); }
    TutorialStep* CurrentSpin() const { return m_Current && m_Current->IsGuidedSpin() ? m_Current.Get() : nullptr; } // finished or not
    bool IsActive() const { return m_IsActive; }
    const std::vector<std::unique_ptr<TutorialStep>>& Tutorials() const { return m_Tutorials; }

private:
    void OnLobby(const events::UILobbyInitializedEvent&);
    void OnGame(const events::UIEnterGame& event);
    void Enter(SceneType scene, int gameID);
    void StartNextStep();
    TutorialStep* Choose(SceneType scene) const;

    std::map<std::string, Make> m_Kinds;
    std::vector<std::unique_ptr<TutorialStep>> m_Tutorials; // by number
    Ref<TutorialStep> m_Current;
    std::set<int> m_Refused; // not saved: they wait for the next scene
    bool m_IsActive = false;
    SceneType m_Scene = SceneType::lobby;
    int m_GameID = 0, m_LobbyPage = 0;
};
