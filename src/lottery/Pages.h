#pragma once
#include "lottery/JogoDoBicho.h"
#include "ui/widgets/RowList.h"
#include "ui/widgets/UIUserImage.h"

class RollingAmount;

// How many tickets there are, when the next one comes, and how many are played today.
class TicketsPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void Choose(const std::string& tickets);
    void CollectTicket() { Lottery().CollectTicket(); }
    void WatchVideo() { Lottery().WatchVideo(); }

    std::vector<Ref<Object>> m_TicketSliderValues; // one for each ticket that is there
    std::vector<Ref<Button>> m_Tickets;            // for one, two and three
    std::vector<Ref<Object>> m_RedPoints;          // on them: something is still to be done with it
    std::vector<Ref<Text>> m_Prizes;               // the most that each can win
    Ref<Object> m_Time, m_AdBtnRoot;
    Ref<Text> m_TicketsTime, m_Times; // until the next one; videos that are left today
    Ref<Button> m_GetTicketBtn;

private:
    double m_NextTicket = 0; // as last shown
};

// A turn of the wheel, and a bet: once each.
class GamesPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void OpenWheel() { Lottery().Show(LotteryView::Wheel); }
    void OpenBets() { Lottery().Show(LotteryView::Levels); }
    void Back() { Lottery().Show(LotteryView::Tickets); }

    Ref<Button> m_ClaimButton, m_BetNowButton;
};

// Three levels of animals, three of numbers.
class LevelsPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Refresh() override;
    void Animals(const std::string& level) { Lottery().ChooseLevel(lottery::BetWay::Animal, std::stoi(level)); }
    void Numbers(const std::string& level) { Lottery().ChooseLevel(lottery::BetWay::Number, std::stoi(level)); }
    void Back() { Lottery().Show(LotteryView::Games); }

    std::vector<Ref<Text>> m_Prizes;
};

// One chosen animal or digit.
class LotteryCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(lottery::BetWay way, int card);        // -1: a free place
    void SetHit(bool hit) { m_Hit->SetActive(hit); } // it was drawn
    Ref<Image> m_IconImage;
    Ref<Object> m_Hit;
    Ref<Text> m_NumberText;
    std::vector<Sprite> m_Animals; // from the first one on
};

// A bar of a bet.
class LotteryBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(lottery::BetWay way, const lottery::Bar& bar, int cards, bool chosen = false);
    void ShowHits(const std::vector<bool>& hits); // and that it has won, when that's all of them
    std::vector<Ref<LotteryCard>> m_Cards;
    Ref<Object> m_LightBg;
};

class BetPage final : public LotteryPage {
public:
    static void Register(ComponentTypes& types);
    void Open() override;
    void Refresh() override;
    void Pick(const std::string& card);
    void Select(const std::string& bar);
    void Clear(const std::string& bar);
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

// The pointer turns until the server has said how it ends; then it comes to rest inside the green arc, or outside.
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

    Ref<Image> m_WheelValue; // the arc
    Ref<Object> m_PointNode, m_ScoreRoot, m_Lights;
    std::vector<Ref<Object>> m_Tickets; // that are played for it
    Ref<Text> m_ExpectValue, m_Result;
    Ref<RollingAmount> m_ScoreValue;
    Ref<Button> m_SpinButton, m_ClaimBtn, m_CloseBtn, m_BackBtn;
    Clip m_WinClip, m_LoseClip, m_TickClip;

private:
    void Rest();
    enum class State { Ready, Turning, Stopping, Won, Over } m_State = State::Ready;
    std::int64_t m_Bonus = 0;
    float m_Angle = 0;   // of the pointer, clockwise
    double m_Turned = 0; // since it was set going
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
    void Collected(); // coins fly

    Ref<Object> m_WinResultsInfoObj, m_NotWinResultsInfoObj, m_BetRoundInfoObj, m_NotBetRoundInfoObj;
    Ref<Text> m_PrizeText, m_StateLable, m_BetTipsText;
    Ref<Image> m_StateImage;
    std::vector<Sprite> m_StatePictures; // a bet is on its way, the last one has lost, neither
    Ref<Button> m_CollectButton;
    std::vector<Ref<LotteryBar>> m_Bars; // of the player's bet
    Ref<RowList> m_RoundHistoryList;
};
