#include "bingo/themes/fruit_fiesta/RivozaRevezMiniGame.h"
#include "bingo/themes/fruit_fiesta/FruitReel.h"
#include "bingo/themes/fruit_fiesta/RivozaRevez.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"
#include <algorithm>

namespace {
constexpr float SpinSeconds = 0.5f, StopSeconds = 0.5f, SuspenseSeconds = 1.1f, CountSeconds = 1.2f;
constexpr double BigWin = 25; // bets
}

void RivozaRevezMiniGame::Register(ComponentTypes& types)
{
    types.Add<RivozaRevezMiniGame>("RivozaRevezMiniGame")
        .Field("reels", &RivozaRevezMiniGame::m_Reels)
        .Field("outlines", &RivozaRevezMiniGame::m_WinOutLines)
        .Field("fruits", &RivozaRevezMiniGame::m_Paytables)
        .Field("button", &RivozaRevezMiniGame::m_Button)
        .Field("end", &RivozaRevezMiniGame::m_End)
        .Field("total", &RivozaRevezMiniGame::m_TotalWinText)
        .Field("prize", &RivozaRevezMiniGame::m_PrizeText)
        .Field("endPrize", &RivozaRevezMiniGame::m_EndPrize)
        .Call("Spin", &RivozaRevezMiniGame::onSpinClicked);
}

void RivozaRevezMiniGame::Awake() { Events::Instance().AddListener(*this, &RivozaRevezMiniGame::onServerSpin); }

void RivozaRevezMiniGame::Begin(RivozaRevez& machine)
{
    m_Machine = &machine;
    m_End->SetActive(false);
    for (std::size_t i = 0; i < m_Reels.size(); ++i) m_Reels[i]->Show(int(i + 1));
    for (std::size_t icon = 0; icon < m_Paytables.size(); ++icon)
        for (int length = 2; length <= Game::Reels; ++length)
            m_Paytables[icon]
                ->Part(std::to_string(length))
                .Part<Text>("Prize")
                .SetText(Utils::FormatLongNumber(double(Game::PrizeOf(int(icon), length)) * machine.CurrentBet()));
    ShowWins({}, {});
    m_TotalWinText->SetAmount(0);
    m_PrizeText->SetAmount(0);
    Wait(false);
}

void RivozaRevezMiniGame::Wait(bool waits)
{
    m_CallInProgress = waits;
    m_Button->GetOrAdd<CanvasGroup>().SetAlpha(waits ? 0.5f : 1);
}

void RivozaRevezMiniGame::onSpinClicked()
{
    if (!m_CallInProgress && m_Machine->CallBonusGameSpin()) Wait(true);
}

void RivozaRevezMiniGame::onServerSpin(const events::ServerRivozaRevezMiniGameSpinEvent& e) { StartRoutine(Turn(e)); }

// A reel takes longer to stop after two equal fruits, as a third one would win more.
Routine RivozaRevezMiniGame::Turn(events::ServerRivozaRevezMiniGameSpinEvent told)
{
    const Game::Row& row = told.iconIdx;
    ShowWins({}, {});
    m_PrizeText->SetAmount(0);
    MachineSounds::Play("reels_turn");
    for (auto& reel : m_Reels) reel->Spin();
    co_await Seconds(SpinSeconds);
    for (std::size_t i = 0; i < m_Reels.size(); ++i) {
        bool near = i > 1 && row[i - 1] == row[i - 2];
        if (near) MachineSounds::Play("almost");
        co_await Seconds(near ? SuspenseSeconds : StopSeconds);
        m_Reels[i]->Stop(row[i]);
    }
    while (m_Reels.back()->Turning()) co_await Seconds(0.05f);
    ShowWins(row, told.prizeIconIdx);
    if (told.prize > 0) {
        m_TotalWin += told.prize;
        MachineSounds::Play(told.prize >= BigWin * m_Machine->CurrentBet() ? "win_big" : "win_small");
        m_PrizeText->Roll(told.prize, CountSeconds);
        m_TotalWinText->Roll(m_TotalWin, CountSeconds);
        co_await Seconds(CountSeconds);
    }
    if (!told.over) {
        Wait(false);
        co_return;
    }
    co_await Seconds(0.8f);
    m_End->SetActive(true);
    MachineSounds::Play(m_TotalWin > 0 ? "win_big" : "no_bonus");
    m_EndPrize->RollFromZero(m_TotalWin, CountSeconds);
    co_await Seconds(2.5f);
    m_Machine->CloseReels();
}

// The server says which fruits have won. Those that lie side by side light their prize, too; others are lit wherever they lie.
void RivozaRevezMiniGame::ShowWins(const Game::Row& row, const std::vector<int>& won)
{
    for (auto& line : m_WinOutLines) line->SetActive(false);
    for (auto& fruit : m_Paytables)
        for (int length = 2; length <= Game::Reels; ++length) fruit->Part(std::to_string(length)).Part("Win").SetActive(false);
    const auto runs = Game::Wins(row);
    auto hasWon = [&](int icon) { return icon >= 0 && std::ranges::count(won, icon) > 0; };
    for (const Game::Win& run : runs) {
        if (!hasWon(run.icon)) continue;
        for (int reel = run.first; reel < run.first + run.length; ++reel) m_WinOutLines[std::size_t(reel)]->SetActive(true);
        m_Paytables[std::size_t(run.icon)]->Part(std::to_string(run.length)).Part("Win").SetActive(true);
    }
    for (std::size_t reel = 0; reel < row.size(); ++reel)
        if (hasWon(row[reel]) && !std::ranges::count(runs, row[reel], &Game::Win::icon)) m_WinOutLines[reel]->SetActive(true);
}
