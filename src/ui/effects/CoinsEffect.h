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

// Events that the first coin can raise when it arrives. Balance labels begin to count then.
enum class Arrival : std::uint8_t {
    CoinsOnPopupCloseAnimationStarted,
    CoinsOnHourlyAnimationStarted,
    CoinOnLevelUpAnimation,
    WelComeCoinPopupCloseEvent,
    Daily25CoinPopupCloseEvent,
    UIPurchaseCoinsCollect,
    ServerUserUpdateEvent
};

// How coins, chips and other things fly. Of two numbers the first is the least and the second the most: each flight draws its own.
struct FlightStyle {
    bool allAtOnce = false;            // false: one starts in each frame
    bool fades = true, shrinks = true; // the last ones are fainter, and smaller
    bool looksAhead = false, pulses = false;
    Vec2 scale{0.8f, 1.2f}, late{1, 1}; // late: how much of its delay each keeps
    float jitter = 0;                   // how far the middle of the way is moved aside, for all together
    Vec2 bow;                           // how far each bends out on the last stretch, as parts of its length
    Ease ease = Ease::Linear;
};

// Lets coins, chips or stars fly from where they were won to the label that counts them, and then ends itself. Code that adds the
// effect can still change its fields in the same frame:
//
//   FlyRewards("effect_coins", chest);
class CoinsEffect : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_StartObjectLabel; // the tag of the object where they start
    bool m_StartAtStartObject = false;
    bool m_IgnorePathList = false;
    std::vector<Ref<Object>> m_PathList; // places on the way; coins are made at the first one, as its children
    TemplateRef m_Coin;
    std::vector<Sprite> m_ChipSprites; // pictures that they take in turn; those of the template unless given
    int m_Amount = 10;
    bool m_FindCoinLabel = false; // they fly to the label with this tag:
    std::string k_CoinBalanceTag = "CoinBalance";
    float m_AnimTime = 1, m_AnimInsertJumpTime = 0.07f; // seconds of a flight, and between two of them
    FlightStyle m_Style;
    TemplateRef m_Landing;   // shown where a coin arrives; its sound gets higher with each
    Clip m_FlyingCoinsSound; // heard shortly after the start
    std::vector<Arrival> m_Tells;
    Signal<> onFirstCoinArrive;
    bool m_PlayAtOnce = true; // false: they fly when Play is called

    // ---- For code that adds the effect
    std::optional<Vec2> m_StartPos, m_EndPos;             // a first and a last place, in addition to the path
    std::vector<Vec2> m_Path;                             // the whole way on the canvas, in place of all others
    void Init(Vec2 start, Vec2 end, float animationTime); // between two places
    virtual void Play();
    void Start() override
    {
        if (m_PlayAtOnce) Play();
    }
    void Update() override;

protected:
    virtual void OnFirstCoinComplete();
    virtual Routine FlyLastCoin(Ref<Object> coin, int index); // its arrival ends the effect
    Routine Animate();
    Tween Fly(Object& coin, int index);

    Ref<VOSource> m_MusicSource;
    Tween m_FinalTween;

private:
    void MakePath();
    Object* MakeCoin(int index);
    void Land(int index);
    std::optional<Ref<Object>> m_Label; // the label that counts them
};

// Lets an icon fly to the object with this tag, where it fades.
class FlyIcon final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_TagName;
    Ref<Image> m_Icon; // its own unless given
    bool m_PlayAtOnce = true;

    void Fly();
    void Start() override
    {
        if (m_PlayAtOnce) Fly();
    }
};

// Lets coins fly from its object to the balance when a round has won some.
class WinCoins final : public Component {
public:
    static void Register(ComponentTypes& types);
    std::string m_Effect = "effect_win_coins";

    void Start() override;

private:
    void onRoundOver(const events::ServerRoundOverResponseEvent& event);
};

// From this object to the label that the effect names. Null: there is no such effect.
CoinsEffect* FlyRewards(
    const std::string& effect, const Object& from, EffectManager::eEffectLayer layer = EffectManager::eEffectLayer::PopupEffect);

const Fields<FlightStyle>& FieldsOf(FlightStyle*);
