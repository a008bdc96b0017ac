#pragma once
#include "engine/App.h"
#include "engine/Files.h"
#include "practice/TestSeat.h"
#include "rules/bingo/Machine.h"
#include <gtest/gtest.h>
#include <memory>

namespace practice {

// Sends commands to the table of one machine, as the game does.
template<class T, int Game, int Seed = 7> struct TableTest : testing::Test {
    const bingo::Machine machine = bingo::ReadMachines(Files(ProjectData, "")).at(Game);
    TestSeat player;
    std::unique_ptr<T> table = std::make_unique<T>(machine, player, Seed);

    Value Say(std::string_view command, const Value& keys = Table()) { return table->Answer(command, keys).back().keys; }
};

}
