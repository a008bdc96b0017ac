#include "slots/SlotPays.h"
#include "core/Localization.h"
#include "gameshell/OpenGame.h"
#include "slots/SlotMachine.h"
#include <algorithm>
#include <set>

void SlotPays::Start()
{
    auto* machine = dynamic_cast<SlotMachine*>(OpenGame::Game());
    if (!machine) return;
    const slots::Machine& rules = machine->Rules();
    std::set<std::pair<int, std::vector<int>>> shown;              // the same symbols in another order are one row
    for (const slots::Pay& pay : rules.pays) {
        if (pay.length) continue;
        std::vector<int> icons = pay.icons;
        std::ranges::sort(icons, std::greater());
        if (shown.insert({pay.prize, icons}).second) Add(pay.icons, "x" + std::to_string(pay.prize));
    }
    for (int icon = int(rules.icons.size()) - 1; icon >= 0; --icon) {
        std::string prizes;
        for (const slots::Pay& pay : rules.pays) {
            if (!pay.length || pay.icon != icon) continue;
            std::string what = pay.prize ? "x" + std::to_string(pay.prize) : std::string(Localize("slots_opens_game"));
            prizes += (prizes.empty() ? "" : "<br>") + std::to_string(pay.length) + ":  " + what;
        }
        if (!prizes.empty()) Add({icon}, prizes);
    }
}

void SlotPays::Add(const std::vector<int>& icons, const std::string& prizes)
{
    auto* machine = dynamic_cast<SlotMachine*>(OpenGame::Game());
    Object* cell = m_Cell.Create(&object());
    Object* symbols = cell ? cell->Child("Symbols") : nullptr;
    Object* text = cell ? cell->Child("Prizes") : nullptr;
    if (!symbols || !text) return;
    for (int icon : icons) {
        if (icon == 0 && machine->Rules().blanks) continue;
        if (Object* symbol = m_Symbol.Create(symbols)) symbol->Get<Image>()->SetSprite(Sprite(machine->m_Theme + "/symbols/" + machine->Rules().icons[std::size_t(icon)]));
    }
    text->Get<Text>()->SetText(prizes);
}
