#include "ChangedData.h"
#include "SignedIn.h"
#include "core/CurrencySigns.h"
#include "core/Utils.h"
#include "multibingo/paris/Paris.h"
#include "ui/PopupManager.h"
#include <sstream>

// Paris Live as it is played: what is bought in mid-round, before and after the player has left.
namespace {

using Type = rooms::ParisPowerupType;
using GameState = BingoRoom::GameState;

// All that the market sells, in this order; croissants last, as they wait for a tap.
std::vector<Type> Wares()
{
    std::vector<Type> all;
    for (int i = 0; i < int(Type::None); ++i)
        if (Type(i) != Type::croissant) all.push_back(Type(i));
    all.push_back(Type::croissant);
    return all;
}

struct ParisLive : SignedIn {
    ParisLive() : ParisLive({.strict = true}, TestApp::Headless()) {}
    ParisLive(const PracticeServer::Settings& server, const App::Settings& game) : SignedIn(server, game) { Enter(); }
    bool Await(std::function<bool()> condition, float seconds = 1000)
    {
        return SignedIn::Await([&] {
            practice.LetPass(app.clock.Delta()); // the room's clock keeps step with the game's
            return condition();
        }, seconds);
    }
    void Enter()
    {
        SocialEngine::Instance().loadView("PAS");
        ASSERT_TRUE(Await([&] { return Room() && !Room()->GamePatterns().empty(); }));
        Room()->Balls().m_Patience = 0; // the test makes the room wait
    }
    void Leave()
    {
        SocialEngine::Instance().loadView("Lobby");
        ASSERT_TRUE(Await([&] { return !Room(); }));
    }
    Paris* Room() const { return dynamic_cast<Paris*>(BingoRoom::Open()); }
    const std::vector<Ref<RoomCard>>& Cards() const { return Room()->Cards().Cards(); }
    void Speed(double factor) { practice.Script(R"({"room": {"speed": )" + std::to_string(factor) + "}}"); }

    void BuyCards(int amount) // the panel's buttons rest while a purchase is on its way
    {
        if (Room()->State() == GameState::Ready && Room()->Till().m_Panel->Amount() == 0)
            Events::Instance().Raise(events::UIClickBuyCard(amount));
    }
    // Into a round, until the given number of balls is out. Then the room stands still.
    void Play(int balls)
    {
        practice.Script(R"({"room": {"speed": 1, "start": true, "bingos": 90}})");
        ASSERT_TRUE(Await([&] {
            BuyCards(3);
            return Room()->State() == GameState::Playing;
        }));
        GoOn(balls);
    }
    void GoOn(int balls)
    {
        Speed(1);
        ASSERT_TRUE(Await([&] {
            TapAll();
            return int(Room()->Balls().Drawn().size()) >= balls;
        }));
        Speed(0);
        Settle();
    }
    void TapAll()
    {
        for (const auto& card : Cards())
            for (const auto& tile : card->Tiles())
                if (tile->Spined() && !tile->Selected()) tile->OnClick();
    }
    void Buy(Type type)
    {
        Room()->Basket().m_PowerUpView->ShowInfo(type);
        Room()->Basket().m_PowerUpView->OnBuy();
        if (rooms::NeedsCard(type)) Cards().back()->object().Get<ParisCard>()->OnChoose();
    }
    void BuyAll(const std::vector<Type>& types)
    {
        for (Type type : types) {
            Buy(type);
            ASSERT_TRUE(Await([&] { return Room()->Basket().m_PowerUpView->HasBought(type); }, 60)) << EnumName(type);
        }
        Settle();
    }
    // What the player sees of his cards, once nothing changes any more.
    std::string Seen() const
    {
        std::ostringstream seen;
        for (const auto& card : Cards()) {
            const auto& more = *card->object().Get<ParisCard>();
            seen << '\n' << card->Card().uuid << " x" << more.Multiple() << " marked";
            for (const auto& tile : card->Tiles())
                if (tile->Selected()) seen << ' ' << tile->Index();
            for (Type type : Wares())
                if (auto cells = rooms::Pattern::CellsOf(more.treats.Lying(type)); !cells.empty()) {
                    seen << ' ' << EnumName(type);
                    for (int cell : cells) seen << ' ' << cell;
                }
            for (int number : card->Card().numbers) seen << ' ' << number;
        }
        return seen.str();
    }
    void Settle()
    {
        std::string last;
        double since = 0;
        ASSERT_TRUE(Await([&] {
            TapAll();
            if (std::string now = Seen(); now != last) {
                last = now;
                since = app.clock.Game();
            }
            return app.clock.Game() > since + 4;
        }));
    }
    void ComeBack()
    {
        std::string before = Seen();
        Leave();
        Enter();
        ASSERT_TRUE(Await([&] { return Room()->State() == GameState::Playing; }));
        Settle();
        EXPECT_EQ(Seen(), before);
    }
};

// Price levels that aren't twice, three and four times the first one.
struct OtherLevels : ChangedData {
    OtherLevels()
    {
        const std::string file = "rooms/paris.json";
        data.Write(file, WriteJson(ReadJson(*data.Read(file))->AsTable()->With({{"multiples", List{1, 2, 5, 10}}})));
    }
};
struct ParisPrices : OtherLevels, ParisLive {
    ParisPrices() : ParisLive({.data = folder, .strict = true}, Headless()) {}
};

}

