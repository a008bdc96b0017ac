#include "bingo/themes/pizza_bella/RuziMiniGameManager.h"
#include "bingo/themes/pizza_bella/BingoRuzi.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include <algorithm>
#include <array>

using Tool = bingo::KitchenGame::Tool;

namespace {

constexpr const char* Tools[] = {"knife", "scissors", "clock"};
constexpr const char* Toppings[] = {"ketchup", "cheese", "vegetables"};
constexpr float RowSeconds = 0.9f;
constexpr Vec2 RowFrom{-1100, 0};

Sprite PictureOf(const char* name) { return Sprite(std::string("bingo/themes/pizza_bella/") + name); }
}

void RuziMiniGameManager::Register(ComponentTypes& types)
{
    types.Add<RuziMiniGameManager>("RuziMiniGameManager")
        .Field("platesPage", &RuziMiniGameManager::m_PlatesPage)
        .Field("pizzaPage", &RuziMiniGameManager::m_PizzaPage)
        .Field("end", &RuziMiniGameManager::m_End)
        .Field("plates", &RuziMiniGameManager::plates)
        .Field("boxes", &RuziMiniGameManager::m_Boxes)
        .Field("toppings", &RuziMiniGameManager::m_Toppings)
        .Field("layers", &RuziMiniGameManager::m_Layers)
        .Field("row", &RuziMiniGameManager::m_Row)
        .Field("belt", &RuziMiniGameManager::m_Belt)
        .Field("knife", &RuziMiniGameManager::m_Knife)
        .Field("scissors", &RuziMiniGameManager::m_Scissors)
        .Field("reminder", &RuziMiniGameManager::m_KnifeReminder)
        .Field("platesLeft", &RuziMiniGameManager::m_PlatesLeft)
        .Field("rounds", &RuziMiniGameManager::m_Rounds)
        .Field("prize", &RuziMiniGameManager::m_EndPrize)
        .Call("Plate", &RuziMiniGameManager::SelectPlate)
        .Call("Box", &RuziMiniGameManager::selectBox)
        .Call("Knife", &RuziMiniGameManager::selectKnife)
        .Call("Scissors", &RuziMiniGameManager::selectScissor);
}

void RuziMiniGameManager::Awake() { Events::Instance().AddListener(*this, &RuziMiniGameManager::onServerResponse); }

void RuziMiniGameManager::Begin(BingoRuzi& machine)
{
    m_Machine = &machine;
    m_Turned.assign(plates.size(), false);
    m_PizzaPage->SetActive(false);
    m_End->SetActive(false);
    m_PlatesLeft->SetText("");
    StartRoutine(Ask("join"));
}

// Asks as soon as no other answer is awaited.
Routine RuziMiniGameManager::Ask(const char* action)
{
    while (!m_Machine->CallPizzaMiniGame(action)) co_await Seconds(0.2f);
}

void RuziMiniGameManager::Retry()
{
    m_Plate = m_Box = -1;
    if (!m_Joined || m_Finished) StartRoutine(Ask(m_Joined ? "over" : "join"));
}

void RuziMiniGameManager::onServerResponse(const events::RuziMiniGameOnServerResponseEvent& e)
{
    if (e.maxPlateAmount) {
        m_Joined = true;
        m_Game = Game(std::clamp(*e.maxPlateAmount, 0, int(plates.size())), e.targetValues, e.rewards);
        m_PlatesLeft->SetText(Localize("pizza_plates_left", {m_Game.PlatesLeft()}));
        if (m_Game.PlatesLeft() == 0) StartRoutine(StartPizzaGame());
    }
    if (e.toolID && m_Plate >= 0) ShowPlate(*e.toolID);
    if (m_Box >= 0 && std::size_t(m_Box) < e.boxValues.size()) ShowBoxes(e.boxValues);
}

// Plates can be turned as soon as the server has told how many. Each answer uses up one of them.

void RuziMiniGameManager::SelectPlate(int plate)
{
    if (!m_Joined || m_Plate >= 0 || m_Game.PlatesLeft() < 1 || std::size_t(plate) >= m_Turned.size() || m_Turned[std::size_t(plate)])
        return;
    if (m_Machine->CallPizzaMiniGame("select_cards")) m_Plate = plate;
}

