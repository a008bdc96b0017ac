#include "airplane/CrashRow.h"
#include "engine/ComponentTypes.h"
#include "engine/Format.h"
#include "engine/Object.h"

void CrashRow::Register(ComponentTypes& types)
{
    types.Add<CrashRow>("CrashRow")
        .Field("name", &CrashRow::m_Name)
        .Field("bet", &CrashRow::m_Bet)
        .Field("multiplier", &CrashRow::m_Mult)
        .Field("bands", &CrashRow::m_Bands);
}

void CrashRow::Show(double multiplier)
{
    const std::size_t band = multiplier <= 2 ? 0 : multiplier <= 10 ? 1 : 2;
    for (std::size_t i = 0; i < m_Bands.size(); ++i) m_Bands[i]->SetActive(i == band);
    m_Mult->SetText(multiplier > 0 ? Format(multiplier, "N2") + "X" : "--");
}

void CrashRow::Show(const std::string& name, double stake, double multiplier)
{
    Show(multiplier);
    m_Name->SetText(name);
    m_Bet->SetText(Format(stake, "N0"));
}
