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

    int m_InitAlbumID = 0; // opened first; else the one that he works on
    Ref<RowList> m_Albums, m_Puzzles;
    Ref<Object> m_Nothing; // instead of albums
    Ref<Object> m_Video;   // explains the collection; only when the backend has one

private:
    bool m_Asking = false;
};

// An album to choose.
class AlbumCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const AlbumVO& album, bool chosen);
    void Choose();

    Ref<Text> m_Name, m_Progress, m_State; // the state gives way to the time that is left
    Ref<Object> m_Chosen;
    Ref<Countdown> m_TimeLeft;        // of those that are there for a while only
    std::vector<Ref<Object>> m_Signs; // as AlbumVO::State counts them

private:
    int m_ID = 0;
};

// A picture that comes together, and what it pays.
class PuzzleCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const PuzzleVO& puzzle);
    void Collect();

    Ref<Text> m_Name, m_Count, m_Coins, m_Chips;
    Ref<PuzzlePicture> m_Picture;
    Ref<Object> m_Reward, m_Collect, m_Lock, m_Done;
};
