/*
 * Shows the albums as cards next to the puzzles of the chosen album. Start picks the album, and
 * ShowAlbum fills both lists from the model, at the start as well as after a choice or a collected
 * reward. The cards keep no link to the popup: they look for it above themselves and pass their
 * clicks on. m_InitAlbumID is first the wanted album and afterwards the one on show.
 */
#include "social/PuzzlePopup.h"
#include "backend/Reply.h"
#include "backend/SocialImpl.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Links.h"
#include <algorithm>
#include <cmath>

namespace {
// AlbumCard::Show indexes this with the album's CurrentState, so the order must follow the values
// of AlbumVO::State.
constexpr const char* AlbumStates[]{"album_locked", "album_open", "puzzle_done"};
}

void PuzzlePopup::Register(ComponentTypes& types)
{
    types.Add<PuzzlePopup, BasicPopup>("PuzzlePopup")
        .Field("album", &PuzzlePopup::m_InitAlbumID)
        .Field("albums", &PuzzlePopup::m_Albums)
        .Field("puzzles", &PuzzlePopup::m_Puzzles)
        .Field("nothing", &PuzzlePopup::m_Nothing)
        .Field("video", &PuzzlePopup::m_Video)
        .Call("ShowVideo", &PuzzlePopup::ShowVideo);
}

void PuzzlePopup::Start()
{
    // Stands before the early return, so that the button is also right when there are no albums.
    m_Video->SetActive(!SocialImpl::Instance().getSettingsVO().PuzzleInfoVideoURL.Get().empty());
    const auto* model = SocialImpl::Instance().Get<PuzzleModel>();
    bool any = model && !model->Albums.empty();
    m_Nothing->SetActive(!any);
    if (!any) return;
    // Tries the wanted album, then the first one in Process, then the first of all. With 0 wanted
    // and album 1 finished while album 2 is in Process, album 2 opens. front() relies on the
    // return above for a list that isn't empty.
    auto open = std::ranges::find(model->Albums, m_InitAlbumID, &AlbumVO::ID);
    if (open == model->Albums.end()) open = std::ranges::find(model->Albums, AlbumVO::Process, &AlbumVO::CurrentState);
    ShowAlbum(open == model->Albums.end() ? model->Albums.front().ID : open->ID);
}

void PuzzlePopup::ShowAlbum(int id)
{
    const auto& albums = SocialImpl::Instance().Get<PuzzleModel>()->Albums;
    auto chosen = std::ranges::find(albums, id, &AlbumVO::ID);
    // An unknown ID leaves the lists and the remembered album as they were.
    if (chosen == albums.end()) return;
    m_InitAlbumID = id;
    m_Albums->Fill<AlbumCard>(albums, [id](AlbumCard& card, const AlbumVO& album) { card.Show(album, album.ID == id); });
    m_Puzzles->Fill<PuzzleCard>(chosen->Puzzles, [](PuzzleCard& card, const PuzzleVO& puzzle) { card.Show(puzzle); });
}

void PuzzlePopup::ShowVideo() { OpenLink(SocialImpl::Instance().getSettingsVO().PuzzleInfoVideoURL.Get()); }

void PuzzlePopup::Collect()
{
    // exchange sets the flag and returns its old value, so a second click during a running request
    // ends here. The flag is cleared whatever the result, so the player can try again after a
    // failure.
    if (std::exchange(m_Asking, true)) return;
    CallCollectPuzzle().ShowBusy().OnEnd(*this, [this](Request::Result) {
        m_Asking = false;
        ShowAlbum(m_InitAlbumID);
    });
}

void AlbumCard::Register(ComponentTypes& types)
{
    types.Add<AlbumCard>("AlbumCard")
        .Field("name", &AlbumCard::m_Name)
        .Field("progress", &AlbumCard::m_Progress)
        .Field("chosen", &AlbumCard::m_Chosen)
        .Field("timeLeft", &AlbumCard::m_TimeLeft)
        .Field("state", &AlbumCard::m_State)
        .Field("signs", &AlbumCard::m_Signs)
        .Call("Choose", &AlbumCard::Choose);
}

