#pragma once
#include "core/Storage.h"
#include "engine/Scene.h"
#include "engine/TestApp.h"
#include "gameshell/Jackpot.h"
#include "models/TutorialManager.h"
#include "practice/PracticeServer.h"
#include "ui/BalanceLabels.h"
#include <gtest/gtest.h>

template<class Label> double ShownAmount(const TestApp& app, double amount) // on the screen, where it isn't this
{
    for (auto* label : app.scene.Root().GetAllBelow<Label>())
        if (label->CurrentAmount() != amount) return label->CurrentAmount();
    return amount;
}

// Coins and chips that the client keeps and shows are soon those of the server.
inline void ExpectSameBalances(TestApp& app, PracticeServer& server)
{
    const Storage& storage = Storage::Instance();
    Value score;
    auto same = [&] {                                  // asked once: the server goes on meanwhile
        if (storage.UserID.Get().empty()) return true; // signed out
        score = server.Script(R"({"later": 0, "player": )" + storage.UserID.Get() + "}")["player"]["score"];
        return score["coins"].Number() == double(storage.Coins) && score["chips"].Number() == double(storage.Chips);
    };
    EXPECT_TRUE(app.StepUntil(same, 30)) << "the server keeps " << score["coins"].Text() << " coins and " << score["chips"].Text()
                                         << " chips, the game shows " << double(storage.Coins) << " and " << double(storage.Chips);
    if (storage.UserID.Get().empty()) return;
    if (!TutorialManager::Instance().IsFinish(TutorialManager::new_user_gift)) return; // it isn't shown before he takes it
    double coins = 0, chips = 0;                                                       // which may still change
    auto shown = [&] {
        coins = storage.Coins - UncollectedCoins();
        chips = storage.Chips;
        return ShownAmount<CoinBalanceLabel>(app, coins) == coins && ShownAmount<ChipBalanceLabel>(app, chips) == chips;
    };
    EXPECT_TRUE(app.StepUntil(shown, 10)) << "he has " << coins << " coins and " << chips << " chips, and reads "
                                          << ShownAmount<CoinBalanceLabel>(app, coins) << " and "
                                          << ShownAmount<ChipBalanceLabel>(app, chips);
}
