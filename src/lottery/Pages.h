#pragma once
#include "lottery/JogoDoBicho.h"
#include "ui/widgets/RowList.h"
#include "ui/widgets/UIUserImage.h"

class RollingAmount;

// Shows how many tickets the player has and when the next one comes. Here he chooses how many he plays today.
class TicketsPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void Choose(int tickets) { Lottery().ChooseStake(tickets); }
    void CollectTicket() { Lottery().CollectTicket(); }
    void WatchVideo() { Lottery().WatchVideo(); }

    std::vector<Ref<Object>> m_TicketSliderValues; // one for each ticket that the player has
    std::vector<Ref<Button>> m_Tickets;            // to play one, two or three tickets
    std::vector<Ref<Object>> m_RedPoints;          // on these buttons, while something can still be done with the tickets
    std::vector<Ref<Text>> m_Prizes;               // the most that each button's tickets can win
    Ref<Object> m_Time, m_AdBtnRoot;
    Ref<Text> m_TicketsTime, m_Times; // time until the next ticket; how many videos are left today
    Ref<Button> m_GetTicketBtn;

private:
    double m_NextTicket = 0; // the time that was shown last
};

// Leads to the turn of the wheel and to the bet. Each can be done once a day.
class GamesPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void OpenWheel() { Lottery().Show(LotteryView::Wheel); }
    void OpenBets() { Lottery().Show(LotteryView::Levels); }
    void Back() { Lottery().Show(LotteryView::Tickets); }

    Ref<Button> m_ClaimButton, m_BetNowButton;
};

// The player chooses what he bets on: animals or numbers, each with three levels.
class LevelsPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void Animals(int level) { Lottery().ChooseLevel(lottery::BetWay::Animal, level); }
    void Numbers(int level) { Lottery().ChooseLevel(lottery::BetWay::Number, level); }
    void Back() { Lottery().Show(LotteryView::Games); }

    std::vector<Ref<Text>> m_Prizes;
};

// An animal or a digit of a bet.
class LotteryCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(lottery::BetWay way, int card);        // card: -1 for a free place
    void SetHit(bool hit) { m_Hit->SetActive(hit); } // marks that it was drawn
    Ref<Image> m_IconImage;
    Ref<Object> m_Hit;
    Ref<Text> m_NumberText;
    std::vector<Sprite> m_Animals; // in the order of their ids
};

// One bar of a bet, with its cards.
class LotteryBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(lottery::BetWay way, const lottery::Bar& bar, int cards, bool chosen = false);
    void ShowHits(const std::vector<bool>& hits); // the bar has won when all of its cards are hits
    void ShowTickets(int tickets);
    std::vector<Ref<LotteryCard>> m_Cards;
    std::vector<Ref<Object>> m_TicketsList;
    Ref<Object> m_LightBg;
};

class BetPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Open() override;
    void Refresh() override;
    void Pick(int card);
    void Select(int bar);
    void Clear(int bar);
    void DeleteLast();
    void Random();
    void Bet() { Lottery().CallBet(m_Sheet); }
    void Back() { Lottery().Show(LotteryView::Levels); }

    Ref<Object> m_AnimalCardGroup, m_NumberCardGroup;
    std::vector<Ref<LotteryBar>> m_BetItemList;
    Ref<Text> m_PrizeNumberText;
    Ref<Button> m_BetBtn;

private:
    lottery::BetSheet m_Sheet;
    ::Random m_Random;
};

// The wheel. Its pointer turns until the server has told the result, and then stops inside the green arc or outside it.
class WheelPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Open() override;
    void Refresh() override;
    void Update() override;
    bool Busy() const override { return m_State != State::Ready && m_State != State::Over; }
    void Spin();
    void Stop(std::int64_t bonus);
    void Claim();
    void Close() { Lottery().Finish(); }
    void Back() { Lottery().Show(LotteryView::Games); }

    Ref<Image> m_WheelValue; // the green arc
    Ref<Object> m_PointNode, m_ScoreRoot, m_Lights;
    std::vector<Ref<Object>> m_Tickets; // the tickets that the player has used
    Ref<Text> m_ExpectValue, m_Result;
    Ref<RollingAmount> m_ScoreValue;
    Ref<Button> m_SpinButton, m_ClaimBtn, m_CloseBtn, m_BackBtn;
    Clip m_WinClip, m_LoseClip, m_TickClip;

private:
    void Rest();
    enum class State { Ready, Turning, Stopping, Won, Over } m_State = State::Ready;
    std::int64_t m_Bonus = 0;
    float m_Angle = 0;   // of the pointer, clockwise, in degrees
    double m_Turned = 0; // since it has started
};

// A past draw.
class DrawRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const LotteryDay::PastDraw& draw);
    std::vector<Ref<Text>> m_NumberTextList;
    std::vector<Ref<UIUserImage>> m_UserAvatarList;
    Ref<Text> m_DateText;
};

class ResultsPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Open() override;
    void Refresh() override;
    void Collect() { Lottery().CollectBonus(); }
    void Collected(); // lets the coins fly

    Ref<Object> m_WinResultsInfoObj, m_NotWinResultsInfoObj, m_BetRoundInfoObj, m_NotBetRoundInfoObj;
    Ref<Text> m_PrizeText, m_StateLable, m_BetTipsText;
    Ref<Image> m_StateImage;
    std::vector<Sprite> m_StatePictures; // for a bet that waits for its draw, a lost one, and none
    Ref<Button> m_CollectButton;
    std::vector<Ref<LotteryBar>> m_Bars; // show the player's bet
    Ref<RowList> m_RoundHistoryList;
};
