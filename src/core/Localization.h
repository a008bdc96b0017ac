#pragma once
#include "engine/App.h"
#include "engine/Value.h"
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

// The languages of the texts, named as their columns. The same numbers are the backend's language codes.
enum class eLocalizationLanguages { Portuguese, English, Spanish, French, Filipino, Italian, PortuguesePT };
enum class eLanguageCode { der = -1, pt_BR, en_US, es_ES, fr_FR, en_PH, it_IT, pt_PT };

// The texts that the player reads, by key, in his language: the game's own (data/texts), and after sign-in newer ones from
// the server. It begins with the language that was chosen on this device, else with the device's own.
class Localization {
public:
    static Localization& Instance();
    Localization();
    ~Localization();

    eLocalizationLanguages CurrentLanguage() const { return m_Language; }
    void SetCurrentLanguage(eLocalizationLanguages language); // all texts and pictures change at once; raises UILanguageUpdate
    void Choose(eLocalizationLanguages language);             // changes the language, and the device remembers it
    static eLocalizationLanguages DeviceLanguage();
    static eLocalizationLanguages ChosenLanguage(); // on this device, else the device's own

    std::function<void(eLanguageCode)> SaveLanguage; // tells the backend; its client sets it

    bool Has(std::string_view key) const { return m_Dictionary.Find(key); }
    std::string Get(std::string_view key) const;                               // the key itself, and a log line, when there is no text
    std::vector<std::string> GetContainsKeys(std::string_view fragment) const; // "club_info_question": it and its variants, in order
    void Load(std::string table);                                              // a downloaded table: its texts go before the game's own

private:
    void Read();

    eLocalizationLanguages m_Language;
    Table m_Dictionary;
    std::string m_Downloaded;
};

// The text of a key in the player's language.
std::string Localize(std::string_view key);

// The same with {0}, {1:N0}... filled in: Localize("x_days_ago", {days}).
std::string Localize(std::string_view key, std::initializer_list<Value> parts);

// Replaces each placeholder of this name, for texts that have names in place of numbers: "in [timer]".
std::string Filled(std::string text, std::string_view token, std::string_view value);
