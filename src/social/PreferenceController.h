#pragma once
#include "backend/ProfileEvents.h"
#include "backend/Request.h"
#include "backend/SocialUserVO.h"
#include "engine/ChoiceList.h"
#include "engine/TextField.h"
#include <vector>

// One question about what the player likes. He chooses from a list or writes a text.
class PreferenceBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Preference = SocialUserVO::Preference;
    using PreferenceAnswer = SocialUserVO::PreferenceAnswer;
    void SetupPreference(const Preference& question, const PreferenceAnswer* saved);
    bool IsSelected() const { return isSelected; }
    Value Answer() const;

    Ref<Text> m_PreferenceTitle;
    Ref<ChoiceList> m_Choices; // a template has either this or the text field
    Ref<TextField> m_UserInput;

private:
    Preference m_Preference;
    bool isSelected = false; // the player has answered; other questions aren't sent
};

// The questions of the player's profile. All answers are saved together.
class PreferenceController final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void OnSubmit();

    TemplateRef m_PreferenceBarSingle, m_PreferenceBarMultiple, m_PreferenceBarCustom;
    Ref<Object> m_PreferenceBarParent;

private:
    const TemplateRef& BarFor(const SocialUserVO::Preference& question) const;
    void OnSaved(const events::SocialUserPreferenceUpdateEvent&);
    std::vector<Ref<PreferenceBar>> m_PreferenceBars;
};

Request& CallSaveUserPreference(const Table& answers); // SocialUserPreferenceUpdateEvent
