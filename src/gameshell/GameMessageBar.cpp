#include "gameshell/GameMessageBar.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/OpenGame.h"

using namespace events;

namespace {

constexpr float Margin = 50, Follows = 0.8f; // Follows: the next text starts when this part of the way is done

bool InAutoMode() { return OpenGame::Game() && OpenGame::Game()->AutoMode(); }

std::string Offer(const char* ball, const char* unit)
{
    double price = OpenGame::Machine() ? OpenGame::Machine()->getCurrentEBPrice() : 0;
    return ball + (price > 0 ? Utils::FormatBalance(price) + " " + Localize(unit) : Localize("extra_ball_free"));
}

}

void GameMessageBar::Register(ComponentTypes& types)
{
    types.Add<GameMessageBar>("GameMessageBar")
        .Field("text", &GameMessageBar::m_Text)
        .Field("speed", &GameMessageBar::m_Speed)
        .Field("invitation", &GameMessageBar::m_Invitation);
}

void GameMessageBar::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &GameMessageBar::On<ServerLoginEvent, News::Beginning>);
    bus.AddListener(*this, &GameMessageBar::On<ServerSpinEvent, News::Spin>);
    bus.AddListener(*this, &GameMessageBar::On<GPExtraBallExpected, News::ExtraBall>);
    bus.AddListener(*this, &GameMessageBar::On<GPMegaBallExpected, News::MegaBall>);
    bus.AddListener(*this, &GameMessageBar::onNoExtraBall);
    bus.AddListener(*this, &GameMessageBar::onRoundOver);
    bus.AddListener(*this, &GameMessageBar::onAutoPlay);
    bus.AddListener(*this, &GameMessageBar::onStopAuto);
    bus.AddListener(*this, &GameMessageBar::onLanguage);
}

void GameMessageBar::onNoExtraBall(const GPNoExtraBallExpected&)
{
    if (!InAutoMode()) Stop();
}

void GameMessageBar::onRoundOver(const ServerRoundOverResponseEvent& event)
{
    m_Win = event.totalWin;
    Animate(News::RoundOver);
}

void GameMessageBar::Animate(News news)
{
    if (!InAutoMode()) Show(news);
}

void GameMessageBar::Show(News news)
{
    Stop();
    m_News = news;
    m_Lines = GetNews();
    m_Next = 0;
    SpawnRunningText();
}

void GameMessageBar::Stop()
{
    for (Tween& text : std::exchange(m_RunningTexts, {})) text.Kill();
}

// What there is to say

std::vector<std::string> GameMessageBar::GetNews()
{
    switch (m_News) {
    case News::Beginning:
        return {Localize("message_box_begin1") + " " + SocialImpl::Instance().GetUserVO().UserPersonalName() + "!", Localize(m_Invitation)};
    case News::Spin: return {Localize("message_box_good_luck")};
    case News::Auto: return {Localize("message_box_auto1")};
    case News::ExtraBall: return {Offer("EXTRA: ", "coins"), Localize("message_box_extraball")};
    case News::MegaBall: return {Offer("MEGA: ", "dinero"), Localize("message_box_megaball")};
    case News::RoundOver: return Wins();
    default: return {};
    }
}

std::vector<std::string> GameMessageBar::Wins() const
{
    std::vector<std::string> lines;
    auto amount = [](double number) { return " " + Utils::FormatBalance(number); };
    const double jackpot = OpenGame::Game() ? OpenGame::Game()->Status().jackpot : 0;
    if (jackpot >= 1) lines.push_back(Localize("jackpot_win_message1") + amount(jackpot) + " " + Localize("jackpot_win_message2"));
    if (IMachine* machine = OpenGame::Machine()) {
        for (auto [card, win] : machine->CardWins())
            lines.push_back(Localize("message_box_win1") + amount(win) + " " + Localize("message_box_win2") + amount(card) + "!");
    } else if (OpenGame::Game()) {
        lines.push_back(m_Win > 0 ? Localize("message_box_win1") + amount(m_Win) + "!" : Localize(m_Invitation));
    }
    return lines;
}

// How it runs

void GameMessageBar::SpawnRunningText()
{
    std::erase_if(m_RunningTexts, [](const Tween& text) { return !text.Running(); });
    Object* item = m_Lines.empty() ? nullptr : m_Text.Create(&object());
    auto* text = item ? item->GetBelow<Text>() : nullptr;
    if (!text) return;
    text->SetText(m_Lines[m_Next++ % m_Lines.size()]);

    float width = text->PreferredSize().x + 2, from = width + Margin, to = -(object().Size().x + Margin);
    item->SetAnchors({1, 0.5f}, {1, 0.5f});
    item->SetPivot({1, 0.5f});
    item->SetSize({width, object().Size().y});
    item->SetPosition({from, 0});
    Tween run = MoveXTo(*item, to, (from - to) / m_Speed).SetEase(Ease::Linear).SetOwner(*this);
    run.OnUpdate([this, run, followed = false]() mutable {
        if (followed || run.Elapsed() < run.Duration() * Follows) return;
        followed = true;
        if (m_News != News::Auto || InAutoMode()) SpawnRunningText();
    });
    run.OnKill([item = Ref<Object>(item)] {
        if (item) item->Destroy();
    });
    m_RunningTexts.push_back(run);
}
