#include "bonuses/ScratchCard.h"
#include "backend/DeepLinkManager.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "engine/EnumNames.h"
#include "ui/PopupManager.h"

std::shared_ptr<BonusVO> getBonusVO(std::string_view bonus_id)
{
    for (const auto& bonus : SocialImpl::Instance().ContentsOf<BonusVO>(SocialImpl::Content::bonus))
        if (bonus->Bonus_id == bonus_id) return bonus;
    return nullptr;
}

Request& CallCollectBonusLink(const std::string& bonus_id)
{
    Request& request =
        SocialImpl::Instance()
            .Query("collect_free_bonus", SocialImpl::DefaultPost({{"bonus_id", bonus_id}}), Once{})
            .Ok(replies::DoubleXp, replies::Rewards)
            .Refused([](Reply& reply) {
        QA::Log("CollectBonus error: " + reply.data["msg"].Text());
    }).Always([](Reply& reply) { Events::Instance().Raise(events::SocialBonusLinkCollectedEvent(reply.Ok())); });
    if (auto bonus = getBonusVO(bonus_id)) std::erase(SocialImpl::Instance().ExternalContents, bonus);
    DeepLinkManager::Instance().ClearBonusID();
    return request;
}

void ScratchCard::Register(ComponentTypes& types)
{
    types.Add<ScratchCard, BasicPopup>("ScratchCard")
        .Field("mask", &ScratchCard::m_Mask)
        .Field("picture", &ScratchCard::m_Picture)
        .Field("amount", &ScratchCard::m_Amount)
        .Field("collect", &ScratchCard::m_CollectBtn)
        .Field("hint", &ScratchCard::m_Hint)
        .Field("animator", &ScratchCard::m_Animator)
        .Field("pictures", &ScratchCard::m_Pictures)
        .Field("endRate", &ScratchCard::m_EndRate)
        .Call("OnScratch", &ScratchCard::OnScratch)
        .Call("Collect", &ScratchCard::Collect);
}

void ScratchCard::ShowLinkBonus(const std::shared_ptr<const BonusVO>& bonus)
{
    if (!bonus || bonus->RewardItems.empty()) return QA::Log("empty link bonus!");
    auto* card = PopupManager::Instance().Open<ScratchCard>(
        {.popup = "popup_scratch_card", .name = "Bonus_receive_dialog-PopupSocialHandler", .backgroundClose = false});
    if (!card) return;
    card->m_BonusID = bonus->Bonus_id;
    card->m_MustBeAnswered = true;
    card->ShowItem(bonus->RewardItems.front());
}

void ScratchCard::ShowItem(const RewardItem& item)
{
    using enum RewardItem::RewardType;
    QA::Log("link bonus reward: " + std::string(EnumName(item.Type)));
    m_Type = item.Type;
    std::string amount = Utils::FormatBalance(item.Value);
    m_Amount->SetText(item.Type == coins || item.Type == chips ? amount : item.Type == double_xp ? "" : "X" + amount);
    if (std::size_t(item.Type) < m_Pictures.size()) m_Picture->SetSprite(m_Pictures[std::size_t(item.Type)]);
}

void ScratchCard::OnScratch(double share)
{
    if (share < m_EndRate || std::exchange(m_Erased, true)) return;
    m_Mask->Clear();
    m_CollectBtn->SetActive(true);
    m_Hint->SetActive(false);
    if (m_Animator) m_Animator->Play("ShowScratchItem");
}

void ScratchCard::Collect()
{
    CallCollectBonusLink(m_BonusID).ShowBusy().OnEnd(*this, [this](Request::Result result) {
        using enum RewardItem::RewardType;
        if (result == Request::Result::Ok && (m_Type == coins || m_Type == chips))
            EffectManager::Instance().AddEffect(m_Type == coins ? "effect_popup_coins" : "effect_popup_chips");
        ClosePopup();
    });
}
