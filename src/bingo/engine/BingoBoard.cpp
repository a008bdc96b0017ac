#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/CardManager.h"
#include "core/EffectManager.h"
#include "core/QA.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "gameshell/GameMachine.h"
#include "gameshell/RulesOf.h"
#include <algorithm>

namespace {

struct LastBoard {
    Ref<BingoBoard> board;
};

// Only what this look says: the rest stays as it was.
void AddLook(PatternLook& to, const PatternLook& from)
{
    static const PatternLook plain;
    auto take = [&](auto field) {
        if (from.*field != plain.*field) to.*field = from.*field;
    };
    take(&PatternLook::effect);
    take(&PatternLook::cells);
    take(&PatternLook::missing);
    take(&PatternLook::near);
    take(&PatternLook::extraEffectOnCard);
    take(&PatternLook::effectScreen);
    take(&PatternLook::m_AlmostSoundKey);
    take(&PatternLook::interuptDuration);
    take(&PatternLook::m_ShowMissingArrows);
}

}

void BingoBoard::Register(ComponentTypes& types)
{
    types.Add<BingoBoard>("BingoBoard")
        .Field("rules", &BingoBoard::m_RulesID)
        .Field("bet", &BingoBoard::m_Bet)
        .Field("commonLook", &BingoBoard::m_CommonLooks)
        .Field("look", &BingoBoard::m_Looks);
}

BingoBoard& BingoBoard::Of(const Component& part)
{
    auto* board = part.object().GetAbove<BingoBoard>();
    if (!board) board = Service<LastBoard>().board.Get();
    return board ? *board : part.object().Add<BingoBoard>(); // one without rules
}

// Each pattern gets the look for all patterns, then that of its group, then its own.
void BingoBoard::Awake()
{
    Service<LastBoard>().board = this;
    m_Game = object().GetAbove<GameMachine>();
    int id = m_RulesID;
    if (id == 0 && m_Game) id = m_Game->GameID();
    auto machines = bingo::ReadMachines(app().files);
    machines.merge(bingo::ReadBoards(app().files));
    if (id >= 0) m_Rules = RulesOf(std::move(machines), id);
    for (int i = 0; i < m_Rules.patterns.size(); ++i) {
        const bingo::Pattern& pattern = m_Rules.patterns[i];
        PatternLook look;
        for (std::string_view name : {std::string_view("*"), std::string_view(pattern.group), std::string_view(pattern.name)})
            for (const auto* looks : {&m_CommonLooks, &m_Looks})
                for (const PatternLook& more : *looks)
                    if (more.pattern == name) AddLook(look, more);
        m_Paytables.push_back(std::make_shared<Paytable>(pattern, look, i));
    }
}

int BingoBoard::Bet() const { return m_Game ? m_Game->CurrentBet() : m_Bet; }
bool BingoBoard::WordsFly() const
{
    return std::ranges::any_of(m_Paytables, [](const PaytableRef& paytable) {
        const TemplateRef& words = paytable->look.effectScreen;
        return words && EffectManager::Instance().IsEffectActive(words.ObjectName());
    });
}

bool BingoBoard::RoundRuns() const { return m_Game && m_Game->Status().phase != Phase::Idle; }

std::vector<int> BingoBoard::ReadBalls(std::vector<int> balls, int most) const
{
    if (std::erase_if(balls, [&](int ball) { return ball < 1 || ball > m_Rules.numbers; }))
        QA::LogError("the server drew balls that this machine doesn't have");
    if (int(balls.size()) > most) balls.resize(std::size_t(std::max(0, most)));
    return balls;
}

CardManager* BingoBoard::Cards() const
{
    if (!m_Cards) m_Cards = object().GetBelow<CardManager>(Inactive::Include);
    return m_Cards.Get();
}

BingoBallsManager* BingoBoard::Balls() const
{
    if (!m_Balls) m_Balls = object().GetBelow<BingoBallsManager>(Inactive::Include);
    return m_Balls.Get();
}
