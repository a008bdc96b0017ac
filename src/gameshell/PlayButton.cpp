#include "gameshell/PlayButton.h"
#include "backend/SocialImpl.h"
#include "core/FreeGameManager.h"
#include "core/events/FreeGames.h"
#include "engine/ComponentTypes.h"
#include "gameshell/BarCommands.h"
#include "gameshell/Presses.h"
#include "ui/Offers.h"
#include <algorithm>

using namespace events;

namespace {

constexpr float Dimmed = 0.7f;
constexpr int WithoutClassicImage[] = {66, 63, 46}; // machines

template<class... Told> void Say() { (Events::Instance().Raise(Told()), ...); }
template<bool Long> void Peek() { Events::Instance().Raise(UIPeekClicked(Long, false)); }
void NoNumber() { Events::Instance().Raise(OnSelectMagicNumber(-1)); }

struct Row {
    const char* name;
    BarButton::Raise click, longClick = nullptr;
};
constexpr Row Buttons[] = {
    {"SpinButtonViewPresenter", Say<UISpinClicked>},
    {"StopButtonViewPresenter", Say<UIStopClicked, GBStop>},
    {"AutoSpinViewPresenter", Say<UIAutoClicked>},
    {"StopAutoButtonViewPresenter", Say<UIStopAutoClicked, CloseAutoSpinState>},
    {"GameFreeSpinButtonViewPresenter", Say<UIFreeSpinClicked>},
    {"EBBuyAllButtonViewPresenter", Say<UIBuyAllEBClicked>},
    {"EBBuyAllStopButtonViewPresenter", Say<UIStopBuyAllEBClicked>},
    {"EBCollectButtonViewPresenter", Say<UIEBCollectClicked>},
    {"PeekButtonViewPresenter", Peek<false>, Peek<true>},
    {"MagicButtonViewPresenter", NoNumber},
    {"PokerFreeSpinButtonViewPresenter", Say<SuperPokerUIFreeSpinClicked>},
    {"InfoButton", Say<UIInfoButtonClickedEvent>},
};

}

void SetDimmed(Object& what, bool dimmed)
{
    auto& group = what.GetOrAdd<CanvasGroup>();
    group.m_Brightness = dimmed ? Dimmed : 1;
    group.m_Interactable = !dimmed;
}

void PlayButton::Awake()
{
    if (!m_ClassicImage || std::ranges::count(WithoutClassicImage, SocialImpl::Instance().MachineID)) return;
    if (auto* picture = object().Get<Image>()) picture->SetSprite(m_ClassicImage);
}

const GameState* PlayButton::EntryFor(eGameUIState state, std::string_view choice) const
{
    auto entry = std::ranges::find_if(
        m_RepresentedState, [&](const GameState& each) { return each.State == state && (each.choice.empty() || each.choice == choice); });
    return entry == m_RepresentedState.end() ? nullptr : &*entry;
}

void PlayButton::ChangeState(bool active) { SetDimmed(object(), !active); }

void FreeSpinButtonViewPresenter::Awake()
{
    PlayButton::Awake();
    Events::Instance().AddListener(*this, &FreeSpinButtonViewPresenter::onChange<UpdateFreeSpinButtonTimes>);
}

void FreeSpinButtonViewPresenter::Show()
{
    if (FreeSpinNumText) FreeSpinNumText->SetText("X " + std::to_string(FreeGameManager::Instance().FreeSpinData.Count()));
}

void ShopButton::Awake() { object().SetActive(bool(Offers::Instance().OpenShop)); }
void ShopButton::OnClick()
{
    if (auto open = Offers::Instance().OpenShop) open(m_Chips);
}

void RegisterBarButtons(ComponentTypes& types)
{
    types.Add<PlayButton>("PlayButton").Field("state", &PlayButton::m_RepresentedState).Field("classic", &PlayButton::m_ClassicImage);
    types.Add<BarButton, PlayButton>("BarButton").Call("OnClick", &BarButton::OnClick).Call("OnLongClick", &BarButton::OnLongClick);
    for (const Row& row : Buttons)
        types.Add<BarButton, PlayButton>(row.name, [&row](BarButton& button) {
            button.m_Click = row.click;
            button.m_LongClick = row.longClick;
        });
    types.Add<ShopButton>("ShopButton").Field("chips", &ShopButton::m_Chips).Call("OnClick", &ShopButton::OnClick);
    types
        .Add<FreeSpinButtonViewPresenter, BarButton>("FreeSpinButtonViewPresenter", [](FreeSpinButtonViewPresenter& button) {
        button.m_Click = Say<UISpinClicked>;
    }).Field("count", &FreeSpinButtonViewPresenter::FreeSpinNumText);
}
