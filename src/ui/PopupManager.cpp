#include "ui/PopupManager.h"
#include "core/AssetManager.h"
#include "core/Busy.h"
#include "core/QA.h"
#include "core/SoundManager.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Layout.h"
#include "engine/Mask.h"
#include "ui/BasicPopup.h"
#include <algorithm>
#include <memory>
#include <ranges>

namespace {

constexpr float LeaveSeconds = 0.2f, DarkSeconds = 0.15f;

bool IsWindow(const Object& popup) { return popup.AnchorMin() == popup.AnchorMax(); } // smaller than the screen

// Leaves only the pictures of an object and of everything below it.
void LetGoOf(Object& picture)
{
    picture.SetName("");
    for (Component* part : picture.Components())
        if (!dynamic_cast<Graphic*>(part) && !dynamic_cast<Layout*>(part) && !dynamic_cast<RectMask*>(part)) part->Destroy();
    for (Object* child : picture.Children()) LetGoOf(*child);
}

}

void PopupManager::Register(ComponentTypes& types)
{
    types.Add<PopupManager>("PopupManager")
        .Field("popups", &PopupManager::m_PreloadedPopupList)
        .Field("blocker", &PopupManager::m_RaycastBlock)
        .Field("openSound", &PopupManager::m_OpenSound)
        .Field("closeSound", &PopupManager::m_CloseSound);
}

void PopupManager::Awake()
{
    Events::Instance().AddListener(*this, &PopupManager::OnClose);
    Events::Instance().AddListener(*this, &PopupManager::OnBackButton);
    if (auto* button = m_RaycastBlock ? m_RaycastBlock->Get<Button>() : nullptr)
        button->onClick.Add(*this, [this] {
            if (!HasPopup() || !m_PopupQueue.front()->m_AllowBackgroundClose) return;
            app().input.IgnoreSecondTap(*m_RaycastBlock);
            m_PopupQueue.front()->ClosePopup();
        });
}

BasicPopup* PopupManager::Open(const PopupRequest& request)
{
    TemplateRef popup = Source().Find(request.popup);
    return popup ? Open(popup, request) : nullptr;
}

void PopupManager::OpenFromBundle(PopupRequest request, std::function<void(BasicPopup*)> opened)
{
    auto tell = [opened = std::move(opened)](BasicPopup* popup) {
        if (opened) opened(popup);
    };
    if (BasicPopup* popup = Open(request)) return tell(popup);
    auto busy = std::make_shared<Busy>();
    std::string name = request.popup;
    AssetManager::Instance().GetAssetBundleByName(*this, name, name, [=, this](const TemplateRef& popup) {
        busy->Release();
        tell(popup ? Open(popup, request) : nullptr);
    }, [=] {
        busy->Release();
        tell(nullptr);
    });
}

BasicPopup* PopupManager::Open(const TemplateRef& from, const PopupRequest& request)
{
    Object* made = from.CreateInactive(&object(), request.name.empty() ? std::string(NameOf(from)) : request.name);
    auto* popup = made ? made->Get<BasicPopup>() : nullptr;
    if (!popup) {
        QA::LogError(from.Name() + " is no popup");
        if (made) made->Destroy();
        return nullptr;
    }
    if (!request.backgroundClose) popup->m_AllowBackgroundClose = false;
    if (request.act) popup->m_Act = *request.act;
    Stage::Instance().Want(*popup, popup->m_Act);
    // Other popups need not wait for a host who only speaks.
    auto waits = [&](const Ref<BasicPopup>& other) {
        return other && popup->m_BlocksView && (!other->m_BlocksView || other == m_GivesWay);
    };
    m_PopupQueue.insert(request.force ? m_PopupQueue.begin() : std::ranges::find_if(m_PopupQueue, waits), popup);
    // The others wait for the next frame, as somebody may come before them.
    if (popup->m_Act <= Act::Prize && Next() == popup) show(popup);
    return popup;
}

// The first popup whose turn has come. Hosts who only speak come after all others.
Ref<BasicPopup> PopupManager::Next()
{
    std::erase_if(m_PopupQueue, [](const Ref<BasicPopup>& popup) { return !popup; });
    for (bool blocks : {true, false})
        for (const Ref<BasicPopup>& popup : m_PopupQueue)
            if (popup->m_BlocksView == blocks && Stage::Instance().Enter(*popup, popup->m_Act)) return popup;
    return {};
}

void PopupManager::Update()
{
    if (m_PopupQueue.empty()) return;
    if (Ref<BasicPopup> next = Next(); next && (next != m_PopupQueue.front() || !next->object().ActiveSelf())) show(next);
}

