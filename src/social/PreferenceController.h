#pragma once
#include "backend/ProfileEvents.h"
#include "backend/Request.h"
#include "backend/SocialUserVO.h"
#include "engine/ChoiceList.h"
#include "engine/TextField.h"
#include <vector>

// One question about what the player likes, with a list to choose from or a text to write.
class PreferenceBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Preference = SocialUserVO::Preference;
    using PreferenceAnswer = SocialUserVO::PreferenceAnswer;
    void SetupPreference(const Preference& question, const PreferenceAnswer* saved);
    bool IsSelected() const { return isSelected; }
    Value Answer() const;

    Ref<Text> m_PreferenceTitle;
    Ref<ChoiceList> m_Choices; // one of the two
    Ref<TextField> m_UserInput;

private:
    Preference m_Preference;
    bool isSelected = false; // only such bars are sent
};

// The questions of the player's profile; what he answered is saved in one go.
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
