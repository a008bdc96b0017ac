#include "gameshell/LevelUpPopup.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "gameshell/Presses.h"
#include "models/TutorialManager.h"
#include "ui/PopupManager.h"

using namespace events;

namespace {
constexpr float Slide = 2, Stay = 3, Away = 1;
} // seconds

void LevelUpPopup::Register(ComponentTypes& types)
{
    types.Add<LevelUpPopup>("LevelUpPopup")
        .Field("window", &LevelUpPopup::m_LevelUpWindow)
        .Field("maxBet", &LevelUpPopup::m_MaxBet)
        .Field("maxBetText", &LevelUpPopup::m_NexMaxBet)
        .Field("coins", &LevelUpPopup::m_LevelUpBonus)
        .Field("coinsText", &LevelUpPopup::m_LevelUpBonusText)
        .Field("loyalty", &LevelUpPopup::m_LoyaltyPointsBonus)
        .Field("loyaltyText", &LevelUpPopup::m_LoyaltyBonusText)
        .Field("below", &LevelUpPopup::m_Below);
}

void LevelUpPopup::Start()
{
    orgPosition = m_LevelUpWindow->Position();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LevelUpPopup::onPlay<UISpinClicked>);
    bus.AddListener(*this, &LevelUpPopup::onPlay<UIStopClicked>);
    bus.AddListener(*this, &LevelUpPopup::onPlay<UIExtraBallSpinClicked>);
    bus.AddListener(*this, &LevelUpPopup::onPlay<UIBuyAllEBClicked>);
}

void LevelUpPopup::Show(float loyaltyPointsBonus)
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();
    if (user.Level == 1 || !TutorialManager::Instance().IsFinish(TutorialManager::level_up)) return; // the first one has a popup of its own
    auto fill = [](const Ref<Object>& row, const Ref<Text>& label, bool shown, const std::string& text) {
        if (row) row->SetActive(shown);
        if (label && shown) label->SetText(text);
    };
    auto newMaxBet = user.NewMaxBet();
    fill(m_MaxBet, m_NexMaxBet, newMaxBet.has_value(), Utils::FormatBalance(newMaxBet.value_or(0)));
    fill(m_LevelUpBonus, m_LevelUpBonusText, true, Utils::FormatBalance(user.TotalLevelUpCoinBonusFromDictionary()));
    fill(m_LoyaltyPointsBonus, m_LoyaltyBonusText, loyaltyPointsBonus >= 1, "+" + Utils::FormatBalance(loyaltyPointsBonus));

    m_WindowTweenSequence.Kill();
    m_LevelUpWindow->SetPosition(orgPosition);
    StopAllRoutines();
    StartRoutine(Rise());
}

Routine LevelUpPopup::Rise()
{
    co_await Until([] { return !PopupManager::Instance().HasPopup(); }); // one voice at a time
    const float height = m_LevelUpWindow->Size().y;
    Sequence slide(*this);
    slide.Append(MoveTo(*m_LevelUpWindow, orgPosition + Vec2{0, m_Below > 0 ? -height - m_Below : height}, Slide).OnStart([this] {
        auto* voice = object().Get<VOSource>();
        if (voice && !voice->sequanceSounds.empty()) voice->PlayVO(voice->sequanceSounds.front().clip);
    }));
    slide.AppendInterval(Stay).Append(MoveTo(*m_LevelUpWindow, orgPosition, Slide));
    m_WindowTweenSequence = slide;
}

template<class Event> void LevelUpPopup::onPlay(const Event&)
{
    StopAllRoutines();
    if (!m_WindowTweenSequence.Running()) return;
    m_WindowTweenSequence.Kill();
    m_WindowTweenSequence = MoveTo(*m_LevelUpWindow, orgPosition, Away);
}
