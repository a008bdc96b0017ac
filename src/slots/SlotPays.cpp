#include "slots/SlotPays.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Layout.h"
#include "gameshell/OpenGame.h"
#include "slots/SlotMachine.h"
#include <algorithm>
#include <cmath>
#include <set>

namespace {

const SlotMachine* OpenSlot() { return dynamic_cast<SlotMachine*>(OpenGame::Game()); }
Sprite SymbolOf(const SlotMachine& machine, int icon)
{
    return Sprite(machine.m_Theme + "/symbols/" + machine.Rules().icons[std::size_t(icon)]);
}

// Prizes are told in coins, at the bet that is played.
std::string Coins(const SlotMachine& machine, double lineBets)
{
    return Utils::FormatLongNumber(std::floor(lineBets * machine.CurrentBet()));
}

// Some servers tell a run anew for each place where it may begin.
struct Run {
    int icon = 0, length = 0;
};
Run RunOf(const slots::Pay& pay, const slots::Machine& rules)
{
    Run run{pay.icon, pay.length};
    for (std::size_t i = 0; i < pay.icons.size() && !rules.WinsWithBlanks(); ++i) {
        if (pay.icons[i] == 0) continue;
        if (run.length && run.icon != pay.icons[i]) return {};
        run = {pay.icons[i], run.length + 1};
    }
    return run;
}

void Write(Object& cell, const char* name, const std::string& text)
{
    Object* label = cell.Child(name);
    if (auto* shown = label ? label->Get<Text>() : nullptr) shown->SetText(text);
}

}

// Pays

void SlotPays::Register(ComponentTypes& types)
{
    types.Add<SlotPays>("SlotPays")
        .Field("cell", &SlotPays::m_Cell)
        .Field("symbol", &SlotPays::m_Symbol)
        .Field("words", &SlotPays::m_Words);
}

void SlotPays::Awake()
{
    if (const auto* machine = OpenSlot(); machine && !machine->Rules().knowsPays) object().Parent()->Destroy();
}

void SlotPays::Start()
{
    const auto* machine = OpenSlot();
    if (!machine) return;
    const slots::Machine& rules = machine->Rules();
    if (m_Words && rules.leftToRight) m_Words->SetKey("slots_help_left");
    auto coins = [&](int prize) { return Coins(*machine, double(prize) / rules.betRate); };
    std::set<std::pair<int, std::vector<int>>> shown; // the same symbols in another order are one row
    for (const slots::Pay& pay : rules.pays) {
        if (RunOf(pay, rules).length || !rules.HasIcons(pay.icons)) continue;
        std::vector<int> icons = pay.icons;
        std::ranges::sort(icons, std::greater());
        if (shown.insert({pay.prize, icons}).second) Add(pay.icons, coins(pay.prize));
    }
    for (int icon = int(rules.icons.size()) - 1; icon >= 0; --icon) {
        std::string prizes;
        for (const slots::Pay& pay : rules.pays) {
            Run run = RunOf(pay, rules);
            if (!run.length || run.icon != icon || !shown.insert({pay.prize, {icon, run.length}}).second) continue;
            std::string what = pay.prize ? coins(pay.prize) : std::string(Localize("slots_opens_game"));
            prizes += (prizes.empty() ? "" : "<br>") + std::to_string(run.length) + ":  " + what;
        }
        if (!prizes.empty()) Add({icon}, prizes);
    }
    constexpr std::size_t roomy = 12; // on a page; more of them are lower
    if (auto* grid = object().Get<GridLayout>(); grid && object().Children().size() > roomy) grid->m_Cell.y = 146;
}

void SlotPays::Add(const std::vector<int>& icons, const std::string& prizes)
{
    const auto* machine = OpenSlot();
    Object* cell = m_Cell.Create(&object());
    Object* symbols = cell ? cell->Child("Symbols") : nullptr;
    if (!symbols) return;
    for (int icon : icons) {
        if (icon == 0 && machine->Rules().blanks) continue;
        Object* symbol = m_Symbol.Create(symbols);
        if (!symbol) return;
        symbol->Get<Image>()->SetSprite(SymbolOf(*machine, icon));
        if (icons.size() == 1) symbol->SetSize({164, 164}); // alone it has more room
    }
    if (auto count = float(symbols->Children().size()); count > 1) {
        auto* row = symbols->Get<RowLayout>();
        float apart = row ? row->m_Spacing : 0, size = std::min(80.0f, (symbols->Size().x - apart * (count - 1)) / count);
        for (Object* symbol : symbols->Children()) symbol->SetSize({size, size});
    }
    Write(*cell, "Prizes", prizes);
}

