#pragma once
#include "core/Busy.h"
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "multibingo/blackout/BlackoutEvents.h"
#include <functional>
#include <optional>

// One racer in the list of results.
class BlackoutRankUser final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Face {
        std::string name;
        Sprite picture;
    };
    void InitInfo(const multibingo::RankUser& user, int rank, const Face& face, bool isPlaying);

    Ref<Text> m_Rank, m_UserName, m_Score, m_Reward;
    Ref<Image> m_HeadIcon;
    Ref<Object> m_WinMark, m_Own;
};

// The results of a race: the ranks of all, what the player got his points for, and his award.
class BlackoutEndView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::vector<multibingo::RankUser>& users, const std::function<BlackoutRankUser::Face(const std::string&)>& faceOf,
        std::function<void()> onClose, bool isPlaying);
    void Collect();
    void Close(); // an award that was not collected waits in the list of rounds
    void Awake() override;

    std::vector<Ref<BlackoutRankUser>> m_Items;
    Ref<Text> m_MarkNumber, m_FastMarkBinus, m_Bingo, m_MultiBingo, m_DoubleBonus, m_Penalties, m_Total, m_Place, m_TextReward;
    Ref<Object> m_CollectBtn, m_Won; // m_Won: shown when there is an award
    Ref<Object> m_Host;              // stands where the ranks of a small race leave room

private:
    void ShowOwn(const multibingo::RankUser& me, int place, bool isPlaying);
    void OnCollected(const events::ServerCollectReward& event);
    void OnRefused(const events::MultiplayerRefused&) { m_Busy.reset(); }
    std::function<void()> m_OnClose;
    std::optional<Busy> m_Busy;
    bool m_WinsChips = false;
};
