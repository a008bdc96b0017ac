#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "ui/widgets/RowList.h"

// An emotion to choose. A tap sends it, or buys it if the player doesn't have it yet.
class UIChatEmotion final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int id);
    void OnClick();

    void Awake() override;

    Ref<Image> m_Emotion;
    Ref<Object> m_BuyObj;
    Ref<Text> m_Price;

private:
    void OnBought(const events::OnBuyClubEmotionSuccess& event);
    int m_Id = 0;
};

// The list of all emotions, free ones first.
class UIChatEmotionsListView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    Ref<RowList> m_Emotions;
};
