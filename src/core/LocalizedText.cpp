#include "core/LocalizedText.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

void LocalizedText::Register(ComponentTypes& types)
{
    types.Add<LocalizedText>("LocalizedText")
        .Field("key", &LocalizedText::m_Key)
        .Field("caps", &LocalizedText::m_IsCaps)
        .Field("titleCase", &LocalizedText::m_IsTitleCase)
        .Field("append", &LocalizedText::appendText)
        .Call("LocalizeText", &LocalizedText::LocalizeText);
}

void LocalizedText::Awake() { Events::Instance().AddListener(*this, &LocalizedText::OnLanguage); }

void LocalizedText::LocalizeText(std::string key)
{
    static_cast<std::string&>(m_Key) = std::move(key);
    Show();
}

void LocalizedText::Show()
{
    auto* label = object().Get<Text>();
    if (!label) return;
    std::string text = Localize(m_Key);
    label->SetText((m_IsCaps ? Utils::UpperCase(text) : m_IsTitleCase ? Utils::TitleCase(text) : text) + appendText);
}
