#pragma once
#include "backend/Request.h"
#include "core/events/Views.h"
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

Request& CallSaveTutorial(int stepID); // remembers that this step is finished; the caller reads the reply

// One lesson of the guided first days. What a kind of step does is built above; it registers itself with the manager.
class TutorialStep : public Tracked {
public:
    virtual ~TutorialStep() = default;
    virtual void Begin() {}               // called once its record is read, so that it finds out whether it is finished already
    virtual void Start(int /*gameID*/) {} // it has become the current step; 0: in the lobby
    virtual void OnFinish() { IsFinish = true; }
    virtual bool IsGuidedSpin() const { return false; }   // the player's next round in a machine is this lesson
    virtual int Game() const { return 0; }                // the only game in which this step runs; 0: any
    virtual bool UnlocksFeature() const { return false; } // a button of the lobby stays locked until it is finished
    virtual void LockButton(Object& /*button*/, bool /*isTiled*/) {}

    int ID = 0;
    int Level = 0; // the player's level from which it may run
    std::string Name, StepType;
    SceneType Scene{};
    bool NeedSave = false; // the backend remembers that it is finished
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
    void Init(const Value& login); // called at each sign-in

    // How a step of each kind is made, by its "step_desc".
    using Make = std::function<std::unique_ptr<TutorialStep>()>;
    template<class T, class... Args> void Register(std::string name, Args... args)
    {
        m_Kinds[std::move(name)] = [=] { return std::make_unique<T>(args...); };
    }

    bool IsFinish(TutorialType type) const; // true as well if there is no such step, or no tutorial at all
    TutorialStep* GetTutorialStep(TutorialType type) const;
    bool HasLevelFor(TutorialType feature) const; // the player's level is high enough, or no step opens the feature
    bool HaveUnlockSystem() const;                // a feature is about to open in the lobby
    void LockSystem(TutorialType type, Object& button, bool isTiled) const; // isTiled: the lock covers the whole button
    bool IsLocalTutorialFinished(ClubTutorial which) const;
    void FinishedLocalTutorial(ClubTutorial which);

    void FinishOneStep(TutorialStep& step); // its lesson is over
    void OnRoundOver();                     // after each round of a video bingo machine
    void ShowGameTip(bool changeLayer);     // points at the game that a new player should try

    TutorialStep* CurrentStep() const { return m_Current.Get(); }
    TutorialStep* CurrentSpin() const { return m_Current && m_Current->IsGuidedSpin() ? m_Current.Get() : nullptr; } // finished or not
    bool IsActive() const { return m_IsActive; }
    const std::vector<std::unique_ptr<TutorialStep>>& Tutorials() const { return m_Tutorials; }

private:
    void OnLobby(const events::UILobbyInitializedEvent&);
    void OnGame(const events::UIEnterGame& event);
    void Enter(SceneType scene, int gameID);
    void StartNextStep();
    void GoOnAfter(const TutorialStep& step);
    TutorialStep* Choose(SceneType scene) const;

    std::map<std::string, Make> m_Kinds;
    std::vector<std::unique_ptr<TutorialStep>> m_Tutorials; // by number
    Ref<TutorialStep> m_Current;
    std::set<int> m_Refused; // the numbers of steps that the backend hasn't saved; they wait for the next scene
    bool m_IsActive = false;
    SceneType m_Scene = SceneType::lobby;
    int m_GameID = 0, m_LobbyPage = 0;
};
