#pragma once
#include "core/events/Rounds.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameshell/BetStepProgressBarModel.h"
#include "gameshell/Presses.h"
#include <memory>
#include <vector>

// A bet on the bar, with pictures of what it opens. Its animation has the states "Light" and "Lock".
class BetStepProgressBarFeaturePoint final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitPoint(std::int64_t bet);
    void ShowPrice(); // of a round at this bet, as the bet field shows it
    void AddIcon(const Sprite& picture, const TextKey& name, bool onlyAtThisBet);
    void setStatus(std::int64_t currentBet);

    void OnEnable() override;

    Ref<Object> m_FeaturesGrid;
    TemplateRef m_Icon;
    Ref<Text> m_BetText;

private:
    enum class Status : std::uint8_t { None, Locked, Equal, Above };
    Status m_Status = Status::None;
    std::int64_t m_FeatureRequiredBet = 0;
    struct Icon {
        Ref<Image> picture;
        bool onlyAtThisBet;
    };
    std::vector<Icon> m_CurrentFeaturedIcons;
};

// Shows what higher bets open: puzzle pieces, missions, the jackpot... It appears when the player changes his bet and goes after
// three seconds, with the next round or when a bonus game takes the screen. While a popup is open it waits.
class BetStepProgressBarView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnBetChange(std::int64_t newBet, const std::vector<double>& betSteps, std::vector<FeatureBet> features);
    void showBar();

    Ref<Object> m_Line; // holds the points
    Ref<Image> m_Fill;  // the part of the line that the bet has reached
    TemplateRef m_FeaturePoint;
    std::vector<Sprite> m_Icons;  // in the order of BetFeature
    std::vector<TextKey> m_Names; // in the order of BetFeature, too

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDisable() override;

private:
    struct Point {
        float value;
        std::int64_t bet;
        Ref<BetStepProgressBarFeaturePoint> point;
    };
    void onPlayer(const events::UIBetChange& e) // another number of lines opens nothing
    {
        if (e.bet_change != eBetChange::LineCountChange) showBar();
    }
    template<class Event> void MakeWay(const Event&) // hides it, as it would cover the cards
    {
        m_Waits = false;
        notActiveTime = 0;
    }
    void generatePoints();
    void addPoint(std::int64_t bet, float value);
    float calculateSliderValue(std::int64_t bet) const;
    void Move(bool in);

    std::vector<FeatureBet> orderedFeatureBetPair; // highest bet first
    std::vector<double> betStepList;
    std::vector<Point> currentFeaturePoints; // the highest bet first
    std::int64_t currentBet = 0;
    bool isBarShowing = false, m_Waits = false;
    float notActiveTime = 3;
    Vec2 m_Hidden;
    Tween m_Slider;
    std::vector<Tween> m_Moves;
};

// Tells the BetStepProgressBarView on its object when the bet or what it opens has changed.
class BetStepProgressBarController final : public Component {
public:
    void Awake() override;

private:
    std::unique_ptr<BetStepProgressBarModel> m_Model;
};
