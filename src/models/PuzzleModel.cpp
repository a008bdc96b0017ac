#include "models/PuzzleModel.h"
#include "backend/SocialImpl.h"
#include "core/AssetManager.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "engine/Clock.h"
#include "engine/Date.h"
#include <algorithm>
#include <utility>

const Fields<PuzzleVO>& FieldsOf(PuzzleVO*)
{
    static const Fields<PuzzleVO> fields =
        Fields<PuzzleVO>()
            .Required("id", &PuzzleVO::ID)
            .Add("album_id", &PuzzleVO::AlbumID)
            .Add("position_id", &PuzzleVO::PositionID)
            .Add("en_name", &PuzzleVO::en_name)
            .Add("pt_name", &PuzzleVO::pt_name)
            .Add("es_name", &PuzzleVO::es_name)
            .Add("pieces_number", &PuzzleVO::PiecesNumber)
            .Add("puzzle_piece", &PuzzleVO::Pieces)
            .Add("reward_coins", &PuzzleVO::RewardCoins)
            .Add("reward_chips", &PuzzleVO::RewardChips)
            .Add("status", &PuzzleVO::Status);
    return fields;
}

const Fields<AlbumVO>& FieldsOf(AlbumVO*)
{
    static const Fields<AlbumVO> fields =
        Fields<AlbumVO>()
            .Required("id", &AlbumVO::ID)
            .Add("start_time", &AlbumVO::StartTime)
            .Add("end_time", &AlbumVO::EndTime)
            .Add("asset_inner_mobile_sd", &AlbumVO::InnerSD)
            .Add("asset_inner_mobile_hd", &AlbumVO::InnerHD)
            .Add("asset_outter_mobile_sd", &AlbumVO::OuterSD)
            .Add("asset_outter_mobile_hd", &AlbumVO::OuterHD);
    return fields;
}

const std::string& PuzzleVO::Name() const
{
    using enum eLocalizationLanguages;
    eLocalizationLanguages language = Localization::Instance().CurrentLanguage();
    const std::string& name = language == Portuguese || language == PortuguesePT ? pt_name : language == Spanish ? es_name : en_name;
    return name.empty() ? en_name : name;
}

void PuzzleVO::AddPieces(const std::vector<int>& pieces)
{
    for (int piece : pieces)
        if (std::ranges::find(Pieces, piece) == Pieces.end()) Pieces.push_back(piece);
}

void AlbumVO::SetPuzzles(std::vector<PuzzleVO> puzzles)
{
    Puzzles = std::move(puzzles);
    auto is = [](PuzzleVO::State state) { return [state](const PuzzleVO& puzzle) { return puzzle.Status == state; }; };
    if (!Puzzles.empty() && std::all_of(Puzzles.begin(), Puzzles.end(), is(PuzzleVO::State::completed))) CurrentState = Finish;
    else CurrentState = std::any_of(Puzzles.begin(), Puzzles.end(), is(PuzzleVO::State::current)) ? Process : Lock;
}

bool AlbumVO::IsTimeLimitAndExpired() const
{
    auto start = ReadDate(StartTime), end = ReadDate(EndTime);
    return start && end && *end > *start && TheApp().clock.Date() > *end;
}

AssetDescription AlbumVO::Bundle(const char* part, bool isSD, const std::string& base) const
{
    std::string name = "album_" + std::to_string(ID) + "_" + part + (isSD ? ".sd" : ".hd");
    return {name, false, base + Storage::PlatformName + "/" + name, ""};
}

std::vector<AssetDescription> AlbumVO::Bundles() const
{
    return {
        GetInnerAssetDescription(false), GetInnerAssetDescription(true), GetOuterAssetDescription(false), GetOuterAssetDescription(true)};
}

PuzzleModel::PuzzleModel()
{
    ReadPuzzles();
    std::vector<AlbumVO> aside;
    for (AlbumVO& album : LoginValue<std::vector<AlbumVO>>("album", {}).Get()) {
        Fill(album);
        (album.IsTimeLimitAndExpired() || album.CurrentState == AlbumVO::Finish ? aside : Albums).push_back(std::move(album));
    }
    auto finished = std::find_if(aside.rbegin(), aside.rend(), [](const AlbumVO& album) { return album.CurrentState == AlbumVO::Finish; });
    if (Albums.empty() && finished != aside.rend()) {
        Albums.push_back(*finished);
        aside.erase(std::next(finished).base());
    }
    for (const AlbumVO& album : Albums)
        for (AssetDescription& bundle : album.Bundles()) Storage::Instance().AddAssetToDownload(std::move(bundle));
    for (const AlbumVO& album : aside)
        for (const AssetDescription& bundle : album.Bundles()) AssetManager::Instance().RemoveAssetBundleByName(bundle.Name);
}

void PuzzleModel::ReadPuzzles()
{
    Puzzles = LoginValue<std::vector<PuzzleVO>>("puzzle", {});
    for (PuzzleVO& puzzle : Puzzles) {
        --puzzle.PositionID; // the backend counts from 1
        puzzle.AddPieces(std::exchange(puzzle.Pieces, {}));
    }
}

void PuzzleModel::Fill(AlbumVO& album) const
{
    std::vector<PuzzleVO> own;
    std::ranges::copy_if(Puzzles, std::back_inserter(own), [&](const PuzzleVO& puzzle) { return puzzle.AlbumID == album.ID; });
    std::ranges::sort(own, {}, &PuzzleVO::PositionID);
    album.SetPuzzles(std::move(own));
}

const PuzzleVO* PuzzleModel::Open() const
{
    auto open = std::ranges::find(Puzzles, PuzzleVO::State::current, &PuzzleVO::Status);
    return open == Puzzles.end() ? nullptr : &*open;
}

void PuzzleModel::AddPieces(const std::vector<int>& pieces)
{
    auto open = std::ranges::find(Puzzles, PuzzleVO::State::current, &PuzzleVO::Status);
    if (open == Puzzles.end()) return;
    open->AddPieces(pieces);
    for (AlbumVO& album : Albums) Fill(album);
}

void PuzzleModel::Update(const Value& puzzles)
{
    if (!puzzles.IsList()) return;
    WriteLoginData("puzzle", puzzles);
    ReadPuzzles();
    for (AlbumVO& album : Albums) Fill(album);
}

Request& CallCollectPuzzle()
{
    return SocialImpl::Instance().Command("collect_puzzle", {}, Once{}).Ok(replies::RewardsWithEffects, [](Reply& reply) {
        if (auto* model = SocialImpl::Instance().Get<PuzzleModel>()) model->Update(reply.data["puzzle"]);
    });
}