void RuziMiniGameManager::ShowPlate(Game::Find found)
{
    auto place = std::size_t(std::exchange(m_Plate, -1));
    Object& plate = *plates[place];
    m_Turned[place] = true;
    m_Game.Turn(found);
    MachineSounds::Play("choose_plate");
    Object& cover = plate.Part("Cover");
    Sequence(*this)
        .Append(MoveTo(cover, cover.Position() + Vec2{0, 150}, 0.4f).SetEase(Ease::OutBack))
        .Join(FadeTo(cover.GetOrAdd<CanvasGroup>(), 0, 0.5f));
    Object& inside = plate.Part("Found");
    inside.SetActive(true);
    inside.Part<Image>("Icon").SetSprite(PictureOf(Tools[std::clamp(found.type, 0, 2)]));
    inside.Part<Text>("Value").SetText("x" + std::to_string(found.value));
    PunchScale(inside, {0.3f, 0.3f}, 0.6f, 4);
    m_PlatesLeft->SetText(Localize("pizza_plates_left", {m_Game.PlatesLeft()}));
    if (m_Game.PlatesLeft() == 0) StartRoutine(StartPizzaGame());
}

Routine RuziMiniGameManager::StartPizzaGame()
{
    co_await Seconds(1.6f);
    m_PlatesPage->SetActive(false);
    m_PizzaPage->SetActive(true);
    ShowToppings();
    co_await BringBoxes();
}

// Boxes

Routine RuziMiniGameManager::BringBoxes()
{
    if (m_Game.Over()) {
        m_Row->SetActive(false);
        co_return co_await finishGame();
    }
    m_Game.NextRow();
    m_Tool = Tool::None;
    m_Moving = true;
    CanvasGroup& row = m_Row->GetOrAdd<CanvasGroup>();
    co_await Finished(FadeTo(row, 0, 0.25f));
    row.SetAlpha(1);
    for (auto& box : m_Boxes) {
        box->GetOrAdd<CanvasGroup>().SetAlpha(1);
        box->Part("Lid").SetActive(true);
        box->Part("Found").SetActive(false);
    }
    Vec2 rest = m_Row->Position();
    m_Row->SetPosition(rest + RowFrom);
    m_Belt->Get<Animator>()->Play("Run");
    MachineSounds::Play("belt");
    ShowTools();
    co_await Finished(MoveTo(*m_Row, rest, RowSeconds).SetEase(Ease::OutCubic));
    m_Belt->Get<Animator>()->Play("Stand");
    m_Moving = false;
    ShowTools();
}

void RuziMiniGameManager::Take(Tool tool)
{
    if (m_Moving || m_Box >= 0 || m_Game.Cutting() || !m_Game.MayUse(tool)) return;
    m_Tool = m_Tool == tool ? Tool::None : tool;
    MachineSounds::Play("chop");
    ShowTools();
}

void RuziMiniGameManager::ShowTools()
{
    for (auto [shown, tool] : {std::pair{m_Knife.Get(), Tool::Knife}, {m_Scissors.Get(), Tool::Scissors}}) {
        shown->Part<Text>("Count").SetText(std::to_string(m_Game.Has(tool)));
        shown->Part("Chosen").SetActive(m_Tool == tool);
        shown->GetOrAdd<CanvasGroup>().SetAlpha(!m_Moving && m_Game.MayUse(tool) ? 1 : 0.5f);
    }
    for (auto& box : m_Boxes) box->Part("Glow").SetActive(m_Tool != Tool::None);
    m_Rounds->SetText(Localize("pizza_rounds", {m_Game.Rounds()}));
    m_KnifeReminder->SetActive(!m_Moving && m_Tool == Tool::None && m_Game.Rounds() <= 1 && m_Game.MayUse(Tool::Knife));
}

void RuziMiniGameManager::selectBox(int box)
{
    if (m_Moving || m_Box >= 0 || !m_Game.MayOpen(box, m_Tool)) return;
    Tool told = m_Game.Looked() ? Tool::Scissors : m_Tool; // for the server, the box that is opened after a look uses the scissors too
    if (m_Machine->CallPizzaMiniGame("open_box", int(told), box)) m_Box = box;
}

