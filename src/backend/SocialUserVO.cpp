#include "backend/SocialUserVO.h"
#include "backend/SocialImpl.h"
#include "engine/Log.h"
#include <array>
#include <cmath>

namespace {
constexpr std::array<const char*, 7> QuestionLanguages{"pt", "en", "es", "fr", "ph", "it", "ptpt"}; // by language code
constexpr int English = 1;
}

const Value& SocialUserVO::Account() const { return ReadLoginData(AccountNetwork(m_Method)); }

std::string SocialUserVO::UserPersonalName() const
{
    return m_Method == eSocialEnvType::GuestImpl ? Localize("guest") + " " + Account()["id"].Text() : Account()["name"].Text();
}

std::string SocialUserVO::FirstName() const
{
    return m_Method == eSocialEnvType::GuestImpl ? "GuestID:" + Account()["id"].Text() : Account()["first_name"].Text();
}

std::string SocialUserVO::SocialUserEmail() const { return m_Method == eSocialEnvType::GuestImpl ? "" : Account()["email"].Text(); }
bool SocialUserVO::IsLinked() const { return m_Method != eSocialEnvType::GuestImpl || ReadLoginData("is_link").Bool(); }
std::string SocialUserVO::LinkedNetwork() const { return ReadLoginData("link_network").Text(); }

std::vector<double> SocialUserVO::BetStepValuesList() const
{
    auto steps = Storage::Instance().BetStepValues();
    if (steps.empty()) Log("MachineID : " + std::to_string(SocialImpl::Instance().MachineID) + "  m_BetSteps.Count == 0", LogLevel::Error);
    return steps;
}

std::optional<double> SocialUserVO::NewMaxBet() const
{
    double bet = ReadLoginData("new_max_bet").Number();
    return bet > 0 ? std::optional(bet) : std::nullopt;
}

float SocialUserVO::TotalLevelUpCoinBonusFromDictionary() const
{
    const Value& bonuses = ReadLoginData("bonuses");
    double sum = 0;
    for (std::size_t i = 0; i < bonuses.Size(); ++i) {
        double bonus = bonuses[i]["level_up_bonus"].Number(std::nan(""));
        if (std::isnan(bonus)) break;
        sum += bonus;
    }
    return float(sum);
}

double SocialUserVO::HourlyBonusAmount() const
{
    const Value& amount = ReadLoginData("bonus.hourly_bonuses")[std::to_string(Level.Get())];
    if (!amount) throw MissingData("bonus.hourly_bonuses of this level");
    return amount.Number();
}

int SocialUserVO::AmountOfDaysInARow() const
{
    int day = LoginValue<int>("days_in_a_row", 0) - 1, days = int(DailyBonusesAmounts.Get().size());
    return days ? day % days : day;
}

bool SocialUserVO::WasDailay25Collected() const { return ReadLoginData("collected_daily_bonus_twenty_five").Text() != "0"; }
void SocialUserVO::SetWasDailay25Collected(bool collected) const
{
    WriteLoginData("collected_daily_bonus_twenty_five", collected ? "1" : "0");
}

SocialUserVO::eCoinBankType SocialUserVO::CoinBankType() const
{
    return ReadLoginData("ab.bank_art").TextView() == "blocky" ? eCoinBankType::Grid : eCoinBankType::Default;
}

// Preferences

const Fields<SocialUserVO::PreferenceOption>& FieldsOf(SocialUserVO::PreferenceOption*)
{
    using Option = SocialUserVO::PreferenceOption;
    static const Fields<Option> fields = Fields<Option>().Add("option_id", &Option::ID).Add("option", &Option::Option);
    return fields;
}

const Fields<SocialUserVO::Preference>& FieldsOf(SocialUserVO::Preference*)
{
    using Preference = SocialUserVO::Preference;
    static const Fields<Preference> fields =
        Fields<Preference>().Add("preferences_id", &Preference::ID).Required("type", &Preference::Type).Add("option", &Preference::Options);
    return fields;
}

const Fields<SocialUserVO::PreferenceAnswer>& FieldsOf(SocialUserVO::PreferenceAnswer*)
{
    using Answer = SocialUserVO::PreferenceAnswer;
    static const Fields<Answer> fields =
        Fields<Answer>()
            .Required("preferences_id", &Answer::PreferenceID)
            .Add("option_id", &Answer::OptionIDs)
            .Add("answer_text", &Answer::AnswerText);
    return fields;
}

std::string SocialUserVO::Preference::GetQuestion(eLanguageCode language) const
{
    int code = int(language);
    bool has = code >= 0 && code < int(QuestionList.size()) && !QuestionList[std::size_t(code)].empty();
    return QuestionList[std::size_t(has ? code : English)];
}

std::vector<SocialUserVO::Preference> SocialUserVO::Preferences() const
{
    std::vector<Preference> questions;
    const Value& list = ReadLoginData("user_info.preferences");
    for (std::size_t i = 0; i < list.Size(); ++i) {
        Preference question;
        if (!ReadRecord(list[i], question)) continue;
        for (const char* language : QuestionLanguages) question.QuestionList.push_back(list[i]["question_" + std::string(language)].Text());
        questions.push_back(std::move(question));
    }
    return questions;
}

std::vector<SocialUserVO::PreferenceAnswer> SocialUserVO::PreferenceAnswers() const
{
    return LoginValue<std::vector<PreferenceAnswer>>("user_info.preferences_answer", {});
}

int SocialUserVO::UserPendingPreferencesCount() const
{
    const Value &questions = ReadLoginData("user_info.preferences"), &answers = ReadLoginData("user_info.preferences_answer");
    return questions && answers ? int(questions.Size()) - int(answers.Size()) : 0;
}