// Lines

void SlotLines::Register(ComponentTypes& types)
{
    types.Add<SlotLines>("SlotLines").Field("cell", &SlotLines::m_Cell).Field("square", &SlotLines::m_Square);
}

void SlotLines::Awake()
{
    const auto* machine = OpenSlot();
    const std::vector<int> lines = machine ? machine->Rules().AllLines() : std::vector<int>();
    if (lines.size() < 2) return object().Destroy();
    const slots::Machine& rules = machine->Rules();
    bool many = lines.size() > 25;
    if (auto* grid = object().Get<GridLayout>(); grid && many) {
        grid->m_Columns = 8;
        grid->m_Cell = {184, 92};
        grid->m_Spacing = {10, 10};
    }
    for (std::size_t line = 0; line < lines.size(); ++line) {
        Object* shown = m_Cell.Create(&object());
        Object* field = shown ? shown->Child("Field") : nullptr;
        if (!field) return;
        if (many) field->SetSize({92, 66});
        Write(*shown, "Number", std::to_string(line + 1));
        Vec2 step{field->Size().x / float(rules.Reels()), field->Size().y / float(rules.rows)};
        for (int cell = 0; cell < rules.CellCount(); ++cell) {
            Object* square = m_Square.Create(field);
            if (!square) return;
            square->SetSize(step * 0.86f);
            square->SetPosition({(float(cell % rules.Reels()) - float(rules.Reels() - 1) / 2) * step.x,
                (float(rules.rows - 1) / 2 - float(cell / rules.Reels())) * step.y});
            if (!std::ranges::count(rules.lines[std::size_t(lines[line] - 1)], cell)) square->Get<Image>()->SetAlpha(0.16f);
        }
    }
}

// Games

namespace {

std::string Brings(const SlotMachine& machine, const slots::BonusGame& bonus)
{
    if (!machine.Rules().knowsGames) return {};
    if (bonus.spins) {
        auto [least, most] = std::ranges::minmax(bonus.stages[0], {}, &slots::BonusGame::Choice::value);
        return most.value > 1 ? Localize("slots_spins_between", {std::to_string(least.value), std::to_string(most.value)}) : std::string();
    }
    auto [least, most] = bonus.Points();
    return Localize("slots_pays_between", {Coins(machine, double(least) * bonus.factor), Coins(machine, double(most) * bonus.factor)});
}

}

void SlotGames::Register(ComponentTypes& types) { types.Add<SlotGames>("SlotGames").Field("cell", &SlotGames::m_Cell); }

void SlotGames::Awake()
{
    const auto* machine = OpenSlot();
    if (!machine) return;
    const slots::Machine& rules = machine->Rules();
    for (const slots::BonusGame& bonus : rules.bonuses) {
        auto opens = std::ranges::find(rules.pays, bonus.name, &slots::Pay::bonus);
        int icon = opens != rules.pays.end() ? opens->icon : bonus.icon;
        for (const auto& part : rules.parts)
            if (!icon) icon = part->Opener();
        if (!icon && rules.freeSpins) icon = rules.freeSpins->icon;
        Add(bonus.name, SymbolOf(*machine, icon), Brings(*machine, bonus));
    }
    if (rules.freeSpins) {
        std::string spins;
        for (std::size_t i = 0; rules.knowsGames && i < rules.freeSpins->spins.size(); ++i)
            spins += (i ? ",   " : "") + std::to_string(rules.freeSpins->from + int(i)) + ":  " + std::to_string(rules.freeSpins->spins[i]);
        Add("free_spins", SymbolOf(*machine, rules.freeSpins->icon), spins);
    }
    for (const std::string& name : machine->m_About) Add(name, Sprite(machine->m_Theme + "/" + name), "");
    if (object().Children().empty()) object().Destroy();
}

void SlotGames::Add(const std::string& name, const Sprite& picture, const std::string& prize)
{
    Object* cell = m_Cell.Create(&object());
    if (!cell) return;
    cell->Part("Picture").Get<Image>()->SetSprite(picture);
    Write(*cell, "Title", Localize("slots_" + name + "_title"));
    Write(*cell, "Words", Localize("slots_" + name + "_text"));
    Write(*cell, "Prize", prize);
}
