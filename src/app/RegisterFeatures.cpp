#include "app/RegisterFeatures.h"
#include "account/RegisterAccount.h"
#include "airplane/RegisterAirplane.h"
#include "app/Quillmar.h"
#include "bingo/engine/RegisterBingo.h"
#include "bingo/themes/RegisterThemes.h"
#include "bingo/themes/bakery/RegisterBakery.h"
#include "bingo/themes/cat/RegisterCat.h"
#include "bingo/themes/champion/RegisterChampion.h"
#include "bingo/themes/disco/RegisterDisco.h"
#include "bingo/themes/grandprix/RegisterGrandPrix.h"
#include "bingo/themes/lotto/RegisterLotto.h"
#include "bingo/themes/fruits/RegisterFruits.h"
#include "bingo/themes/goose/RegisterGoose.h"
#include "bingo/themes/loteria/RegisterLoteria.h"
#include "bingo/themes/lotto/RegisterLotto.h"
#include "bingo/themes/fruits/RegisterFruits.h"
#include "bingo/themes/pinata/RegisterPinata.h"
#include "bingo/themes/pirate/RegisterPirate.h"
#include "bingo/themes/pizza/RegisterPizza.h"
#include "bingo/themes/regatta/RegisterRegatta.h"
#include "bingo/themes/revue/RegisterRevue.h"
#include "bonuses/RegisterBonuses.h"
#include "clubs/RegisterClubs.h"
#include "core/RegisterCore.h"
#include "engine/ComponentTypes.h"
#include "gameshell/RegisterGameShell.h"
#include "lobby/RegisterLobby.h"
#include "lottery/RegisterLottery.h"
#include "models/RegisterModels.h"
#include "multibingo/RegisterMultibingo.h"
#include "multibingo/blackout/RegisterBlackout.h"
#include "multibingo/classic/RegisterBingoHall.h"
#include "multibingo/paris/RegisterParis.h"
#include "multibingo/zirevu/RegisterZirevu.h"
#include "poker/RegisterPoker.h"
#include "services/AdsManager.h"
#include "shop/RegisterShop.h"
#include "slots/RegisterSlots.h"
#include "slots/canary/RegisterCanary.h"
#include "slots/classic/RegisterClassicSlot.h"
#include "slots/football/RegisterFootball.h"
#include "slots/forest/RegisterForest.h"
#include "slots/fufufu/RegisterFuFuFu.h"
#include "slots/kingdom/RegisterKingdom.h"
#include "slots/olympus/RegisterOlympus.h"
#include "slots/penguin/RegisterPenguin.h"
#include "slots/treasure/RegisterTreasure.h"
#include "slots/underwater/RegisterUnderWater.h"
#include "social/RegisterSocial.h"
#include "ui/RegisterUI.h"

void RegisterFeatures(ComponentTypes& types)
{
    RegisterCore(types);
    types.Add<Quillmar, SocialEngine>("Quillmar");
    RegisterModels();
    RegisterUI(types);
    RegisterAccount(types);
    RegisterGameShell(types);
    RegisterShop(types);
    RegisterBonuses(types);
    RegisterSocial(types);
    RegisterServices(types);
    RegisterLobby(types);
    RegisterClubs(types);
    RegisterBingoEngine(types);
    RegisterBingoThemes(types);
    RegisterPinata(types);
    RegisterPirate(types);
    RegisterCat(types);
    RegisterChampion(types);
    RegisterBakery(types);
    RegisterFruits(types);
    RegisterGoose(types);
    RegisterDisco(types);
    RegisterGrandPrix(types);
    RegisterPizza(types);
    RegisterRegatta(types);
    RegisterLoteria(types);
    RegisterLotto(types);
    RegisterMultibingo(types);
    RegisterBingoHall(types);
    RegisterZirevu(types);
    RegisterParis(types);
    RegisterBlackout(types);
    RegisterRevue(types);
    RegisterSlots(types);
    RegisterClassicSlot(types);
    RegisterFootball(types);
    RegisterForest(types);
    RegisterFuFuFu(types);
    RegisterKingdom(types);
    RegisterCanary(types);
    RegisterOlympus(types);
    RegisterPenguin(types);
    RegisterTreasure(types);
    RegisterUnderWater(types);
    RegisterPoker(types);
    RegisterLottery(types);
    RegisterAirplane(types);
}
