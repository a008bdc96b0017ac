#include "lobby/LobbyPromotion.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "lobby/LobbyEvents.h"
#include "lobby/LobbyIconLoyaltyLock.h"
#include "lobby/UpdateRibben.h"
#include "models/LobbyModel.h"
#include "models/TutorialManager.h"
#include "ui/ClickBehaviours.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {
constexpr float PageSeconds = 8, CycleSeconds = 3;

void OpenMachine(const PopupVO& popup)
{
    const LobbyButtonVO* game = LobbyModel::Find(popup.Triggers.Get(eTriggerType::featured) ? popup.Featured() : popup.OpenMachineID);
    if (!game) return;
    if (game->NeedsUpdate()) return UpdateRibben::showUpdatePopup();
    if (!game->IsOpen()) return void(ShowMessage("game_locked"));
    GoToGame(*game);
}
}

void RegisterLobbyClicks() { ClickBehaviours::Instance().Set(eOnClickBehaviour::open_machine, OpenMachine); }

void LobbyDynamicImagePopup::Register(ComponentTypes& types)
{
    types.Add<LobbyDynamicImagePopup>("LobbyDynamicImagePopup")
        .Field("picture", &LobbyDynamicImagePopup::m_Picture)
        .Field("loyaltyLock", &LobbyDynamicImagePopup::m_LoyaltyLock)
        .Call("OnClick", &LobbyDynamicImagePopup::OnClick);
}

bool LobbyDynamicImagePopup::Show(std::shared_ptr<const PopupVO> popup, CleanItem cleanItem)
{
    m_Popup = std::move(popup);
    m_Clean = std::move(cleanItem);
    if (!ClickBehaviours::Instance().CanRun(*m_Popup)) return false;
    const LobbyButtonVO* game = nullptr;
    if (m_Popup->ClickBehaviour == eOnClickBehaviour::open_machine) {
        if (m_Popup->Featured() == 0) QA::LogError("popupvo: " + m_Popup->Name + ", have not featured trigger or game_id");
        game = LobbyModel::Find(m_Popup->Featured());
        if (!game || game->NeedsLevel()) return false;
    }
    for (auto* over : {&m_Picture->onExpired, &m_Picture->onEnd}) over->Add(*this, [this] { m_Clean(object()); });
    Events::Instance().AddListener(*this, &LobbyDynamicImagePopup::OnSurvey);
    if (!m_Picture->Show(*m_Popup)) return false;
    if (Object* lock = game && game->LoyaltyLevel > 0 ? m_LoyaltyLock.Create(&object()) : nullptr)
        if (auto* icon = lock->GetBelow<LobbyIconLoyaltyLock>(Inactive::Include))
            icon->SetLock(game->ReferenceID, -1, game->LoyaltyLevel, game->EndTime);
    return true;
}

// What it advertised may have been answered.
void LobbyDynamicImagePopup::OnSurvey(const events::SocialUserSurveyUpdateEvent&)
{
    if (!ClickBehaviours::Instance().CanRun(*m_Popup)) m_Clean(object());
}

void LobbyDynamicImagePopup::OnClick()
{
    if (m_Popup) ClickBehaviours::Instance().Run(*m_Popup);
}

void LobbyPromotionViewPresentor::Register(ComponentTypes& types)
{
    types.Add<LobbyPromotionViewPresentor>("LobbyPromotionViewPresentor")
        .Field("placeHolder", &LobbyPromotionViewPresentor::PromotionPlaceHolder)
        .Field("newUser", &LobbyPromotionViewPresentor::m_NewUserShow)
        .Field("banners", &LobbyPromotionViewPresentor::LobbyPromotionPosition)
        .Field("banner", &LobbyPromotionViewPresentor::m_Banner)
        .Field("pages", &LobbyPromotionViewPresentor::m_ScrollSnap)
        .Call("Animate", &LobbyPromotionViewPresentor::Animate);
}

void LobbyPromotionViewPresentor::Start()
{
    Initialize();
    Popups featured;
    if (TutorialManager::Instance().IsFinish(TutorialManager::po_enter_lobby))
        featured = SocialImpl::Instance().ContentsOf<PopupVO>(ExternalContentVO::TypeEnum::popup);
    std::erase_if(featured, [](const auto& popup) { return !popup->Triggers.Get(eTriggerType::featured) || !popup->GetOpenForTime(); });
    if (PromotionPlaceHolder && !featured.empty()) PromotionPlaceHolder->SetActive(false);
    StartRoutine(Show(std::move(featured)));
}

Routine LobbyPromotionViewPresentor::Show(Popups popups)
{
    auto unpacked = [&] { // asks for each of them, as that begins to unpack it
        return std::ranges::count_if(popups, [](const auto& popup) { return ServerPicture::Unpacked(popup->FileName()); }) ==
            std::ptrdiff_t(popups.size());
    };
    while (!unpacked()) co_await NextFrame();
    for (const auto& popup : popups) {
        Object* banner = m_Banner.Create(LobbyPromotionPosition.Get());
        auto* shown = banner ? banner->Get<LobbyDynamicImagePopup>() : nullptr;
        if (shown && shown->Show(popup, [this](Object& over) { CleanItem(over); })) m_CurrentItems.push_back(banner);
        else if (banner) banner->Destroy();
    }
    ServerPicture::ForgetUnpacked();
    ShowPlaceHolder();
    if (m_ScrollSnap) m_ScrollSnap->StartLoopScreens(PageSeconds);
}

void LobbyPromotionViewPresentor::Initialize()
{
    if (PromotionPlaceHolder) PromotionPlaceHolder->SetActive(true);
}

void LobbyPromotionViewPresentor::ShowPlaceHolder()
{
    std::erase_if(m_CurrentItems, [](const Ref<Object>& banner) { return !banner; });
    bool isNew = !TutorialManager::Instance().IsFinish(TutorialManager::po_enter_lobby);
    if (PromotionPlaceHolder) PromotionPlaceHolder->SetActive(m_CurrentItems.empty() && !isNew);
    if (m_NewUserShow && (isNew || m_NewUserShow != PromotionPlaceHolder)) m_NewUserShow->SetActive(isNew); // both can be the same object
    if (m_ScrollSnap) m_ScrollSnap->object().SetActive(!m_CurrentItems.empty());
}

void LobbyPromotionViewPresentor::CleanItem(Object& banner)
{
    banner.Destroy();
    ShowPlaceHolder();
}

void LobbyPromotionViewPresentor::Animate()
{
    StopRoutine(m_Cycle);
    m_Cycle = StartRoutine(Cycle());
}

Routine LobbyPromotionViewPresentor::Cycle()
{
    for (std::size_t shown = 0; !m_CurrentItems.empty(); ++shown) {
        if (shown >= m_CurrentItems.size()) shown = 0;
        for (std::size_t i = 0; i < m_CurrentItems.size(); ++i)
            if (m_CurrentItems[i]) m_CurrentItems[i]->SetActive(i == shown);
        co_await Seconds(CycleSeconds);
    }
}
