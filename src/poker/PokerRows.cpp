#include "poker/PokerRows.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/OpenGame.h"
#include "poker/PokerMachine.h"

void PokerRows::Register(ComponentTypes& types) { types.Add<PokerRows>("PokerRows").Field("row", &PokerRows::m_Row); }

void PokerRows::Fill(const poker::Machine& rules, int bet)
{
    if (m_PatternList.empty())
        for (const poker::Prize& prize : rules.prizes) {
            Object* row = m_Row.Create(&object(), std::string(EnumName(prize.hand)));
            if (!row) return;
            row->Part<Text>("Name").SetKey("poker_" + std::string(EnumName(prize.hand)));
            row->Part("Jackpot").SetActive(prize.jackpot);
            m_PatternList.push_back({row, prize});
        }
    for (const Row& row : m_PatternList) {
        row.object->Part<Text>("Prize").SetText(Utils::FormatBalance(double(row.prize.prize) * bet));
        row.object->Part("Won").SetActive(false);
    }
}

void PokerRows::MarkWinPattern(EHoldPokerType hand, double win)
{
    for (const Row& row : m_PatternList) {
        if (row.prize.hand != hand) continue;
        row.object->Part<Text>("Prize").SetText(Utils::FormatBalance(win));
        row.object->Part("Won").SetActive(true);
    }
}

void PokerExamples::Register(ComponentTypes& types)
{
    types.Add<PokerExamples>("PokerExamples").Field("row", &PokerExamples::m_Row).Field("card", &PokerExamples::m_Card);
}

void PokerExamples::Start()
{
    auto* machine = dynamic_cast<PokerMachine*>(OpenGame::Game());
    if (!machine) return;
    for (const poker::Prize& prize : machine->Rules().prizes) {
        Object* row = m_Row.Create(&object());
        if (!row) return;
        row->Part<Text>("Name").SetKey("poker_" + std::string(EnumName(prize.hand)));
        row->Part<Text>("Prize").SetText("x " + Utils::FormatBalance(prize.prize));
        for (const std::string& card : prize.example)
            if (Object* shown = m_Card.Create(&row->Part("Cards"))) shown->Get<Image>()->SetSprite(Sprite("cards/" + card));
    }
}
