#include "lobby/tutorial/TutorialRewardPopup.h"
#include "core/SoundManager.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"

void TutorialRewardPopup::Register(ComponentTypes& types)
{
    types.Add<TutorialRewardPopup, BasicPopup>("NewUserGiftPopup")
        .Field("coins", &TutorialRewardPopup::m_Coins)
        .Field("chips", &TutorialRewardPopup::m_Chips)
        .Field("level", &TutorialRewardPopup::m_Level)
        .Field("sound", &TutorialRewardPopup::m_Sound);
}

void TutorialRewardPopup::Init(TutorialStep& step, double coins, double chips)
{
    m_Step = step;
    if (m_Coins) m_Coins->SetText(Utils::FormatBalance(coins));
    if (m_Chips) m_Chips->SetText(Utils::FormatBalance(chips));
}

void TutorialRewardPopup::Start()
{
    if (m_Level) m_Level->SetText(std::to_string(Storage::Instance().Level));
    if (m_Sound) SoundManager::Instance().PlaySound(m_Sound);
    if (m_ClosesAfter > 0) Invoke("Close", m_ClosesAfter, [this] { ClosePopup(); });
}

void TutorialRewardPopup::ClosePopup()
{
    BasicPopup::ClosePopup();
    if (auto step = std::exchange(m_Step, {})) TutorialManager::Instance().FinishOneStep(*step);
}
