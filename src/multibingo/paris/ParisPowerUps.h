#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "gameserver/RoomEvents.h"
#include "rules/rooms/Paris.h"
#include <algorithm>

// How a power-up looks and sounds. Its texts have the keys "paris_croissant" and "paris_croissant_info".
struct ParisPowerUpData {
    rooms::ParisPowerupType Type = rooms::ParisPowerupType::None;
    Sprite Icon;
    Sprite Mark; // lies on the cells that trigger it
    Sprite Side; // lies on the cells that it will mark
    Clip Use, Trigger;
    std::string Name() const { return "paris_" + std::string(EnumName(Type)); }
    std::string Description() const { return Name() + "_info"; }
};
const Fields<ParisPowerUpData>& FieldsOf(ParisPowerUpData*);
struct ParisPowerUpList {
    std::vector<ParisPowerUpData> powerUps;
    const ParisPowerUpData& Find(rooms::ParisPowerupType type) const; // an empty one if there is none
};
const Fields<ParisPowerUpList>& FieldsOf(ParisPowerUpList*);

// One of the things that the shop sells.
class ParisPowerUp final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class State { Closed, Open, Asked, Bought, Excluded };
    void InitPowerUp(const ParisPowerUpData& data, bool chips, double price);
    void SetLook(State state, bool chosen);
    void OnClick(); // the shop describes it
    rooms::ParisPowerupType Type() const { return m_Type; }
    bool CostsChips() const { return m_Chips; }
    double Price(int level) const { return m_Price * level; }
    std::string PriceText(int level) const;

    Ref<Image> m_Icon;
    Ref<Text> m_UIPrice;
    Ref<Object> m_UsedMask, m_DisabledMask, m_Chosen;

private:
    rooms::ParisPowerupType m_Type = rooms::ParisPowerupType::None;
    bool m_Chips = false;
    double m_Price = 0; // at the lowest price level
};

// The shop. Each thing can be bought once in a round. A bar describes the one that was tapped last and has the button that buys it. While
// nothing can be bought, the bar shows one thing after another.
class ParisPowerUpsManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitRoundPowerUp(const Value& powerUps); // the offer of the server
    void SetExcludes(const std::vector<std::string>& excludes, const std::vector<std::string>& selfExcludes);
    void UpdateMultiple(int level); // the price level
    void EnablePowerUpForPurchase(bool enabled);
    void SetPowerUpViewActive(bool isActive); // shows or hides the shop
    void NewRound();
    void OnServerBuyPowerUpResponse(rooms::ParisPowerupType type, bool success);
    void ShowInfo(rooms::ParisPowerupType type);
    bool HasBought(rooms::ParisPowerupType type) const { return std::ranges::count(m_Bought, type) > 0; }
    void AskCard(const TextKey& question); // the player must choose a card for the thing that he buys; empty: he has
    void SetNotice(const TextKey& key);    // a text in place of the things for sale; empty: none
    void SetPicking(bool picking)          // the player picks a number for his croissant
    {
        m_IsPicking = picking;
        Refresh();
    }

    std::function<void(const ParisPowerUp& item)> buys = [](const ParisPowerUp&) {};
    std::function<void()> cancels = [] {};
    void OnBuy();
    void OnCancel();

    void Start() override;
    void Update() override;

    std::shared_ptr<const ParisPowerUpList> m_PowerUpDatas;
    Ref<Object> m_Grid, m_Bar, m_Wares; // m_Wares: the part of the bar that describes the chosen thing
    Ref<Text> m_Notice;
    TemplateRef m_PowerUpPrefab;
    Ref<Image> m_InfoIcon;
    Ref<Text> m_InfoName, m_Info, m_Rule, m_BuyPrice; // rule: what can't be bought together with it
    Ref<Button> m_BuyButton, m_CancelButton;

private:
    void OnRefused(const events::MultiplayerRefused&)
    {
        if (m_Asked != rooms::ParisPowerupType::None) OnServerBuyPowerUpResponse(m_Asked, false);
    }
    void Refresh();
    ParisPowerUp* Item(rooms::ParisPowerupType type) const;
    ParisPowerUp::State StateOf(const ParisPowerUp& item) const;
    std::vector<Ref<ParisPowerUp>> m_ThisRoundPowerUps;
    std::vector<rooms::ParisPowerupType> m_Bought;
    rooms::ParisExclusions m_Excludes;
    rooms::ParisPowerupType m_Shown = rooms::ParisPowerupType::None; // the bar describes it
    rooms::ParisPowerupType m_Asked = rooms::ParisPowerupType::None; // the player is about to buy it
    TextKey m_Question;                                              // asks for a card; empty: none is needed
    float m_Timer = 0;
    int m_Level = 1;
    bool m_IsOpen = false, m_IsPicking = false;
};
