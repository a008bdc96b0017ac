#include "slots/dragon_fortune/CoinGame.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

namespace {
constexpr int FirstCoin = 16, Kinds = 4; // the server sends 16 to 19 for Mini, Minor, Major and Maxi
constexpr float TurnsIn = 0.2f;          // seconds
}

void CoinGame::Register(ComponentTypes& types)
{
    types.Add<CoinGame, BonusGame>("CoinGame")
        .Field("jackpots", &CoinGame::m_Jackpots)
        .Field("coins", &CoinGame::m_Coins)
        .Field("coinSound", &CoinGame::m_CoinSound)
        .Field("winSound", &CoinGame::m_WinSound)
        .Call("Pick", &CoinGame::Pick);
}

void CoinGame::OnOpen()
{
    m_Next = 0;
    m_Taken.assign(m_Coins.size(), false);
    if (auto& cards = m_Opened.drawn.steps; !cards.empty()) Fit(cards, m_Coins.size(), cards.back()); // the last one decides
    m_Lit.assign(m_Jackpots.size(), 0);
    for (auto& coin : m_Coins) {
        for (int kind = 1; kind <= Kinds; ++kind) coin->Part("Coin " + std::to_string(kind)).SetActive(false);
        coin->Part("Back").SetActive(true);
    }
    for (std::size_t i = 0; i < m_Jackpots.size(); ++i) {
        if (Object* lamps = m_Jackpots[i]->Child("Lamps"))
            for (Object* lamp : lamps->Children()) lamp->Part("Light").SetActive(false);
        if (i < m_Values.size()) ShowValue(*m_Jackpots[i], Utils::FormatBalance(m_Values[i]));
        ShowParts(*m_Jackpots[i], {"Almost", "Winner"}, false);
        m_Jackpots[i]->SetScale(1);
    }
}

void CoinGame::Light(std::size_t jackpot)
{
    if (jackpot >= m_Jackpots.size()) return;
    Object* lamps = m_Jackpots[jackpot]->Child("Lamps");
    auto place = std::size_t(m_Lit[jackpot]++);
    if (!lamps || place >= lamps->Children().size()) return;
    lamps->Children()[place]->Part("Light").SetActive(true);
    PunchScale(*m_Jackpots[jackpot], {0.12f, 0.12f}, 0.5f, 3);
    std::size_t dark = lamps->Children().size() - place - 1;
    m_Jackpots[jackpot]->Part("Almost").SetActive(dark == 1);
    m_Jackpots[jackpot]->Part("Winner").SetActive(!dark);
}

// When all coins of the server's list are shown, the others stay face down.
void CoinGame::Pick(int coin)
{
    const auto& cards = m_Opened.drawn.steps;
    if (m_Next >= cards.size() || coin < 0 || std::size_t(coin) >= m_Taken.size() || m_Taken[std::size_t(coin)]) return;
    m_Taken[std::size_t(coin)] = true;
    int kind = cards[m_Next++] - FirstCoin;
    auto jackpot = std::size_t(Kinds - 1 - kind); // beyond the list for a coin that belongs to none
    Object& turned = *m_Coins[std::size_t(coin)];
    Play(m_CoinSound);
    Sequence(*this)
        .Append(ScaleTo(turned, Vec2{0, 1}, TurnsIn))
        .AppendCall([object = Ref<Object>(&turned), kind] {
        if (!object) return;
        object->Part("Back").SetActive(false);
        object->Part("Coin " + std::to_string(kind + 1)).SetActive(true);
    }).Append(ScaleTo(turned, 1, TurnsIn));
    Light(jackpot);
    if (m_Next < cards.size()) return;
    Play(m_WinSound);
    if (jackpot < m_Jackpots.size()) ScaleTo(*m_Jackpots[jackpot], 1.2f, 0.5f).SetEase(Ease::OutBack);
    ShowWon(m_Opened.win);
    Finish();
}
