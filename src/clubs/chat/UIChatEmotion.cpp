#include "clubs/chat/UIChatEmotion.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubShop.h"
#include "engine/ComponentTypes.h"
#include "gameserver/RoomEvents.h"
#include <algorithm>
#include <tuple>

void UIChatEmotion::Register(ComponentTypes& types)
{
    types.Add<UIChatEmotion>("UIChatEmotion")
        .Field("picture", &UIChatEmotion::m_Emotion)
        .Field("badge", &UIChatEmotion::m_BuyObj)
        .Field("price", &UIChatEmotion::m_Price)
        .Call("OnClick", &UIChatEmotion::OnClick);
}

void UIChatEmotion::Awake() { Events::Instance().AddListener(*this, &UIChatEmotion::OnBought); }

void UIChatEmotion::Show(int id)
{
    m_Id = id;
    object().SetName("Emotion " + std::to_string(id));
    if (const auto* emotion = ClubPictures::Emotion(id)) m_Emotion->SetSprite(emotion->sprite);
    const IconSettingVo* price = ClubModel::Get()->ClubEmotionSettingData.GetSettingVo(id);
    m_BuyObj->SetActive(price && !price->IsCanUse());
    if (price && !price->IsCanUse()) m_Price->SetText(price->Price());
}

void UIChatEmotion::OnClick()
{
    const IconSettingVo* price = ClubModel::Get()->ClubEmotionSettingData.GetSettingVo(m_Id);
    if (!price) return;
    if (price->IsCanUse()) Events::Instance().Raise(events::SendChatMessage(EmotionLine(m_Id)));
    else object().GetAbove<ClubShop>()->BuyEmotion(m_Id);
}

void UIChatEmotion::OnBought(const events::OnBuyClubEmotionSuccess& event)
{
    if (m_Id && event.iconId == m_Id) Show(m_Id);
}

void UIChatEmotionsListView::Register(ComponentTypes& types)
{
    types.Add<UIChatEmotionsListView>("UIChatEmotionsListView").Field("emotions", &UIChatEmotionsListView::m_Emotions);
}

void UIChatEmotionsListView::OnEnable()
{
    ClubModel* model = ClubModel::Get();
    if (!model) return;
    std::vector<IconSettingVo> all = model->ClubEmotionSettingData.IconSettingList;
    std::erase_if(all, [](const IconSettingVo& each) { return !ClubPictures::Emotion(each.IconId); });
    std::ranges::sort(all, {},
        [](const IconSettingVo& each) { return std::tuple(each.NeedBuy(), ClubPictures::Emotion(each.IconId)->priority, each.IconId); });
    m_Emotions->Fill<UIChatEmotion>(all, [](UIChatEmotion& item, const IconSettingVo& emotion) { item.Show(emotion.IconId); });
}
