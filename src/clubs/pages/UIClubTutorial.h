#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/Tween.h"
#include "models/TutorialManager.h"
#include <vector>

// Lessons in which the host explains a page, once on each device. The part that a lesson is about stands above a veil and can be used; a
// press on it, or on the host's button, ends the lesson. The view has one such component for all lessons.
class UIClubTutorial final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Kind = TutorialManager::ClubTutorial;
    // False if the lesson was given before. Several targets are explained one after another.
    static bool Begin(const Component& page, Kind kind, std::vector<Object*> targets = {});
    static void Repeat(const Component& page, Kind kind); // gives the lesson again the next time that its page opens
    void OnPress();                                       // goes on to the next target, or ends
    void Finish();

    void OnDisable() override;

    Ref<Text> m_Text;
    Ref<Object> m_Brevik, m_TextBubble, m_Veil;

private:
    void Show();
    void Next();
    void Lower();

    Kind m_TutorialType{}, m_Repeated{};
    Ref<Object> m_Page; // the page that is explained
    std::vector<Ref<Object>> m_Targets;
    std::vector<Ref<SortLayer>> m_Lifted;
    Tween m_Breath; // moves the button that is explained
};
