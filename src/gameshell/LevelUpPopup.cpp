#include "gameshell/LevelUpPopup.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/ComponentTypes.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include "models/TutorialManager.h"

using namespace events;

namespace {
constexpr float Slide = 0.6f, Stay = 3, Away = 0.5f; // seconds
}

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

bool LevelUpPopup::Tells()
{
    return SocialImpl::Instance().GetUserVO().Level > 1 && TutorialManager::Instance().IsFinish(TutorialManager::level_up);
}

void LevelUpPopup::Show(float loyaltyPointsBonus, double newHighestBet)
{
    const SocialUserVO& user = SocialImpl::Instance().GetUserVO();

    auto fill = [](const Ref<Object>& row, const Ref<Text>& label, bool shown, const std::string& text) {
        if (row) row->SetActive(shown);
        if (label && shown) label->SetText(text);
    };
    fill(m_MaxBet, m_NexMaxBet, newHighestBet > 0, Utils::FormatBalance(OpenGame::PriceOf(newHighestBet)));
    fill(m_LevelUpBonus, m_LevelUpBonusText, true, Utils::FormatBalance(user.TotalLevelUpCoinBonusFromDictionary()));
    fill(m_LoyaltyPointsBonus, m_LoyaltyBonusText, loyaltyPointsBonus >= 1, "+" + Utils::FormatBalance(loyaltyPointsBonus));

    m_WindowTweenSequence.Kill();
    m_LevelUpWindow->SetPosition(orgPosition);
    Rise();
    m_IsUp = true;
}

void LevelUpPopup::Rise()
{
    const float height = m_LevelUpWindow->Size().y;
    Sequence slide(*this);
    slide.Append(MoveTo(*m_LevelUpWindow, orgPosition + Vec2{0, m_Below > 0 ? -height - m_Below : height}, Slide).OnStart([this] {
        auto* voice = object().Get<VOSource>();
        if (voice && !voice->sequanceSounds.empty()) voice->PlayVO(voice->sequanceSounds.front().clip);
    }));
    slide.AppendInterval(Stay).AppendCall([this] { m_IsUp = false; }).Append(MoveTo(*m_LevelUpWindow, orgPosition, Away));
    m_WindowTweenSequence = slide;
}

template<class Event> void LevelUpPopup::onPlay(const Event&)
{
    m_IsUp = false;
    if (!m_WindowTweenSequence.Running()) return;
    m_WindowTweenSequence.Kill();
    m_WindowTweenSequence = MoveTo(*m_LevelUpWindow, orgPosition, Away);
}
