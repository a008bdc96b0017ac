#include "slots/MatchThree.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include <algorithm>

namespace {

constexpr float RestAfter = 1.5f, Others = 0.45f; // seconds; how strong what wasn't won is seen

// One each of what isn't won comes last: so nothing else is found three times before.
void Shuffle(std::vector<double>& prizes, double won, Random& random)
{
    random.Shuffle(prizes);
    std::vector<double> last;
    for (double prize : prizes)
        if (prize != won && !std::ranges::count(last, prize)) last.push_back(prize);
    for (double prize : last) prizes.erase(std::ranges::find(prizes, prize));
    prizes.insert(prizes.end(), last.begin(), last.end());
}

}

void MatchThree::Register(ComponentTypes& types)
{
    types.Add<MatchThree, BonusGame>("MatchThree")
        .Field("items", &MatchThree::m_Items)
        .Field("pickSound", &MatchThree::m_PickSound)
        .Field("thirdSound", &MatchThree::m_ThirdSound)
        .Field("shuffles", &MatchThree::m_Shuffles)
        .Call("Pick", &MatchThree::Pick);
}

void MatchThree::OnOpen()
{
    auto& prizes = m_Opened.prizes;
    const double won = m_Opened.win;
    if (m_Items) Fit(prizes, m_Items->Children().size(), won);
    if (m_Shuffles) Shuffle(prizes, won, app().random);
    m_Next = m_Third = 0;
    m_Over = false;
    for (std::size_t i = 0, found = 0; i < prizes.size(); ++i)
        if (prizes[i] == won && ++found == 3) m_Third = i; // without three alike the first pick ends it
    m_Below.assign(m_Items ? m_Items->Children().size() : 0, -1);
    if (!m_Items) return Finish();
    for (Object* item : m_Items->Children()) {
        item->SetScale(1);
        item->GetOrAdd<CanvasGroup>().SetAlpha(1);
        ShowParts(*item, {"Value", "Open", "Light"}, false);
        ShowParts(*item, {"Face"}, true);
    }
}

void MatchThree::Pick(int item)
{
    auto place = std::size_t(item);
    if (m_Over || item < 0 || place >= m_Below.size() || m_Below[place] >= 0) return;
    m_Over = m_Next >= m_Third;
    Reveal(place, true);
    Play(m_Over ? m_ThirdSound : m_PickSound);
    if (!m_Over) return;
    ShowWon(m_Opened.win);
    Invoke("Rest", RestAfter, [this] { ShowRest(); });
}

void MatchThree::Reveal(std::size_t item, bool picked)
{
    const auto& prizes = m_Opened.prizes;
    m_Below[item] = m_Next < prizes.size() ? prizes[m_Next++] : 0;
    Object& shown = *m_Items->Children()[item];
    if (Object* open = shown.Child("Open")) {
        open->SetActive(true);
        ShowParts(shown, {"Face"}, false);
    }
    if (m_Below[item] > 0) {
        if (Object* value = shown.Child("Value")) value->MoveLast(); // over what the item has opened to
        ShowValue(shown, Utils::FormatBalance(m_Below[item]));
    }
    if (picked) PunchScale(shown, {0.25f, 0.25f}, 0.6f, 4);
}

// The three that he found stay bright.
void MatchThree::ShowRest()
{
    for (std::size_t i = 0; i < m_Below.size(); ++i) {
        Object& item = *m_Items->Children()[i];
        bool found = m_Below[i] >= 0, wins = found && m_Below[i] == m_Opened.win;
        if (!found) Reveal(i, false);
        ShowParts(item, {"Light"}, wins);
        if (wins) PunchScale(item, {0.3f, 0.3f}, 0.8f, 4);
        else item.GetOrAdd<CanvasGroup>().SetAlpha(Others);
    }
    Finish();
}
