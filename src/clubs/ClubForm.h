#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Graphic.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

// The form with a club's name, description, icon, guard days and way to join, used for founding a club and for its settings.
class ClubForm final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<int>& guardDays); // the guard days to choose from
    void Show(const ClubVO& club);
    void Clear();
    std::string Name() const { return m_ClubName ? m_ClubName->GetText() : std::string(); }
    Table Read(const char* joinKey) const; // symbol_id, describe, guard_days, and the way to join as `joinKey`

    void Awake() override;

    Ref<TextField> m_ClubName, m_ClubDesc;
    Ref<Image> m_ClubIcon;
    Ref<ToggleGroup> m_GuardDay, m_InviteType;

private:
    void OnSelect(const events::UISelectClubIcon& event);
    void SetIcon(int id);
    std::vector<int> m_GuardDays;
    int m_SymbolId = 0;
};

// An icon to choose. If the player hasn't bought it yet, it shows its price and a tap buys it.
class UIClubIconItem final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(int id);
    void OnClick();

    void Awake() override;

    Ref<Image> m_Icon;
    Ref<Object> m_BuyObj;
    Ref<Text> m_BuyPriceText;

private:
    void OnBought(const events::OnBuyClubIconSuccess& event);
    int m_Id = 0;
};

// The page that lists all icons.
class UIClubIconList final : public Component {
public:
    void OnEnable() override;
};
