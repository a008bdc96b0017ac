#pragma once
#include "engine/Graphic.h"
#include "models/PuzzleModel.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/PuzzlePicture.h"
#include "ui/widgets/RowList.h"

// The player's collection: albums of pictures that come together piece by piece. A whole picture pays its reward.
class PuzzlePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void ShowAlbum(int id);
    void Collect(); // the reward of the open puzzle
    void ShowVideo();

    void Start() override;

    int m_InitAlbumID = 0; // the album that opens first; without it, the one that the player works on
    Ref<RowList> m_Albums, m_Puzzles;
    Ref<Object> m_Nothing; // shows when there are no albums
    Ref<Object> m_Video;   // the button for a video that explains the collection, if the backend has one

private:
    bool m_Asking = false;
};

// An album that can be chosen.
class AlbumCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const AlbumVO& album, bool chosen);
    void Choose();

    Ref<Text> m_Name, m_Progress, m_State; // m_TimeLeft takes the place of m_State while it runs
    Ref<Object> m_Chosen;
    Ref<Countdown> m_TimeLeft;        // only runs for albums that end
    std::vector<Ref<Object>> m_Signs; // a sign for each AlbumVO::State

private:
    int m_ID = 0;
};

// A puzzle with its pieces and its reward.
class PuzzleCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const PuzzleVO& puzzle);
    void Collect();

    Ref<Text> m_Name, m_Count, m_Coins, m_Chips;
    Ref<PuzzlePicture> m_Picture;
    Ref<Object> m_Reward, m_Collect, m_Lock, m_Done;
};
