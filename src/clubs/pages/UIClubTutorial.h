#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/Tween.h"
#include "models/TutorialManager.h"
#include <vector>

// The host explains a page once on each device. What he speaks of is lifted above his veil and can be used; a press on it, or on his
// button, ends the lesson. There is one in the view, for all lessons.
class UIClubTutorial final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Kind = TutorialManager::ClubTutorial;
    // False: it isn't needed any more. Several targets light up one after another.
    static bool Begin(const Component& page, Kind kind, std::vector<Object*> targets = {});
    static void Repeat(const Component& page, Kind kind); // the next time that it could begin, it does
    void OnPress();                                       // the next target, or the end
    void Finish();

    void OnDisable() override;

    Ref<Text> m_Text;
    Ref<Object> m_Brevik, m_TextBubble, m_Veil;

private:
    void Show();
    void Next();
    void Lower();

    Kind m_TutorialType{}, m_Repeated{};
    Ref<Object> m_Page; // that it is about
    std::vector<Ref<Object>> m_Targets;
    std::vector<Ref<SortLayer>> m_Lifted;
    Tween m_Breath; // of the button that the lesson is about
};
