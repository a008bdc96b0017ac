#include "bingo/themes/pinata_party/HorseNode.h"
#include "bingo/engine/CardManager.h"
#include "bingo/themes/pinata_party/ZazizaDevid.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include <numeric>

namespace {

constexpr float BatSeconds = 0.45f, FallSeconds = 0.9f, ScoreEach = 0.2f, BrokenStays = 1.6f;
constexpr Vec2 Spread{500, 180}; // how far the sweets fly

}

void HorseNode::Register(ComponentTypes& types)
{
    types.Add<HorseNode, PatternGame>("HorseNode")
        .Field("power", &HorseNode::m_PowerSlider)
        .Field("animator", &HorseNode::m_Animator)
        .Field("bat", &HorseNode::m_Bat)
        .Field("hint", &HorseNode::m_Hint)
        .Field("sweets", &HorseNode::m_Sweets)
        .Field("candy", &HorseNode::m_Candy)
        .Field("candies", &HorseNode::m_CandySprites)
        .Field("sum", &HorseNode::m_Sum)
        .Field("stays", &HorseNode::m_Stays)
        .Call("Hit", &HorseNode::Hit);
}

void HorseNode::Awake()
{
    Events::Instance().AddListener(*this, &HorseNode::onHit);
    Events::Instance().AddListener(*this, &HorseNode::onError);
}

std::optional<double> HorseNode::Take(const Value& reply)
{
    if (!reply[m_Key].Bool()) return {};
    return 0; // each hit tells what it wins
}

void HorseNode::Play()
{
    m_Won = 0;
    m_Asked = false;
    m_Sum->SetAmount(0);
    m_End->SetActive(false);
    m_Animator->Play("HorseIdle");
    Wait(false);
}

void HorseNode::Wait(bool waits)
{
    m_Interactable = !waits;
    m_Hint->SetActive(!waits);
    if (!waits) m_PowerSlider->Swing();
}

void HorseNode::Hit()
{
    if (!m_Interactable) return;
    int power = ZazizaDevidPowerSlider::PowerOf(m_PowerSlider->Stop());
    m_Asked = object().GetAbove<ZazizaDevid>()->CallBonusSpin(power);
    if (m_Asked) Wait(true);
    else m_PowerSlider->Swing();
}

void HorseNode::onError(const events::ServerInternalError&)
{
    if (std::exchange(m_Asked, false)) Wait(false);
}

void HorseNode::onHit(const events::BonusSpinDataEvent& e)
{
    m_Asked = false;
    double sum = std::accumulate(e.candy_bonus.begin(), e.candy_bonus.end(), 0.0);
    m_Won += sum;
    BingoBoard::Of(*this).Cards()->Round().AddBonus(sum);
    StartRoutine(AfterGetResponse(e.candy_bonus, e.bonus_over));
}

Routine HorseNode::AfterGetResponse(std::vector<double> scores, bool over)
{
    MachineSounds::Play("bat");
    m_Bat->Play("Swing");
    co_await Seconds(BatSeconds);
    MachineSounds::Play(over ? "pinata_breaks" : "pinata_hit");
    m_Animator->Play(over ? "HorseDrop" : "HorseHit");
    for (auto& candy : std::exchange(m_Candys, {}))
        if (candy) candy->Destroy();
    for (std::size_t i = 0; i < scores.size(); ++i) GenerateCandy(scores[i], int(i), int(scores.size()));
    co_await Seconds(FallSeconds);
    for (std::size_t i = 0; i < m_Candys.size(); ++i) {
        if (!m_Candys[i]) continue;
        m_Candys[i]->Part("Score").SetActive(true);
        PunchScale(*m_Candys[i], {0.3f, 0.3f}, 0.4f, 3);
        MachineSounds::Play("candy");
        m_Sum->Roll(m_Sum->CurrentAmount() + scores[i], ScoreEach, false);
        co_await Seconds(ScoreEach);
        m_Sum->Finish();
    }
    m_Sum->SetAmount(m_Won);
    if (over) {
        co_await Seconds(BrokenStays);
        MachineSounds::Play("pick_total");
        ShowEnd(m_Won);
        co_await Seconds(m_Stays);
        for (auto& candy : std::exchange(m_Candys, {}))
            if (candy) candy->Destroy();
        Finish();
    } else Wait(false);
}

// The sweets come to rest side by side on a bow below the donkey.
void HorseNode::GenerateCandy(double score, int place, int places)
{
    Object* candy = m_Candy.Create(m_Sweets.Get());
    if (!candy) return;
    Random& random = app().random;
    if (auto* image = candy->GetBelow<Image>(); image && !m_CandySprites.empty()) {
        image->SetSprite(random.Pick(m_CandySprites));
        RotateTo(image->object(), float(random.Between(-540, 540)), FallSeconds);
    }
    if (Object* text = candy->FindBelow("Score")) {
        text->Get<Text>()->SetText(Utils::FormatBalance(score));
        text->SetActive(false);
    }
    float at = places > 1 ? 2.f * float(place) / float(places - 1) - 1 : 0;
    Vec2 lies{at * Spread.x, Spread.y * (at * at * 0.5f - 1)}, top{lies.x * 0.5f, float(random.Between(60, 260))};
    PathTo(*candy, {top, lies}, FallSeconds).SetEase(Ease::InOutSine);
    m_Candys.push_back(candy);
}
