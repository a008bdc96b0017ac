#pragma once
#include "bingo/themes/pizza_bella/PizzaEvents.h"
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "rules/bingo/KitchenGame.h"
#include "ui/RollingAmount.h"

class BingoRuzi;

// The game in the kitchen. The player turns plates, then opens boxes from a conveyor, and what is in them goes on a pizza. KitchenGame
// has the rules; this asks the server and shows what was found.
class RuziMiniGameManager final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin(BingoRuzi& machine);
    void Retry(); // the server has refused something: the player may press again

    void SelectPlate(int plate);
    void selectKnife() { Take(bingo::KitchenGame::Tool::Knife); }
    void selectScissor() { Take(bingo::KitchenGame::Tool::Scissors); }
    void selectBox(int box);

    void Awake() override;

    Ref<Object> m_PlatesPage, m_PizzaPage, m_End;
    std::vector<Ref<Object>> plates;     // each has a Cover, and a Found with an Icon and a Value
    std::vector<Ref<Object>> m_Boxes;    // each has a Lid, and a Found with an Icon and a Value
    std::vector<Ref<Object>> m_Toppings; // each has a Count, a Reward, and a child "Full"
    std::vector<Ref<Image>> m_Layers;    // of the pizza: they fill up as toppings come
    Ref<Object> m_Row, m_Belt;           // the row of boxes; the conveyor below them
    Ref<Object> m_Knife, m_Scissors;     // each has a Count, and a child "Chosen"
    Ref<Object> m_KnifeReminder;         // shown in the last round if a knife is left
    Ref<Text> m_PlatesLeft, m_Rounds;
    Ref<RollingAmount> m_EndPrize;

private:
    using Game = bingo::KitchenGame;
    void onServerResponse(const events::RuziMiniGameOnServerResponseEvent& e);
    void ShowPlate(Game::Find plate);
    void ShowBoxes(const std::vector<Game::Find>& row);
    void Reveal(Object& box, Game::Find found, float alpha);
    void Take(Game::Tool tool);
    void ShowTools();
    void ShowToppings();
    Routine Ask(const char* action);
    Routine StartPizzaGame();
    Routine BringBoxes();
    Routine Put(int box, Game::Find found);
    Routine finishGame();

    Ref<BingoRuzi> m_Machine;
    Game m_Game;
    Game::Tool m_Tool = Game::Tool::None;
    int m_Plate = -1, m_Box = -1; // the plate or box that the server was asked for; -1: none
    bool m_Joined = false, m_Moving = false, m_Finished = false;
    std::vector<bool> m_Turned; // by plate
};