void AlbumCard::Show(const AlbumVO& album, bool chosen)
{
    m_ID = album.ID;
    std::string number = std::to_string(album.ID), name = "album_name_" + number;
    object().SetName("Album " + number);
    // Album 3 looks for the key "album_name_3"; without such a text it gets the general one with
    // its number filled in.
    m_Name->SetText(Localization::Instance().Has(name) ? Localize(name) : Localize("album_number", {album.ID}));
    auto done = std::ranges::count(album.Puzzles, PuzzleVO::State::completed, &PuzzleVO::Status);
    m_Progress->SetText(std::to_string(done) + "/" + std::to_string(album.Puzzles.size()));
    m_Chosen->SetActive(chosen);
    // At most one sign is on. A state without a sign of its own turns them all off.
    for (std::size_t i = 0; i < m_Signs.size(); ++i) m_Signs[i]->SetActive(i == std::size_t(album.CurrentState));
    auto start = ReadDate(album.StartTime), end = ReadDate(album.EndTime);
    // A card may be shown again with other data, so a countdown from before must end even if this
    // album doesn't start one.
    m_TimeLeft->Stop();
    m_State->SetText(Localize(AlbumStates[album.CurrentState]));
    // Needs two readable dates with the end after the start. Equal dates or a finished album leave
    // just the state text.
    if (start && end && *end > *start && album.CurrentState != AlbumVO::Finish) m_TimeLeft->Run(*end);
}

void AlbumCard::Choose()
{
    if (auto* popup = object().GetAbove<PuzzlePopup>()) popup->ShowAlbum(m_ID);
}

void PuzzleCard::Register(ComponentTypes& types)
{
    types.Add<PuzzleCard>("PuzzleCard")
        .Field("name", &PuzzleCard::m_Name)
        .Field("picture", &PuzzleCard::m_Picture)
        .Field("count", &PuzzleCard::m_Count)
        .Field("reward", &PuzzleCard::m_Reward)
        .Field("coins", &PuzzleCard::m_Coins)
        .Field("chips", &PuzzleCard::m_Chips)
        .Field("collect", &PuzzleCard::m_Collect)
        .Field("lock", &PuzzleCard::m_Lock)
        .Field("done", &PuzzleCard::m_Done)
        .Call("Collect", &PuzzleCard::Collect);
}

void PuzzleCard::Show(const PuzzleVO& puzzle)
{
    using enum PuzzleVO::State;
    bool isDone = puzzle.Status == completed, isOpen = puzzle.Status == current, isFull = isOpen && puzzle.PuzzleIsFull();
    // Surplus pieces don't count: 11 pieces for a puzzle of 9 show as 9/9.
    int pieces = std::min(int(puzzle.Pieces.size()), puzzle.PiecesNumber);

    object().SetName("Puzzle " + std::to_string(puzzle.ID));
    m_Name->SetText(puzzle.Name());
    // A completed puzzle shows its whole picture, however many pieces its list still holds.
    m_Picture->Show(puzzle, isDone ? puzzle.PiecesNumber : pieces);
    m_Count->SetText(std::to_string(pieces) + "/" + std::to_string(puzzle.PiecesNumber));
    // Hides the parent, so that whatever surrounds the number goes with it. A full puzzle has the
    // collect button instead of the count.
    m_Count->object().Parent()->SetActive(!isDone && !isFull);
    // Rounded after multiplying: a reward of 15 with a multiplier of 1.25 is 18.75 and shows as
    // 19. Coins and chips each have their own multiplier.
    m_Coins->SetText(Utils::FormatLongNumber(std::round(puzzle.RewardCoins * Storage::Instance().LevelMultiplierPuzzle)));
    m_Chips->SetText(Utils::FormatLongNumber(std::round(puzzle.RewardChips * Storage::Instance().ChipsLevelMultiplier)));
    m_Reward->SetActive(!isDone);
    m_Collect->SetActive(isFull);
    m_Lock->SetActive(!isDone && !isOpen);
    m_Done->SetActive(isDone);
}

void PuzzleCard::Collect()
{
    // No puzzle ID is passed on, as the button only shows on a full puzzle with the status
    // current.
    if (auto* popup = object().GetAbove<PuzzlePopup>()) popup->Collect();
}
