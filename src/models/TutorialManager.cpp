#include "models/TutorialManager.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "models/LobbyEvents.h"
#include "models/LobbyModel.h"
#include <algorithm>

namespace {

constexpr int FavouritePage = 3;
constexpr const char* MarkerStep = "video_bingo_join"; // only says where new players begin

int PlayerLevel() { return Storage::Instance().Level; }

}

const Fields<TutorialStep>& FieldsOf(TutorialStep*)
{
    using Step = TutorialStep;
    static const Fields<Step> fields =
        Fields<Step>()
            .Required("step_id", &Step::ID)
            .Required("step_desc", &Step::Name)
            .Required("trigger_level", &Step::Level)
            .Required("trigger_scenes", &Step::Scene)
            .Add("step_type", &Step::StepType)
            .Add("is_save_server", &Step::NeedSave);
    return fields;
}

TutorialManager::TutorialManager()
{
    Events::Instance().AddListener(*this, &TutorialManager::OnLobby);
    Events::Instance().AddListener(*this, &TutorialManager::OnGame);
    Register<TutorialStep>(MarkerStep);
}

void TutorialManager::Init(const Value& login)
{
    m_Tutorials.clear();
    m_Refused.clear();
    m_Scene = SceneType::lobby;
    m_LobbyPage = 0;
    m_IsActive = login.Has("is_novice");
    if (!m_IsActive) return;
    const Value& experience = login["user_experience"];
    for (std::size_t i = 0; i < experience["setting"].Size(); ++i) {
        Value record = experience["setting"][i];
        auto kind = m_Kinds.find(record["step_desc"].Text());
        if (kind == m_Kinds.end()) {
            QA::Log("error tutorial type: " + record["step_desc"].Text());
            continue;
        }
        auto step = kind->second();
        if (!ReadRecord(record, *step)) continue;
        step->Begin();
        m_Tutorials.push_back(std::move(step));
    }
    std::ranges::sort(m_Tutorials, {}, [](const auto& step) { return step->ID; });
    for (const auto& step : m_Tutorials) {
        const Value& done = experience["step_ids"];
        for (std::size_t i = 0; i < done.Size(); ++i) step->IsFinish = step->IsFinish || done[i].Integer(-1) == step->ID;
        if (step->Name != MarkerStep) continue;
        step->IsFinish = true;
        m_LobbyPage = FavouritePage;
    }
}

// What others ask

TutorialStep* TutorialManager::GetTutorialStep(TutorialType type) const
{
    auto found = std::ranges::find_if(m_Tutorials, [&](const auto& step) { return step->Name == EnumName(type); });
    return found == m_Tutorials.end() ? nullptr : found->get();
}

bool TutorialManager::IsFinish(TutorialType type) const
{
    TutorialStep* step = m_IsActive ? GetTutorialStep(type) : nullptr;
    return !step || step->IsFinish;
}

bool TutorialManager::HasLevelFor(TutorialType feature) const
{
    TutorialStep* opens = GetTutorialStep(feature);
    return !opens || PlayerLevel() >= opens->Level;
}

bool TutorialManager::HaveUnlockSystem() const
{
    return m_IsActive && std::ranges::any_of(m_Tutorials, [](const auto& step) {
        return !step->IsFinish && step->UnlocksFeature() && step->Scene != SceneType::game && step->Level <= PlayerLevel();
    });
}

void TutorialManager::LockSystem(TutorialType type, Object& button, bool isTiled) const
{
    if (!IsFinish(type)) GetTutorialStep(type)->LockButton(button, isTiled);
}

bool TutorialManager::IsLocalTutorialFinished(ClubTutorial which) const
{
    return !m_IsActive || Storage::Instance().TutorialStepState(std::string(EnumName(which)));
}
void TutorialManager::FinishedLocalTutorial(ClubTutorial which)
{
    Storage::Instance().TutorialStepState(std::string(EnumName(which))) = true;
}

// The current step

void TutorialManager::OnLobby(const events::UILobbyInitializedEvent&)
{
    m_Scene = SceneType::lobby;
    m_GameID = 0;
    ShowGameTip(false);
    Enter(SceneType::lobby, 0);
}

void TutorialManager::OnGame(const events::UIEnterGame& event)
{
    if (m_IsActive) Enter(SceneType::game, event.game_id);
}

void TutorialManager::Enter(SceneType scene, int gameID)
{
    m_Scene = scene;
    m_GameID = gameID;
    m_Refused.clear();
    StartNextStep();
}

TutorialStep* TutorialManager::Choose(SceneType scene) const
{
    auto due = std::ranges::find_if(m_Tutorials, [&](const auto& step) {
        return !step->IsFinish && step->Scene == scene && step->Level <= PlayerLevel() && !m_Refused.contains(step->ID);
    });
    return due == m_Tutorials.end() ? nullptr : due->get();
}

void TutorialManager::StartNextStep()
{
    TutorialStep* next = Choose(m_Scene);
    if (!next) next = Choose(SceneType::all);
    else if (next->IsGuidedSpin() && next->Game() != m_GameID) next = nullptr;
    m_Current = next;
    if (next) next->Start(m_GameID);
}

void TutorialManager::FinishOneStep(TutorialStep& step)
{
    if (!step.NeedSave) {
        step.OnFinish();
        return GoOnAfter(step);
    }
    Ref<TutorialStep> saved = step;
    CallSaveTutorial(step.ID)
        .OnReply(*this, [this, saved](const Value& reply) {
        if (!saved || reply["status"].TextView() != "ok" || reply["step_id"].Integer(-1) != saved->ID) return;
        if (saved == m_Current) saved->OnFinish();
        else saved->IsFinish = true; // the player is elsewhere by now: it neither ends there nor begins again
    }).OnEnd(*this, [this, saved](Request::Result) {
        if (!saved) return; // another player has signed in
        if (!saved->IsFinish) m_Refused.insert(saved->ID);
        GoOnAfter(*saved);
    });
}

// A step that has begun in the meantime just goes on.
void TutorialManager::GoOnAfter(const TutorialStep& step)
{
    if (!m_Current || m_Current.Get() == &step) StartNextStep();
}

void TutorialManager::OnRoundOver()
{
    if (CurrentSpin() && m_Current->IsFinish) StartNextStep();
}

void TutorialManager::ShowGameTip(bool changeLayer)
{
    if (PlayerLevel() > 1) return;
    Events::Instance().Raise(events::UISwitchLobby(m_LobbyPage));
    if (auto* lobby = SocialImpl::Instance().Get<LobbyModel>())
        for (const auto& tile : lobby->LobbyButtons())
            if (tile->IsHighlight) Events::Instance().Raise(events::UIHighlightButtonEvent(tile->id, changeLayer));
}

Request& CallSaveTutorial(int stepID) { return SocialImpl::Instance().Command("save_user_experience", {{"step_id", stepID}}, Once{}); }