TEST_F(ParisLive, IsAsItWasForAPlayerWhoComesBack)
{
    std::vector<Type> together = Wares(); // wine and baguette exclude each other, paintings and sandwiches are bought alone
    std::erase_if(together, [](Type type) { return type == Type::wine || type == Type::painting || type == Type::sandwich; });
    std::erase(together, Type::baguette);
    together.insert(together.begin() + 1, Type::baguette); // other macarons come while it deals the numbers anew
    const std::vector<std::vector<Type>> rounds{together, {Type::wine, Type::cheese, Type::perfume}, {Type::painting}, {Type::sandwich}};
    for (const auto& buys : rounds) {
        Play(15);
        BuyAll(buys);
        ComeBack();
        if (std::ranges::count(buys, Type::croissant)) { // bought, and not yet eaten
            CardTile* open = nullptr;
            for (const auto& tile : Cards().front()->Tiles())
                if (!tile->Spined()) open = tile.Get();
            ASSERT_TRUE(open);
            open->OnClick();
            EXPECT_TRUE(Await([&] { return open->Selected(); }, 60));
        }
        GoOn(40);
        ComeBack();
        EXPECT_TRUE(Agree());
        Speed(20);
        ASSERT_TRUE(Await([&] { return Room()->State() == GameState::Ready; }));
    }
}

TEST_F(ParisLive, ShowsTheFirstBingosToWhoeverComesBack)
{
    practice.Script(
        R"({"room": {"start": true, "bingos": 90, "cards": [[1,16,31,46,61, 2,17,32,47,62, 3,18,0,48,63, 4,19,33,49,64, 5,20,34,50,65]],
        "balls": [3,18,48,63]}})");
    auto isFirst = [&] { return !Room()->m_BingoUsersView->m_Empty.front()->ActiveSelf(); };
    ASSERT_TRUE(Await([&] {
        BuyCards(1);
        TapAll();
        if (app.Shows("Card/Bingo")) Cards().front()->Claim();
        return isFirst();
    }));
    Speed(0);
    Leave();
    Enter();
    EXPECT_TRUE(Await(isFirst, 10));
}

TEST_F(ParisLive, AsksForNothingMoreWhenTheRoundIsOver)
{
    Play(1);
    BuyAll({Type::croissant});
    Room()->Basket().m_PowerUpView->ShowInfo(Type::wine);
    Room()->Basket().m_PowerUpView->OnBuy();
    ASSERT_TRUE(app.Shows("Card/Choose"));
    Events::Instance().Raise(events::MultiplayerRoundOver());
    EXPECT_FALSE(app.Shows("Card/Choose"));
    EXPECT_FALSE(ParisCard::Of(*Cards().front()).m_Picking->ActiveSelf());
}

TEST_F(ParisLive, TellsWhyACardWithAnOverlookedBingoCantBeChosen)
{
    practice.Script(
        R"({"room": {"start": true, "bingos": 90, "shoppers": 0, "cards": [[1,16,31,46,61, 2,17,32,47,62, 3,18,0,48,63, 4,19,33,49,64,
        5,20,34,50,65]], "balls": [1,16,31,46,61,2,3,4,5,65]}})");
    ASSERT_TRUE(Await([&] {
        BuyCards(1);
        return Room()->Balls().Drawn().size() == 10;
    }));
    const auto& shop = *Room()->Basket().m_PowerUpView;
    Buy(Type::sandwich);
    EXPECT_EQ(shop.m_Info->Key(), "paris_has_line");
    EXPECT_FALSE(app.Shows("Card/Choose")); // it would cover the numbers
    TapAll();
    EXPECT_TRUE(Await([&] { return Cards().front()->Card().IsBingo; }, 10));
    EXPECT_FALSE(shop.HasBought(Type::sandwich));
}

// He has chosen his lucky number before he sees its ball, which the server has drawn already.
TEST_F(ParisLive, TakesAGuessThatItsBallHasCrossed)
{
    constexpr int Lucky = 71, Before = 45;
    List balls;
    for (int i = 0; int(balls.size()) < Before; ++i)
        if (int number = i * 31 % 75 + 1; number < 70 || number > 72) balls.push_back(number);
    balls.push_back(Lucky);
    practice.Script(WriteJson(Table{{"room", Table{{"bingos", 1}, {"lucky", List{70, Lucky, 72}}, {"balls", balls}}}}));
    ASSERT_TRUE(Await([&] {
        BuyCards(1);
        return Room()->Balls().Drawn().size() > Before;
    }));
    ASSERT_TRUE(app.Shows("Lucky Numbers"));
    const double before = ServersCoins();
    Room()->Server().UsePowerup("guessNum", {{"guess_num", Lucky}});
    Room()->Server().TriggerPowerUp({{"type", "guessNum"}, {"guess_num", Lucky}, {"uuid", ""}, {"index", 0}});
    EXPECT_TRUE(Await([&] { return ServersCoins() > before; }, 2));

    Speed(0);
    Leave();
    Enter();
    EXPECT_TRUE(Await([&] { return Room()->Finale().m_MiniGameController->m_ResultText->Key() == "paris_lucky_won"; }, 10));
}

TEST_F(ParisPrices, AreWhatTheServerTakes)
{
    constexpr int Level = 4;
    Room()->Till().m_Panel->SetLevel(Level);
    double before = ServersCoins();
    Play(1);
    EXPECT_EQ(before - ServersCoins(), 3 * Room()->Till().Price(Level)->Price);
    before = ServersCoins();
    BuyAll({Type::lemon});
    EXPECT_EQ(CoinSign + Utils::FormatBalance(before - ServersCoins()), Room()->Basket().m_PowerUpView->m_BuyPrice->GetText());
}
