#include "gameshell/BetStepProgressBar.h"
#include "core/Storage.h"
#include "core/UIManager.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "ui/PopupManager.h"
#include <algorithm>
#include <set>

namespace {
constexpr float Stays = 3, Slides = 0.2f, Fills = 0.3f; // seconds
constexpr float Rise = 30, PointWidth = 100;

EMissionType MissionsHere() // the kind of missions for which the open game counts
{
    switch (UIManager::Instance().CurrentModeType()) {
    case eUIState::SlotsGame: return EMissionType::SlotGame;
    case eUIState::Game: return EMissionType::BingoGame;
    default: return EMissionType::None;
    }
}
}

// A point

void BetStepProgressBarFeaturePoint::Register(ComponentTypes& types)
{
    types.Add<BetStepProgressBarFeaturePoint>("BetStepProgressBarFeaturePoint")
        .Field("icons", &BetStepProgressBarFeaturePoint::m_FeaturesGrid)
        .Field("icon", &BetStepProgressBarFeaturePoint::m_Icon)
        .Field("label", &BetStepProgressBarFeaturePoint::m_BetText);
}

void BetStepProgressBarFeaturePoint::InitPoint(std::int64_t bet)
{
    m_FeatureRequiredBet = bet;
    ShowPrice();
}

void BetStepProgressBarFeaturePoint::ShowPrice()
{
    if (m_BetText) m_BetText->SetText(Utils::FormatBalance(OpenGame::PriceOf(double(m_FeatureRequiredBet))));
}

void BetStepProgressBarFeaturePoint::AddIcon(const Sprite& picture, const TextKey& name, bool onlyAtThisBet)
{
    Object* made = m_Icon.Create(m_FeaturesGrid.Get());
    auto* image = made ? made->GetBelow<Image>() : nullptr;
    if (!image) return;
    image->SetSprite(picture);
    image->SetGrey(1);
    if (auto* text = made->GetBelow<Text>()) text->SetKey(name);
    m_CurrentFeaturedIcons.push_back({image, onlyAtThisBet});
}

void BetStepProgressBarFeaturePoint::setStatus(std::int64_t bet)
{
    Status status = bet < m_FeatureRequiredBet ? Status::Locked : bet == m_FeatureRequiredBet ? Status::Equal : Status::Above;
    Status before = std::exchange(m_Status, status);
    bool differs = before != Status::Equal || status != Status::Above; // nothing new opens
    for (const Icon& icon : m_CurrentFeaturedIcons) {
        if (icon.picture) icon.picture->SetGrey(status == Status::Equal || (status == Status::Above && !icon.onlyAtThisBet) ? 0 : 1);
        differs |= icon.onlyAtThisBet;
    }
    if (auto* animator = object().Get<Animator>(); animator && differs && before != status)
        animator->Play(status == Status::Locked ? "Lock" : "Light");
}

// While a bonus game hid it, the animation has let go of its light.
void BetStepProgressBarFeaturePoint::OnEnable()
{
    auto* animator = object().Get<Animator>();
    if (animator && m_Status >= Status::Equal) animator->Play("Light", 1);
}

// The bar

void BetStepProgressBarView::Register(ComponentTypes& types)
{
    types.Add<BetStepProgressBarView>("BetStepProgressBarView")
        .Field("line", &BetStepProgressBarView::m_Line)
        .Field("fill", &BetStepProgressBarView::m_Fill)
        .Field("point", &BetStepProgressBarView::m_FeaturePoint)
        .Field("icons", &BetStepProgressBarView::m_Icons)
        .Field("names", &BetStepProgressBarView::m_Names);
}

void BetStepProgressBarView::Awake()
{
    m_Hidden = object().Position();
    object().GetOrAdd<CanvasGroup>().SetAlpha(0);
    object().Get<CanvasGroup>()->m_BlocksTouches = false;
}

void BetStepProgressBarView::Start()
{
    Events::Instance().AddListener(*this, &BetStepProgressBarView::onPlayer);
    Events::Instance().AddListener(*this, &BetStepProgressBarView::MakeWay<events::ServerSpinEvent>);
    Events::Instance().AddListener(*this, &BetStepProgressBarView::MakeWay<events::ServerChangeNumberEvent>);
}

void BetStepProgressBarView::Update()
{
    bool others = (isBarShowing || m_Waits) && PopupManager::Instance().HasPopup();
    if (isBarShowing && ((notActiveTime -= app().clock.Delta()) <= 0 || others)) Move(false);
    if (m_Waits && !others) showBar();
}

// A bonus game takes the whole screen. When the bar comes back after it, nobody remembers that he has changed his bet.
void BetStepProgressBarView::OnDisable()
{
    m_Waits = false;
    if (!isBarShowing) return;
    Move(false);
    for (Tween& move : m_Moves) move.Complete();
}

