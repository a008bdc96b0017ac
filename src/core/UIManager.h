#pragma once
#include "core/Manager.h"
#include "core/eUIState.h"
#include "engine/Templates.h"
#include <vector>

// The user bar of the open screen: the strip with balance, level and buttons that each kind of screen has one of. A view asks
// for its own when it loads. The canvas takes the size that this kind of screen is drawn for.
class UIManager : public Manager<UIManager> {
public:
    static void Register(ComponentTypes& types);
    static constexpr const char* ObjectName = "User Bars";

    void LoadState(eUIState state);
    void DestoryurrentBar(); // the canvas stays as it is
    Object* GetCurrentBar() const { return m_CurrentBar.Get(); }

    eUIState CurrentMode = eUIState::Lobby;
    eUIState CurrentModeType() const { return CurrentMode == eUIState::DavEza ? eUIState::SlotsGame : CurrentMode; }

    void Awake() override { InitUserBar(); }

    struct UserBarVO {
        eUIState m_State = eUIState::Lobby;
        TemplateRef bar;
    };
    std::vector<UserBarVO> m_UserBars; // the last one of a state counts; those that are missing come from their bundles
    Vec2 normalResolution{2000, 1125}, longResolution{2250, 1125};

private:
    void InitUserBar();
    Ref<Object> m_CurrentBar;
};
const Fields<UIManager::UserBarVO>& FieldsOf(UIManager::UserBarVO*);
