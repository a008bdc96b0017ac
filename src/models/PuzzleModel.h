#pragma once
#include "backend/Request.h"
#include "core/AssetDescription.h"
#include "engine/Fields.h"
#include <string>
#include <vector>

// A picture that the player puts together from the pieces he gets.
struct PuzzleVO {
    enum class State { none, completed, current, next };

    int ID = 0, AlbumID = 0, PositionID = 0, PiecesNumber = 0; // the position counts from 0
    std::string en_name, pt_name, es_name;
    double RewardCoins = 0, RewardChips = 0;
    State Status = State::none;
    std::vector<int> Pieces;                        // the numbers of the pieces that the player has
    void AddPieces(const std::vector<int>& pieces); // one that he has, or that is listed twice, counts once
    const std::string& Name() const;                // in the player's language, else in English
    bool PuzzleIsFull() const { return PiecesNumber > 0 && int(Pieces.size()) >= PiecesNumber; }
};
const Fields<PuzzleVO>& FieldsOf(PuzzleVO*);

Request& CallCollectPuzzle(); // collects the prize of a finished puzzle, which opens the next one

// Some puzzles that belong together, perhaps for a while only.
struct AlbumVO {
    enum State { Lock, Process, Finish };

    int ID = 0;
    std::string InnerSD, InnerHD, OuterSD, OuterHD; // where its pages and its cover lie
    std::string StartTime, EndTime;
    State CurrentState = Lock;
    std::vector<PuzzleVO> Puzzles;

    void SetPuzzles(std::vector<PuzzleVO> puzzles);
    bool IsTimeLimitAndExpired() const;
    AssetDescription GetInnerAssetDescription(bool isSD) const { return Bundle("inner", isSD, isSD ? InnerSD : InnerHD); }
    AssetDescription GetOuterAssetDescription(bool isSD) const { return Bundle("outter", isSD, isSD ? OuterSD : OuterHD); }
    std::vector<AssetDescription> Bundles() const; // all four

private:
    AssetDescription Bundle(const char* part, bool isSD, const std::string& base) const;
};
const Fields<AlbumVO>& FieldsOf(AlbumVO*);

// The player's puzzles, and the albums that he is offered: those that aren't over or finished, else the last finished one.
struct PuzzleModel {
    PuzzleModel();                                  // reads the login data
    void AddPieces(const std::vector<int>& pieces); // to the puzzle that he works on
    const PuzzleVO* Open() const;                   // the one that he works on
    void Update(const Value& puzzles);              // takes the backend's puzzles in place of the known ones; a finished album stays
    std::vector<PuzzleVO> Puzzles;
    std::vector<AlbumVO> Albums;

private:
    void ReadPuzzles();
    void Fill(AlbumVO& album) const; // puts its puzzles into the album
};
