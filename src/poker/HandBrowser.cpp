#include "poker/HandBrowser.h"
#ifndef NDEBUG
#include "core/Localization.h"
#include "core/QA.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Templates.h"
#include "gameshell/OpenGame.h"
#include "poker/PokerMachine.h"
#include "rules/DataFile.h"

namespace {

EPokerPointType PointOf(int number)
{
    if (number == 1) return EPokerPointType::Ace;
    return number == 0 || (number >= 2 && number <= 14) ? EPokerPointType(number) : EPokerPointType::None;
}

std::string NameOf(std::string_view before, EHoldPokerType hand)
{
    return hand == EHoldPokerType::None ? "" : std::string(before) + Localize("poker_" + std::string(EnumName(hand)));
}

}

const Fields<PokerTestInfo>& FieldsOf(PokerTestInfo*)
{
    static const Fields<PokerTestInfo> fields =
        Fields<PokerTestInfo>()
            .Add("Name", &PokerTestInfo::Name)
            .Add("MissOneName", &PokerTestInfo::MissOneName)
            .Add("Diamond", &PokerTestInfo::Diamond)
            .Add("Heart", &PokerTestInfo::Heart)
            .Add("Spade", &PokerTestInfo::Spade)
            .Add("Club", &PokerTestInfo::Club)
            .Add("Joker", &PokerTestInfo::Joker);
    return fields;
}

std::vector<PokerCardInfo> PokerTestInfo::Cards() const
{
    std::vector<PokerCardInfo> cards;
    auto add = [&](const std::vector<int>& numbers, EPokerSuitType suit) {
        for (int number : numbers) cards.push_back({PointOf(number), suit});
    };
    add(Diamond, EPokerSuitType::Diamond);
    add(Heart, EPokerSuitType::Heart);
    add(Spade, EPokerSuitType::Spade);
    add(Club, EPokerSuitType::Club);
    add(Joker, EPokerSuitType::Joker);
    return cards;
}

void HandBrowser::Register(ComponentTypes& types)
{
    types.Add<HandBrowser>("HandBrowser")
        .Field("name", &HandBrowser::m_Name)
        .Field("missOne", &HandBrowser::m_MissOne)
        .Field("place", &HandBrowser::m_Place)
        .Call("NextHoldPoker", &HandBrowser::NextHoldPoker)
        .Call("BeforeHoldPoker", &HandBrowser::BeforeHoldPoker)
        .Call("ResetHolePoker", &HandBrowser::ResetHolePoker)
        .Call("UpdateValue", &HandBrowser::UpdateValue)
        .Call("NextDeal", &HandBrowser::NextDeal)
        .Call("Close", &HandBrowser::Close);
}

void HandBrowser::OpenFrom(PokerMachine& machine)
{
    Object& sign = machine.object().Part("Sign");
    sign.GetOrAdd<Image>().SetTouchable(true);
    auto& button = sign.GetOrAdd<Button>();
    button.m_LongPress = 1;
    button.onLongPress.Add(machine, [&machine] {
        if (machine.BetweenRounds() && !machine.object().GetBelow<HandBrowser>())
            TemplateRef("poker/hand_browser").Create(&machine.object());
    });
}

void HandBrowser::Awake()
{
    m_Machine = dynamic_cast<PokerMachine*>(OpenGame::Game());
    constexpr const char* File = "poker/test_hands.json";
    const Value hands = ReadDataFile(app().files, File);
    if (!FieldType<std::vector<PokerTestInfo>>::Read(hands, m_HoldPokerInfos, DataFile(File)))
        QA::LogError("there are no hands to try out");
}

// The table belongs to the player again.
void HandBrowser::OnDestroy()
{
    if (m_Machine && m_Machine->BetweenRounds()) m_Machine->ClearTable();
    if (m_Machine) m_Machine->ShowPoints();
}

void HandBrowser::Update()
{
    if (!m_Machine || !m_Machine->BetweenRounds()) Close();
}

void HandBrowser::Step(int by)
{
    const int count = int(m_HoldPokerInfos.size());
    if (!m_Machine || count == 0) return;
    m_PokerHoldIndex = (m_PokerHoldIndex + by + count) % count;
    const PokerTestInfo& info = m_HoldPokerInfos[std::size_t(m_PokerHoldIndex)];
    m_Name->SetText(NameOf("", info.Name));
    m_MissOne->SetText(NameOf("+1: ", info.MissOneName));
    m_Place->SetText(std::to_string(m_PokerHoldIndex + 1) + "/" + std::to_string(count));
    StopAllRoutines();
    StartRoutine(Show(info));
}

Routine HandBrowser::Show(const PokerTestInfo& info)
{
    m_Machine->ClearTable();
    co_await m_Machine->m_PokerHoldManager->Show(info.Cards());
    if (Judge(info, m_Deal = 1) != info.Name) QA::LogError("the hand isn't found: " + m_Name->GetText());
}

// It wins what the table promises.
EHoldPokerType HandBrowser::Judge(const PokerTestInfo& info, int deal)
{
    const poker::Prize* prize = m_Machine->Rules().PrizeOf(info.Name);
    return m_Machine->Judge(info.Cards(), deal, prize ? double(prize->prize) * m_Machine->CurrentBet() : 0).m_WinPattern;
}

void HandBrowser::NextDeal()
{
    if (!m_Machine || m_HoldPokerInfos.empty()) return;
    m_Deal = m_Machine->Rules().HoldsAfter(m_Deal) == poker::Machine::Holds::Over ? 1 : m_Deal + 1;
    Judge(m_HoldPokerInfos[std::size_t(m_PokerHoldIndex)], m_Deal);
}

void HandBrowser::UpdateValue()
{
    auto& meter = *m_Machine->m_BonusSlider;
    m_TestValue = (m_TestValue + 1) % int(meter.m_PointList.size() + 1);
    meter.SetValue(m_TestValue);
}
#endif
