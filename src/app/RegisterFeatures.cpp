#include "app/RegisterFeatures.h"
#include "account/RegisterAccount.h"
#include "airplane/RegisterAirplane.h"
#include "app/Quillmar.h"
#include "bingo/engine/RegisterBingo.h"
#include "bingo/themes/RegisterThemes.h"
#include "bingo/themes/disco_mania/RegisterDiscoMania.h"
#include "bingo/themes/flamingo_revue/RegisterFlamingoRevue.h"
#include "bingo/themes/fruit_fiesta/RegisterFruitFiesta.h"
#include "bingo/themes/golden_goose/RegisterGoldenGoose.h"
#include "bingo/themes/grand_prix/RegisterGrandPrix.h"
#include "bingo/themes/loteria/RegisterLoteria.h"
#include "bingo/themes/lotto/RegisterLotto.h"
#include "bingo/themes/lucky_cat/RegisterLuckyCat.h"
#include "bingo/themes/pinata_party/RegisterPinataParty.h"
#include "bingo/themes/pirate/RegisterPirate.h"
#include "bingo/themes/pizza_bella/RegisterPizzaBella.h"
#include "bingo/themes/regatta_bay/RegisterRegattaBay.h"
#include "bingo/themes/ring_champion/RegisterRingChampion.h"
#include "bingo/themes/sweet_bakery/RegisterSweetBakery.h"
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
#include "multibingo/classic/RegisterClassic.h"
#include "multibingo/mexico/RegisterMexico.h"
#include "multibingo/paris/RegisterParis.h"
#include "poker/RegisterPoker.h"
#include "services/AdsManager.h"
#include "shop/RegisterShop.h"
#include "slots/RegisterSlots.h"
#include "slots/canary_cage/RegisterCanaryCage.h"
#include "slots/classic_reels/RegisterClassicReels.h"
#include "slots/deep_treasure/RegisterDeepTreasure.h"
#include "slots/dragon_fortune/RegisterDragonFortune.h"
#include "slots/golden_goal/RegisterGoldenGoal.h"
#include "slots/lantern_kingdom/RegisterLanternKingdom.h"
#include "slots/little_devil/RegisterLittleDevil.h"
#include "slots/olympus/RegisterOlympus.h"
#include "slots/penguin_pop/RegisterPenguinPop.h"
#include "slots/treasure_deal/RegisterTreasureDeal.h"
#include "slots/wild_forest/RegisterWildForest.h"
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
    RegisterPinataParty(types);
    RegisterPirate(types);
    RegisterLuckyCat(types);
    RegisterRingChampion(types);
    RegisterSweetBakery(types);
    RegisterFruitFiesta(types);
    RegisterGoldenGoose(types);
    RegisterDiscoMania(types);
    RegisterGrandPrix(types);
    RegisterPizzaBella(types);
    RegisterRegattaBay(types);
    RegisterLoteria(types);
    RegisterLotto(types);
    RegisterMultibingo(types);
    RegisterClassic(types);
    RegisterMexico(types);
    RegisterParis(types);
    RegisterBlackout(types);
    RegisterFlamingoRevue(types);
    RegisterSlots(types);
    RegisterClassicReels(types);
    RegisterGoldenGoal(types);
    RegisterWildForest(types);
    RegisterDragonFortune(types);
    RegisterLanternKingdom(types);
    RegisterLittleDevil(types);
    RegisterCanaryCage(types);
    RegisterOlympus(types);
    RegisterPenguinPop(types);
    RegisterTreasureDeal(types);
    RegisterDeepTreasure(types);
    RegisterPoker(types);
    RegisterLottery(types);
    RegisterAirplane(types);
}
