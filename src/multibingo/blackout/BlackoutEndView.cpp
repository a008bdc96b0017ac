#include "multibingo/blackout/BlackoutEndView.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/BuyPanel.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>

namespace {
constexpr float Patience = 12, Opening = 0.35f, BetweenRows = 0.12f; // seconds
constexpr std::size_t BesideHost = 3;                                // racers that leave him room below the ranks
}

void BlackoutRankUser::Register(ComponentTypes& types)
{
    types.Add<BlackoutRankUser>("BlackoutRankUser")
        .Field("rank", &BlackoutRankUser::m_Rank)
        .Field("name", &BlackoutRankUser::m_UserName)
        .Field("score", &BlackoutRankUser::m_Score)
        .Field("reward", &BlackoutRankUser::m_Reward)
        .Field("picture", &BlackoutRankUser::m_HeadIcon)
        .Field("won", &BlackoutRankUser::m_WinMark)
        .Field("own", &BlackoutRankUser::m_Own);
}

void BlackoutRankUser::InitInfo(const multibingo::RankUser& user, int rank, const Face& face, bool isPlaying)
{
    bool won = user.Award >= 1 && !isPlaying;
    m_Rank->SetText(std::to_string(rank));
    m_UserName->SetText(face.name);
    if (face.picture) m_HeadIcon->SetSprite(face.picture);
    m_Score->SetText(user.SelfRoundOver ? Localize("score") + " " + Utils::FormatBalance(user.Points) : Localize("wait_for_result"));
    m_WinMark->SetActive(won);
    m_Reward->SetText(CurrencySign(user.CoinsType) + Utils::FormatBalance(user.Award));
    m_Own->SetActive(user.IsMe);
}

void BlackoutEndView::Register(ComponentTypes& types)
{
    types.Add<BlackoutEndView>("BlackoutEndView")
        .Field("rows", &BlackoutEndView::m_Items)
        .Field("marks", &BlackoutEndView::m_MarkNumber)
        .Field("quick", &BlackoutEndView::m_FastMarkBinus)
        .Field("bingos", &BlackoutEndView::m_Bingo)
        .Field("more", &BlackoutEndView::m_MultiBingo)
        .Field("doubled", &BlackoutEndView::m_DoubleBonus)
        .Field("penalties", &BlackoutEndView::m_Penalties)
        .Field("total", &BlackoutEndView::m_Total)
        .Field("place", &BlackoutEndView::m_Place)
        .Field("host", &BlackoutEndView::m_Host)
        .Field("reward", &BlackoutEndView::m_TextReward)
        .Field("collect", &BlackoutEndView::m_CollectBtn)
        .Field("won", &BlackoutEndView::m_Won)
        .Call("Collect", &BlackoutEndView::Collect)
        .Call("Close", &BlackoutEndView::Close);
}

void BlackoutEndView::Awake()
{
    Events::Instance().AddListener(*this, &BlackoutEndView::OnCollected);
    Events::Instance().AddListener(*this, &BlackoutEndView::OnRefused);
}

void BlackoutEndView::Init(const std::vector<multibingo::RankUser>& users,
    const std::function<BlackoutRankUser::Face(const std::string&)>& faceOf, std::function<void()> onClose, bool isPlaying)
{
    m_OnClose = std::move(onClose);
    m_Busy.reset();
    object().SetActive(true);
    object().SetScale(0.7f);
    ScaleTo(object(), 1, Opening).SetEase(Ease::OutBack);
    m_Won->SetActive(false);
    m_Place->SetText({});
    m_Host->SetActive(users.size() <= BesideHost);
    for (std::size_t i = 0; i < m_Items.size(); ++i) {
        Object& row = m_Items[i]->object();
        row.SetActive(i < users.size());
        if (i >= users.size()) continue;
        const multibingo::RankUser& user = users[i];
        m_Items[i]->InitInfo(user, int(i) + 1, faceOf(user.UserID), isPlaying);
        row.SetScale(0);
        ScaleTo(row, 1, Opening).SetEase(Ease::OutBack).SetDelay(Opening + BetweenRows * float(users.size() - i));
        if (user.IsMe) ShowOwn(user, int(i) + 1, isPlaying);
    }
}

void BlackoutEndView::ShowOwn(const multibingo::RankUser& me, int place, bool isPlaying)
{
    auto show = [](const Ref<Text>& label, int points) { label->SetText(Utils::FormatBalance(points)); };
    show(m_MarkNumber, me.MarkNum);
    show(m_FastMarkBinus, me.FastMarkBonus);
    show(m_Bingo, me.Bingo);
    show(m_MultiBingo, me.MultiBingo);
    show(m_DoubleBonus, me.DoubleBonus);
    show(m_Penalties, me.Penalties);
    show(m_Total, me.Points);
    m_Place->SetText(Localize("race_place", {Utils::FormatAddOrdinal(place)}));
    m_Won->SetActive(me.Award >= 1 && !isPlaying);
    m_TextReward->SetText(CurrencySign(me.CoinsType) + Utils::FormatBalance(me.Award));
    m_WinsChips = me.CoinsType == rooms::CardPrice::chip;
}

void BlackoutEndView::Collect()
{
    m_Busy.emplace();
    CancelInvoke("GiveUp"); // of a press that was refused
    Invoke("GiveUp", Patience, [this] { m_Busy.reset(); });
    Events::Instance().Raise(events::UICollectReward());
}

void BlackoutEndView::OnCollected(const events::ServerCollectReward& event)
{
    m_Busy.reset();
    if (!event.result || !object().ActiveSelf()) return;
    FlyRewards(m_WinsChips ? "effect_popup_chips" : "effect_coins", m_TextReward->object());
    Close();
}

void BlackoutEndView::Close()
{
    object().SetActive(false);
    if (auto call = std::exchange(m_OnClose, {})) call();
}