void PopupManager::show(Ref<BasicPopup> first)
{
    if (!first) return blockClicks(false);
    auto place = std::ranges::find(m_PopupQueue, first);
    std::rotate(m_PopupQueue.begin(), place, place + 1);
    if (m_RaycastBlock) m_RaycastBlock->MoveLast();
    first->object().MoveLast();
    blockClicks(first->m_BlocksView);
    // A host who only speaks is silent until this popup has closed.
    for (const Ref<BasicPopup>& other : m_PopupQueue)
        if (other != first && !other->m_BlocksView) other->object().SetActive(false);
    if (first->object().ActiveSelf()) return;
    if (auto* beside = m_RaycastBlock ? m_RaycastBlock->Get<Button>() : nullptr) beside->Rest();
    if (IsWindow(first->object())) SoundManager::Instance().PlaySound(m_OpenSound);
    first->object().SetActive(true);
    if (first) first->load();
}

void PopupManager::blockClicks(bool enable)
{
    if (!m_RaycastBlock) return;
    if (std::exchange(m_Blocks, enable) == enable) return;
    auto& dark = m_RaycastBlock->GetOrAdd<CanvasGroup>();
    dark.m_BlocksTouches = enable;
    if (!m_RaycastBlock->ActiveSelf()) dark.SetAlpha(0);
    m_RaycastBlock->SetActive(true);
    m_Dark.Kill();
    m_Dark = FadeTo(dark, enable, DarkSeconds).SetOwner(*this).OnComplete([this] { m_RaycastBlock->SetActive(m_Blocks); });
}

// Also for a popup that waits behind another one.
void PopupManager::OnClose(const events::UIPopupCloseEvent&)
{
    auto closed = std::ranges::find_if(m_PopupQueue, [](const Ref<BasicPopup>& popup) { return popup && popup->m_Closed; });
    if (closed != m_PopupQueue.end()) {
        Ref<BasicPopup> popup = *closed;
        m_PopupQueue.erase(closed);
        app().input.IgnoreSecondTap(popup->object());
        Leave(*popup);
    }
    show(Next());
}

// The popup is gone at once; only its picture stays for a moment and shrinks away.
void PopupManager::Leave(BasicPopup& popup)
{
    Object& picture = popup.object();
    if (!popup.defaultAnim || !picture.Active()) return picture.Destroy();
    LetGoOf(picture);
    auto& group = picture.Add<CanvasGroup>();
    group.m_BlocksTouches = false;
    FadeTo(group, 0, LeaveSeconds);
    if (!IsWindow(picture)) return picture.Destroy(LeaveSeconds);
    SoundManager::Instance().PlaySound(m_CloseSound);
    ScaleTo(picture, picture.Scale() * 0.7f, LeaveSeconds).SetEase(Ease::InQuad);
    picture.Destroy(LeaveSeconds);
}

void PopupManager::OnBackButton(const events::UIClickBackButtonEvent& event)
{
    if (event.Action == events::UIClickBackButtonEvent::BackAction::ClosePopup && HasPopup() &&
        m_PopupQueue.front()->m_CanCloseByBackButton)
        m_PopupQueue.front()->ClosePopup();
}

void PopupManager::RemovePopup(BasicPopup& popup)
{
    auto place = std::ranges::find(m_PopupQueue, Ref<BasicPopup>(popup));
    if (place == m_PopupQueue.end()) return;
    if (place == m_PopupQueue.begin()) return popup.ClosePopup();
    m_PopupQueue.erase(place);
    popup.object().Destroy();
}

void PopupManager::GiveWay() { m_GivesWay = HasPopup() ? m_PopupQueue.front() : Ref<BasicPopup>(); }

void PopupManager::closeAll()
{
    auto all = m_PopupQueue;
    for (const Ref<BasicPopup>& popup : std::views::reverse(all)) // so that none of the waiting ones opens
        if (popup) popup->ClosePopup();
    blockClicks(false);
}

void PopupManager::MakeRoom()
{
    auto all = m_PopupQueue;
    for (const Ref<BasicPopup>& popup : std::views::reverse(all))
        if (popup && !popup->m_MustBeAnswered) popup->ClosePopup();
}

bool PopupManager::HasPopup() const { return !m_PopupQueue.empty() && m_PopupQueue.front() && m_PopupQueue.front()->object().ActiveSelf(); }

bool PopupManager::HasPopup(std::string_view name) const
{
    return std::ranges::any_of(m_PopupQueue, [&](const Ref<BasicPopup>& popup) { return popup && popup->object().Name() == name; });
}
