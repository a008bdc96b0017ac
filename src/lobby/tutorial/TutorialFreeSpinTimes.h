#pragma once
#include "core/events/Balances.h"
#include "core/events/Session.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "gameserver/LoginEvent.h"
#include "gameserver/NewsEvents.h"
#include <vector>

// Free spins that beginners get when their experience reaches XpTo.
struct TutorialFreeSpinAward {
    int XpFrom = 0, XpTo = 0, LevelFrom = 0, LevelTo = 0, FreeSpinTimes = 0;
};
const Fields<TutorialFreeSpinAward>& FieldsOf(TutorialFreeSpinAward*);

// Shows how close the player is to his next free spins.
class TutorialFreeSpinTimes final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<CanvasGroup> m_CanvasGroup;
    Ref<Text> m_SpinTimes;
    Ref<Image> m_ExpValueSlider;

private:
    void OnAwards(const events::TutorialFreeSpinAwardDataEvent& event);
    void OnLogin(const events::ServerLoginEvent&);
    void OnSignIn(const events::SocialLoginEvent&) { ShowProgress(); }
    void OnUser(const events::ServerUserUpdateEvent&) { ShowProgress(); }

    void Choose();
    bool Show(); // false: it has nothing to show
    void ShowProgress();

    std::vector<TutorialFreeSpinAward> m_Awards; // in the order of experience
    const TutorialFreeSpinAward* m_Current = nullptr;
};
