#include "gameshell/BarButtons.h"

using enum eGameUIState;

namespace {

eGameUIState StateOf(const GameStatus& status, const BarWishes& wishes)
{
    bool ball = status.phase != Phase::Idle && status.ball != GameStatus::Ball::None, mega = status.ball == GameStatus::Ball::Mega;
    if (wishes.autoPlay) return AutoSpinStop;
    if (status.phase == Phase::Closing && !wishes.playsOn && !status.goesOn) return wishes.freeSpin ? FreeSpinOn : PlayOn;
    if (status.phase == Phase::Closing) return wishes.freeSpin ? FreeSpinDimmed : PlayDimmed;
    bool chooses = !status.choice.empty() && !(wishes.buyAll && status.choice == "peek"); // then all balls are uncovered for him
    if (chooses && (status.phase == Phase::Held || status.phase == Phase::Idle)) return Choice;
    if (ball && status.phase == Phase::Offered && !wishes.buyAll) return mega ? MegaBall : ExtraBall;
    if (ball) return mega ? MegaBallDimmed : ExtraBallDimmed;
    switch (status.phase) {
    case Phase::Idle: return status.freeGamesLeft > 0 ? GameFreeSpin : wishes.freeSpin ? FreeSpin : Play;
    case Phase::Playing: return wishes.hurries ? StopDimmed : Stop;
    default: return wishes.freeSpin ? FreeSpinDimmed : PlayDimmed;
    }
}

}

BarLook ButtonsFor(const GameStatus& status, const BarWishes& wishes)
{
    bool over = status.phase == Phase::Idle || status.phase == Phase::Closing;
    BarLook look{.state = StateOf(status, wishes), .sellsBalls = !over && status.ball != GameStatus::Ball::None};
    if (look.state == Choice) look.choice = status.choice;
    look.stopBuying = wishes.buyAll && look.sellsBalls && look.state != Choice;
    return look;
}
