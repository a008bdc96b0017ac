#pragma once
#include "core/Busy.h"
#include "engine/Graphic.h"
#include "multibingo/blackout/BlackoutEvents.h"
#include <functional>
#include <optional>

// Somebody's rank.
class BlackoutRankUser final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Face {
        std::string name;
        Sprite picture;
    }; // as the race has shown him
    void InitInfo(const multibingo::RankUser& user, int rank, const Face& face, bool isPlaying);

    Ref<Text> m_Rank, m_UserName, m_Score, m_Reward;
    Ref<Image> m_HeadIcon;
    Ref<Object> m_WinMark, m_Own;
};

// The race is over: who came in where, how one's own points came about, and the award.
class BlackoutEndView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<multibingo::RankUser>& users, const std::function<BlackoutRankUser::Face(const std::string&)>& faceOf,
        std::function<void()> onClose, bool isPlaying);
    void Collect();
    void Close(); // the award waits in the list
    void Awake() override;

    std::vector<Ref<BlackoutRankUser>> m_Items;
    Ref<Text> m_MarkNumber, m_FastMarkBinus, m_Bingo, m_MultiBingo, m_DoubleBonus, m_Penalties, m_Total, m_Place, m_TextReward;
    Ref<Object> m_CollectBtn, m_Won; // won: all that is there with an award

private:
    void OnCollected(const events::ServerCollectReward& event);
    std::function<void()> m_OnClose;
    std::optional<Busy> m_Busy;
};
