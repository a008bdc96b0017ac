#include "core/UIManager.h"
#include "core/TemplateSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"

namespace {
// By state; a bundle has the same name.
constexpr const char* Bars[] = {
    "LobbyUserBar", "GameUserBar", "SlotsGameUserBar", "MultiplayerUserBar", "DavEzaGameUserBar", "PokerGameUserBar"};
}

const Fields<UIManager::UserBarVO>& FieldsOf(UIManager::UserBarVO*)
{
    using Bar = UIManager::UserBarVO;
    static const Fields<Bar> fields = Fields<Bar>().Required("state", &Bar::m_State).Required("template", &Bar::bar);
    return fields;
}

void UIManager::Register(ComponentTypes& types)
{
    types.Add<UIManager>("UIManager")
        .Field("bar", &UIManager::m_UserBars)
        .Field("normalResolution", &UIManager::normalResolution)
        .Field("longResolution", &UIManager::longResolution);
}

void UIManager::InitUserBar()
{
    for (std::size_t i = 0; i < std::size(Bars); ++i) {
        auto state = eUIState(i);
        if (std::any_of(m_UserBars.begin(), m_UserBars.end(), [&](const UserBarVO& each) { return each.m_State == state; })) continue;
        TemplateSource{"gameshell", {}}.Load(
            *this, Bars[i], Bars[i], [this, state](const TemplateRef& bar) { m_UserBars.push_back({state, bar}); });
    }
}

void UIManager::LoadState(eUIState state)
{
    DestoryurrentBar();
    CurrentMode = state;
    app().scene.SetReference(state == eUIState::Lobby ? longResolution : normalResolution);
    auto bar = std::find_if(m_UserBars.rbegin(), m_UserBars.rend(), [&](const UserBarVO& each) { return each.m_State == state; });
    if (bar == m_UserBars.rend()) return Log("UI State not found", LogLevel::Error);
    m_CurrentBar = bar->bar.Create(&object());
}

void UIManager::DestoryurrentBar()
{
    if (m_CurrentBar) m_CurrentBar->Destroy();
}
