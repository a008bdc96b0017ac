#include "core/Localization.h"
#include "core/Device.h"
#include "core/Storage.h"
#include "core/TextTable.h"
#include "core/events/Views.h"
#include "engine/Drawing.h"
#include "engine/EnumNames.h"
#include "engine/Files.h"
#include "engine/Format.h"
#include "engine/Log.h"

Localization::Localization() : m_Language(ChosenLanguage())
{
    TheApp().drawing.translate = [this](std::string_view key) { return Get(key); };
    TheApp().drawing.hasText = [this](std::string_view key) { return Has(key); };
    Read();
}

Localization::~Localization()
{
    TheApp().drawing.translate = {};
    TheApp().drawing.hasText = {};
}

Localization& Localization::Instance() { return Service<Localization>(); }

eLocalizationLanguages Localization::DeviceLanguage()
{
    using enum eLocalizationLanguages;
    const Device& device = Device::Instance();
    if (device.EnableQAMode) return English;
    if (device.Language == "fr") return French;
    if (device.Language == "it") return Italian;
    if (device.Language == "es") return Spanish;
    if (device.Language == "pt") return device.Region == "PT" ? PortuguesePT : Portuguese;
    return device.Region == "PH" ? Filipino : English;
}

eLocalizationLanguages Localization::ChosenLanguage()
{
    int chosen = Storage::Instance().Language;
    return chosen >= 0 && chosen <= int(eLocalizationLanguages::PortuguesePT) ? eLocalizationLanguages(chosen) : DeviceLanguage();
}

void Localization::SetCurrentLanguage(eLocalizationLanguages language)
{
    if (language == m_Language) return;
    m_Language = language;
    Read();
    Events::Instance().Raise(events::UILanguageUpdate());
}

void Localization::Choose(eLocalizationLanguages language)
{
    Storage::Instance().Language = int(language);
    SetCurrentLanguage(language);
}

void Localization::Load(std::string table)
{
    m_Downloaded = std::move(table);
    Read();
}

void Localization::Read()
{
    std::string_view language = EnumName(m_Language);
    m_Dictionary = {};
    ReadTextTable(m_Downloaded, language, m_Dictionary);
    const Files& files = TheApp().files;
    for (const std::string& name : files.List("texts")) ReadTextTable(files.Read(name).value_or(""), language, m_Dictionary);
    TheApp().drawing.RefreshTexts();
}

std::string Localization::Get(std::string_view key) const
{
    if (key.empty()) return {};
    if (const Value* text = m_Dictionary.Find(key)) return text->Text();
    Log("Localization key not found: '" + std::string(key) + "'", LogLevel::Warning);
    return std::string(key);
}

std::vector<std::string> Localization::GetContainsKeys(std::string_view fragment) const
{
    std::vector<std::string> keys;
    for (const auto& [key, text] : m_Dictionary)
        if (!fragment.empty() && key.find(fragment) != key.npos) keys.push_back(key);
    return keys;
}

std::string Localize(std::string_view key) { return Localization::Instance().Get(key); }
std::string Localize(std::string_view key, std::initializer_list<Value> parts) { return FormatText(Localize(key), parts); }

std::string Filled(std::string text, std::string_view token, std::string_view value)
{
    for (std::size_t at = 0; (at = text.find(token, at)) != text.npos; at += value.size()) text.replace(at, token.size(), value);
    return text;
}
