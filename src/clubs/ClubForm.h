#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Graphic.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

// What can be chosen for a club: its words, its icon, its guard days, and how one joins. For founding one, and for its settings.
class ClubForm final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<int>& guardDays); // that are offered
    void Show(const ClubVO& club);
    void Clear();
    std::string Name() const { return m_ClubName ? m_ClubName->GetText() : std::string(); }
    Table Read(const char* joinKey) const; // symbol_id, describe, guard_days, and how one joins under that key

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

// One icon to choose from. What isn't his yet has a price, and a tap buys it.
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

// The page with all icons.
class UIClubIconList final : public Component {
public:
    void OnEnable() override;
};
