#pragma once
#include "engine/Graphic.h"
#include "engine/Toggle.h"
#include "multibingo/PowerUps.h"
#include "ui/BasicPopup.h"

// A row of the help: a power-up and what it does.
class PowerUpInfo final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const multibingo::PowerUpData& data);
    Ref<Text> m_Title, m_Describe;
    Ref<Image> m_Icon;
};

// The help of Bingo Hall: prices, how fast the balls come, who marks the cards, and the power-ups.
class MultiplayerRoomInfo final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    Ref<Text> m_CardPrice, m_CardDescribe, m_ModeDescribe;
    std::vector<Ref<Toggle>> m_BallSpeeds; // slow, as usual, quick
    Ref<Object> m_Content;
    TemplateRef m_Prefab;
};
