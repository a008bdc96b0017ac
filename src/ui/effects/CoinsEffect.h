#pragma once
#include "core/EffectManager.h"
#include "core/events/Balances.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Signal.h"
#include "engine/Sound.h"
#include "engine/Templates.h"
#include "gameserver/RoundOverEvent.h"
#include "ui/CoinEvents.h"
#include <optional>
#include <string>
#include <vector>

class VOSource;
namespace events {
struct ServerRoundOverResponseEvent;
}

// What the first coin tells everybody when it arrives: balance labels count on it.
enum class Arrival : std::uint8_t {
    CoinsOnPopupCloseAnimationStarted,
    CoinsOnHourlyAnimationStarted,
    CoinOnLevelUpAnimation,
    WelComeCoinPopupCloseEvent,
    Daily25CoinPopupCloseEvent,
    UIPurchaseCoinsCollect,
    ServerUserUpdateEvent
};

// What tells coins from chips and from whatever else flies. Pairs are the least and the most; each one draws its own.
struct FlightStyle {
    bool allAtOnce = false;            // else one each frame
    bool fades = true, shrinks = true; // the last ones are fainter and smaller
    bool looksAhead = false, pulses = false;
    Vec2 scale{0.8f, 1.2f}, late{1, 1}; // late: of the delay that is its own
    float jitter = 0;                   // how far the middle of the way lies aside, for all alike
    Vec2 bow;                           // how far each one bends out on its last stretch, in parts of that stretch
    Ease ease = Ease::Linear;
};

// Coins, chips or stars fly from where they were won to the label that counts them, and the effect ends itself. Whoever adds it
// may still change its fields in the same frame:
//
//   FlyRewards("effect_coins", chest);
class CoinsEffect : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_StartObjectLabel; // tag of the object where they start
    bool m_StartAtStartObject = false;
    std::vector<Vec2> m_Path; // on the canvas; made at its start
    bool m_IgnorePathList = false;
    std::vector<Ref<Object>> m_PathList;      // places on the way; the coins are made at the first one, and below it
    std::optional<Vec2> m_StartPos, m_EndPos; // places before and after all others
    TemplateRef m_Coin;
    std::vector<Sprite> m_ChipSprites; // what they show, in turn; none: what the template says
    int m_Amount = 10;
    bool m_FindCoinLabel = false; // they end at the label
    std::string k_CoinBalanceTag = "CoinBalance";
    float m_AnimTime = 1, m_AnimInsertJumpTime = 0.07f; // of each flight, and between them
    FlightStyle m_Style;
    TemplateRef m_Landing;   // shown wherever one arrives; its sound rises with each
    Clip m_FlyingCoinsSound; // shortly after they have set off
    std::vector<Arrival> m_Tells;
    Signal<> onFirstCoinArrive;
    bool m_PlayAtOnce = true; // else when it is told to

    void Init(Vec2 start, Vec2 end, float animationTime); // between two places
    virtual void Play();
    void Start() override
    {
        if (m_PlayAtOnce) Play();
    }
    void Update() override;

protected:
    virtual void OnFirstCoinComplete();
    virtual Routine FlyLastCoin(Ref<Object> coin, int index); // ends the effect
    Routine Animate();
    Tween Fly(Object& coin, int index);

    Ref<VOSource> m_MusicSource;
    Tween m_FinalTween;

private:
    void MakePath();
    Object* MakeCoin(int index);
    void Land(int index);
    std::optional<Ref<Object>> m_Label; // where they are counted
};

// An icon flies to the object with this tag and fades there.
class FlyIcon final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_TagName;
    Ref<Image> m_Icon; // none: its own
    bool m_PlayAtOnce = true;

    void Fly();
    void Start() override
    {
        if (m_PlayAtOnce) Fly();
    }
};

// Sends coins from here to the balance when a round has won any.
class WinCoins final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_Effect = "effect_win_coins";

    void Start() override;

private:
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
};

// From this object to the label. None: there is no such effect.
CoinsEffect* FlyRewards(
    const std::string& effect, const Object& from, EffectManager::eEffectLayer layer = EffectManager::eEffectLayer::PopupEffect);

const Fields<FlightStyle>& FieldsOf(FlightStyle*);