void RuziMiniGameManager::Reveal(Object& box, Game::Find found, float alpha)
{
    box.GetOrAdd<CanvasGroup>().SetAlpha(alpha);
    Object& inside = box.Part("Found");
    inside.SetActive(true);
    inside.Part<Image>("Icon").SetSprite(PictureOf(Toppings[found.type]));
    inside.Part<Text>("Value").SetText("x" + std::to_string(found.value));
}

void RuziMiniGameManager::ShowBoxes(const std::vector<Game::Find>& row)
{
    int box = std::exchange(m_Box, -1);
    Tool tool = m_Tool;
    Game::Find found = row[std::size_t(box)];
    m_Game.Open(box, tool, found);
    MachineSounds::Play("choose_box");
    if (tool == Tool::Scissors) { // only a look
        Reveal(*m_Boxes[std::size_t(box)], found, 0.6f);
        m_Tool = Tool::None;
        return ShowTools();
    }
    for (std::size_t i = 0; i < m_Boxes.size() && i < row.size(); ++i) {
        if (tool == Tool::Knife && int(i) != box) continue;
        m_Boxes[i]->Part("Lid").SetActive(false);
        Reveal(*m_Boxes[i], row[i], int(i) == box ? 1 : 0.5f);
    }
    StartRoutine(Put(box, found));
}

// The topping flies onto the pizza.
Routine RuziMiniGameManager::Put(int box, Game::Find found)
{
    m_Moving = true;
    if (!m_Game.Cutting()) m_Tool = Tool::None;
    ShowTools();
    Image& layer = *m_Layers[std::size_t(found.type)];
    Object& icon = m_Boxes[std::size_t(box)]->Part("Found").Part("Icon");
    PunchScale(icon, {0.4f, 0.4f}, 0.4f, 3);
    co_await Seconds(0.45f);
    Vec2 rest = icon.Position();
    icon.SetParent(&object(), true);
    co_await Finished(MoveWorldTo(icon, layer.object().WorldPosition(), 0.5f).SetEase(Ease::InQuad));
    icon.SetParent(&m_Boxes[std::size_t(box)]->Part("Found"));
    icon.SetPosition(rest);
    icon.MoveFirst();
    MachineSounds::Play("splat");
    PunchScale(layer.object().Parent() ? *layer.object().Parent() : layer.object(), {0.06f, 0.06f}, 0.4f, 4);
    ShowToppings();
    co_await Seconds(0.7f);
    m_Moving = false;
    if (m_Game.RowOver()) co_await BringBoxes();
    else ShowTools();
}

void RuziMiniGameManager::ShowToppings()
{
    for (int i = 0; i < Game::Toppings; ++i) {
        Object& shown = *m_Toppings[std::size_t(i)];
        shown.Part<Text>("Count").SetText(std::to_string(m_Game.On(i)) + "/" + std::to_string(m_Game.Target(i)));
        shown.Part<Text>("Reward").SetText(Utils::FormatBalance(double(m_Game.Reward(i)) * m_Machine->CurrentBet()));
        if (m_Game.IsFull(i) && !shown.Part("Full").ActiveSelf()) MachineSounds::Play("buoy");
        shown.Part("Full").SetActive(m_Game.IsFull(i));
        FillTo(*m_Layers[std::size_t(i)], float(m_Game.On(i)) / float(std::max(1, m_Game.Target(i))), 0.4f);
    }
    m_Rounds->SetText(Localize("pizza_rounds", {m_Game.Rounds()}));
}

Routine RuziMiniGameManager::finishGame()
{
    m_Finished = true;
    double won = double(m_Game.Prize()) * m_Machine->CurrentBet();
    co_await Seconds(0.6f);
    m_End->SetActive(true);
    m_EndPrize->SetAmount(0);
    MachineSounds::Play(won > 0 ? "win_big" : "no_bonus");
    m_EndPrize->Roll(won, 1.4f);
    co_await Seconds(3);
    co_await Ask("over");
}