void BetStepProgressBarView::showBar()
{
    m_Waits = PopupManager::Instance().HasPopup();
    if (m_Waits) return;
    notActiveTime = Stays;
    for (const Point& each : currentFeaturePoints)
        if (each.point) each.point->ShowPrice(); // the number of cards or lines may have changed
    if (!isBarShowing && !currentFeaturePoints.empty()) Move(true);
}

void BetStepProgressBarView::Move(bool in)
{
    isBarShowing = in;
    for (Tween& move : m_Moves) move.Complete();
    m_Moves = {MoveYTo(object(), m_Hidden.y + (in ? Rise : 0), Slides), FadeTo(*object().Get<CanvasGroup>(), in ? 1 : 0, Slides)};
}

void BetStepProgressBarView::OnBetChange(std::int64_t newBet, const std::vector<double>& betSteps, std::vector<FeatureBet> features)
{
    std::int64_t most = betSteps.empty() ? 0 : std::int64_t(betSteps.back());
    std::erase_if(features, [&](const FeatureBet& each) { return each.bet <= 0 || each.bet > most; });
    std::ranges::sort(
        features, [](const FeatureBet& a, const FeatureBet& b) { return std::pair(b.bet, a.feature) < std::pair(a.bet, b.feature); });
    if (features != orderedFeatureBetPair || betSteps != betStepList) {
        orderedFeatureBetPair = std::move(features);
        betStepList = betSteps;
        generatePoints();
    }
    if (newBet == currentBet || currentFeaturePoints.empty() || !m_Fill) return;
    currentBet = newBet;
    m_Slider.Complete();
    m_Slider = FillTo(*m_Fill, calculateSliderValue(newBet), Fills).SetOwner(*this).OnComplete([this] {
        for (const Point& each : currentFeaturePoints)
            if (each.point) each.point->setStatus(currentBet);
    });
}

// Makes a point for each bet that opens something, the highest at the right, and one for the top bet at the end. The fewer there are, the
// wider apart they stand.
void BetStepProgressBarView::generatePoints()
{
    for (const Point& each : currentFeaturePoints)
        if (each.point) each.point->object().Destroy();
    currentFeaturePoints.clear();
    if (!m_Line || orderedFeatureBetPair.empty()) return;

    std::int64_t topBet = std::int64_t(betStepList.back());
    bool topBetOpensNothing = orderedFeatureBetPair.front().bet != topBet;
    if (topBetOpensNothing) addPoint(topBet, 1);

    std::set<std::int64_t> bets;
    for (const FeatureBet& each : orderedFeatureBetPair) bets.insert(each.bet);
    float spread = 160 - 40 * float(bets.size()), length = m_Line->Size().x;
    float step = (topBetOpensNothing ? 160 : 200) + spread + PointWidth;
    float place = length - PointWidth / 2 - (topBetOpensNothing ? 120 + spread : 0);
    for (const FeatureBet& each : orderedFeatureBetPair) {
        if (currentFeaturePoints.empty() || currentFeaturePoints.back().bet != each.bet) {
            addPoint(each.bet, place / length);
            place -= step;
        }
        auto feature = std::size_t(each.feature);
        if (feature >= m_Icons.size()) continue;
        const TextKey& name = feature < m_Names.size() ? m_Names[feature] : TextKey();
        currentFeaturePoints.back().point->AddIcon(m_Icons[feature], name, each.feature == BetFeature::freeSpin);
    }
}

void BetStepProgressBarView::addPoint(std::int64_t bet, float value)
{
    Object& made = *m_FeaturePoint.Create(m_Line.Get());
    made.SetAnchors({value, 0.5f}, {value, 0.5f});
    auto& point = made.GetOrAdd<BetStepProgressBarFeaturePoint>();
    point.InitPoint(bet);
    currentFeaturePoints.push_back({value, bet, point});
}

// How much of the line is filled. Between two points that depends on how far the bet is from one to the other.
float BetStepProgressBarView::calculateSliderValue(std::int64_t bet) const
{
    Point upper{1, std::int64_t(betStepList.back()), {}}, lower{0, 0, {}};
    for (const Point& each : currentFeaturePoints) {
        if (each.bet >= bet) upper = each;
        else {
            lower = each;
            break;
        }
    }
    if (upper.bet <= lower.bet) return upper.value;
    return lower.value + (upper.value - lower.value) * std::clamp(float(bet - lower.bet) / float(upper.bet - lower.bet), 0.0f, 1.0f);
}

// Its data

void BetStepProgressBarController::Awake()
{
    auto* view = object().Get<BetStepProgressBarView>();
    m_Model = std::make_unique<BetStepProgressBarModel>(MissionsHere());
    if (view)
        m_Model->BetChangeReply = [this, view] {
            view->OnBetChange(OpenGame::CurrentBet(), Storage::Instance().BetStepValues(), m_Model->FeatureBetPair());
        };
}
