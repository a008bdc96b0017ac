#include "ui/Countdown.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr double Hour = 3600;
constexpr double Longest = 1e9; // seconds: what ends later has no end for a player

std::string InWords(std::int64_t minutes)
{
    std::int64_t days = minutes / 1440, hours = minutes / 60 % 24;
    auto part = [](std::int64_t count, const char* unit) { return std::to_string(count) + " " + Localize(unit); };
    if (days > 0) return part(days, days == 1 ? "day" : "dias") + "  " + part(hours, "h");
    return " " + (hours > 0 ? part(hours, "h") : part(minutes, "m"));
}

}

void Countdown::Register(ComponentTypes& types)
{
    types.Add<Countdown>("Countdown")
        .Field("clock", &Countdown::m_Clock)
        .Field("format", &Countdown::m_Format)
        .Field("prefix", &Countdown::m_Prefix)
        .Field("label", &Countdown::m_Label)
        .Field("shown", &Countdown::m_Shown)
        .Field("onSecond", &Countdown::onSecond)
        .Field("onEnd", &Countdown::onEnd)
        .Call("RunFor", &Countdown::RunFor)
        .Call("Stop", &Countdown::Stop);
}

std::string Countdown::Write(double seconds, Format format, const std::string& prefix)
{
    std::string before = prefix.empty() ? "" : Localize(prefix) + " ";
    switch (format) {
    case Format::Minutes: return before + (seconds < Hour ? Utils::FormatTimeMinSec(seconds) : Utils::formatLongTime(seconds));
    case Format::Short: return before + Utils::FormatTimeKeepTwo(seconds);
    case Format::Words: return before + InWords(std::int64_t(seconds) / 60);
    default: return before + Utils::formatLongTime(seconds);
    }
}

double Countdown::Now() const
{
    switch (m_Clock) {
    case Times::Device: return app().clock.Date();
    case Times::Game: return app().clock.Game();
    default: return Storage::Instance().ServerDateTime();
    }
}

double Countdown::Left() const { return m_Running ? std::clamp(m_End - Now(), 0.0, Longest) : 0; }

void Countdown::RunFor(float seconds) { Run(Now() + seconds); }

void Countdown::Run(double end)
{
    Stop();
    m_End = end;
    m_Running = true;
    if (Left() <= 0) return Invoke("Tick", 0, [this] { Tick(); });
    if (m_Shown) m_Shown->SetActive(true);
    Tick();
}

void Countdown::Stop()
{
    CancelInvoke("Tick");
    m_Running = false;
    if (m_Shown) m_Shown->SetActive(false);
}

void Countdown::Tick()
{
    int left = int(std::ceil(Left() - 0.001)); // the last second is shown as 1
    if (!m_Label) m_Label = object().Get<Text>();
    if (m_Label) m_Label->SetText(Write(left, m_Format, m_Prefix));
    if (left > 0) {
        Invoke("Tick", float(Left() - (left - 1)), [this] { Tick(); });
        return onSecond.Tell(*this, left);
    }
    Stop();
    onEnd.Tell(*this);
}
