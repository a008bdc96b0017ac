#include "core/EffectManager.h"
#include "core/Busy.h"
#include "core/QA.h"
#include "core/TemplateSource.h"
#include "engine/ComponentTypes.h"
#include "engine/Log.h"

void EffectManager::Register(ComponentTypes& types)
{
    types.Add<EffectManager>("EffectManager")
        .Field("effects", &EffectManager::m_EffectList)
        .Field("layer", &EffectManager::m_EffectLayer)
        .Field("popupLayer", &EffectManager::m_EffectPopupLayer);
}

void EffectManager::Awake() { Events::Instance().AddListener(*this, &EffectManager::OnLeave); }

void EffectManager::OnLeave(const events::UILeaveViewEvent&)
{
    list.clear();
    for (Object* effect : getLayer(eEffectLayer::NormalEffect).Children()) effect->Destroy();
}

void EffectManager::AddEffect(const std::string& name)
{
    if (name == EffectNameConstants::m_EffectWait) {
        QA::Log("AddEffect wait count: " + std::to_string(++WaitEffectCount));
        if (WaitEffectCount > 1) return;
    } else if (name == EffectNameConstants::m_EffectWaitSecretPurchase) {
        QA::Log("Add Wait Purchase Effect count: " + std::to_string(++WaitPurchaseCount));
        if (WaitPurchaseCount > 1) return;
    }
    Add(name, eEffectLayer::PopupEffect);
}

Object* EffectManager::Add(const std::string& name, eEffectLayer layer)
{
    TemplateRef effect = TemplateSource{"effect", m_EffectList}.Find(name);
    if (!effect) Log("There is no effect \"" + name + "\"", LogLevel::Error);
    Object* added = effect ? Add(effect, layer) : nullptr;
    if (added) added->SetName(name);
    return added;
}

Object* EffectManager::Add(const TemplateRef& effect, eEffectLayer layer)
{
    Object* added = effect.Create(&getLayer(layer), std::string(NameOf(effect)));
    currentEffect = added;
    return added;
}

void EffectManager::removeByName(std::string_view name)
{
    if (name == EffectNameConstants::m_EffectWait) {
        if (WaitEffectCount > 0) --WaitEffectCount;
        QA::Log("remove effect wait count: " + std::to_string(WaitEffectCount));
        if (WaitEffectCount > 0) return;
    }
    for (eEffectLayer layer : {eEffectLayer::NormalEffect, eEffectLayer::PopupEffect})
        for (Object* effect : getLayer(layer).Children()) {
            if (effect->Name() != name) continue;
            QA::Log("Removing Effect by name " + std::string(name));
            effect->Destroy();
        }
}

void EffectManager::removeCurrentEffect()
{
    if (currentEffect) currentEffect->Destroy();
}

void EffectManager::removeAll()
{
    for (eEffectLayer layer : {eEffectLayer::NormalEffect, eEffectLayer::PopupEffect})
        for (Object* effect : getLayer(layer).Children()) effect->Destroy();
    WaitEffectCount = 0;
    ++m_Round;
}

bool EffectManager::IsEffectActive(std::string_view name) const
{
    for (const Ref<Object>& layer : {m_EffectLayer, m_EffectPopupLayer})
        if (layer)
            for (Object* effect : layer->Children())
                if (effect->Name() == name && effect->Active()) return true;
    return false;
}

Object& EffectManager::getLayer(eEffectLayer layer)
{
    auto& place = layer == eEffectLayer::PopupEffect ? m_EffectPopupLayer : m_EffectLayer;
    if (!place) place = AddLayer(object(), layer == eEffectLayer::PopupEffect ? "Popup Effects" : "Normal Effects");
    return *place;
}

void EffectManager::addSequance(std::vector<TemplateRef> effects, int startIndex, Object* receiver, std::string message, eEffectLayer layer)
{
    if (startIndex < 0 || startIndex >= int(effects.size())) return;
    list = std::move(effects);
    lastIndex = startIndex;
    target = receiver;
    callback = std::move(message);
    Add(list[std::size_t(startIndex)], layer);
}

void EffectManager::Update()
{
    if (list.empty() || currentEffect) return;
    if (++lastIndex < int(list.size())) {
        Add(list[std::size_t(lastIndex)], eEffectLayer::NormalEffect);
        return;
    }
    list.clear();
    if (target) target->Send(callback);
}

Busy::Busy() : m_Effects(EffectManager::Instance()), m_Round(m_Effects->m_Round)
{
    m_Effects->AddEffect(EffectNameConstants::m_EffectWait);
}

void Busy::Release()
{
    Ref<EffectManager> effects = std::exchange(m_Effects, nullptr);
    if (effects && effects->m_Round == m_Round) effects->removeByName(EffectNameConstants::m_EffectWait);
}
