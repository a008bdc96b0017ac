#pragma once
#include "core/events/Rounds.h"
#include "engine/Animator.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "gameshell/BetStepProgressBarModel.h"
#include "gameshell/Presses.h"
#include <memory>
#include <vector>

// A place on the bar: what opens at this bet. Its animation has the states "Light" and "Lock".
class BetStepProgressBarFeaturePoint final : public Component {
public:
    static void Register(ComponentTypes& types);
    void InitPoint(std::int64_t bet, const std::string& label);
    void AddIcon(const Sprite& picture, const TextKey& name, bool onlyAtThisBet);
    void setStatus(std::int64_t currentBet);

    Ref<Object> m_FeaturesGrid;
    TemplateRef m_Icon;
    Ref<Text> m_BetText;
    std::int64_t m_FeatureRequiredBet = 0;

private:
    enum class Status : std::uint8_t { None, Locked, Equal, Above };
    Status m_Status = Status::None;
    struct Icon {
        Ref<Image> picture;
        bool onlyAtThisBet;
    };
    std::vector<Icon> m_CurrentFeaturedIcons;
};

// Shows for three seconds after the player has changed his bet, or until the next round, what it opens: puzzle pieces, missions, the
// jackpot... It waits until no popup is open.
class BetStepProgressBarView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnBetChange(std::int64_t newBet, const std::vector<double>& betSteps, std::vector<FeatureBet> features);
    void showBar();

    Ref<Object> m_Line; // on which the points stand
    Ref<Image> m_Fill;  // of it
    TemplateRef m_FeaturePoint;
    std::vector<Sprite> m_Icons;  // in the order of BetFeature
    std::vector<TextKey> m_Names; // likewise: what opens there

    void Awake() override;
    void Start() override;
    void Update() override;

private:
    struct Point {
        float value;
        std::int64_t bet;
        Ref<BetStepProgressBarFeaturePoint> point;
    };
    void onPlayer(const events::UIBetChange& e)
    {
        if (e["bet_change"].Text() != "LineCountChange") showBar();
    } // lines open nothing
    void onSpin(const events::ServerSpinEvent&) { m_Waits = false, notActiveTime = 0; } // it would lie over the cards
    void generatePoints();
    void addPoint(std::int64_t bet, float value);
    float calculateSliderValue(std::int64_t bet) const;
    void Move(bool in);

    std::vector<FeatureBet> orderedFeatureBetPair; // highest bet first
    std::vector<double> betStepList;
    std::vector<Point> currentFeaturePoints; // from the right
    std::int64_t currentBet = 0;
    bool isBarShowing = false, m_Waits = false;
    float notActiveTime = 3;
    Vec2 m_Hidden;
    Tween m_Slider;
    std::vector<Tween> m_Moves;
};

// Tells the bar beside it of every bet.
class BetStepProgressBarController final : public Component {
public:
    void Awake() override;

private:
    std::unique_ptr<BetStepProgressBarModel> m_Model;
};
