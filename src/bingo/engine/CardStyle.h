#pragma once
#include "bingo/engine/Paytable.h"

// How the cards of a machine show what they win. Themes are other settings of the same two passes.
struct WinStyle {
    // when earlier effects go: for each new win, whenever the wins change, or not in the round
    enum class Revert { OnNewWin, WhenMatched, Never };
    enum class Cells { Effects, Painted, Untouched };      // won cells: get an effect, only another text colour, or stay as they are
    enum class Pattern { EachTime, OncePerRound, Never };  // how often a pattern's effect on the card is shown
    enum class Screen { RemoveSameName, RemoveAll, Keep }; // what of earlier screen effects goes
    enum class Sound { Best, Latest, None };               // of the richest new pattern; ties: the earlier one or the later
    enum class Arrows { All, WithOwnCells, None };         // which wins take the arrows off their rows: those with a look of their own
    Revert revert = Revert::OnNewWin;
    Cells cells = Cells::Effects;
    Pattern pattern = Pattern::EachTime;
    Screen screen = Screen::RemoveSameName;
    Sound sound = Sound::Best;
    Arrows arrows = Arrows::All;
    enum class Told { AtOnce, AfterMarks, OneAFrame }; // when displays and the machine hear of a win: AfterMarks new wins come first
    Told told = Told::AtOnce;
    bool screenAbovePopups = false;
    bool templateRequired = true; // patterns without a card effect aren't shown as won
    bool extraEffect = true;
    bool zeroShown = false;  // the title shows a win of nothing
    bool shownAtEnd = false; // the title shows the win when the round is over
    bool stopsVoiceFirst = false;
    bool richestFirst = false; // is told and lies below the others
    int pulsesFrom = 0;        // the cells of so great a win pulse while it sounds, all others stand still; 0: none
};
const Fields<WinStyle>& FieldsOf(WinStyle*);

// How they hint at what one more number would win.
struct MissingStyle {
    bool shown = true;
    bool arrows = true;        // beside rows that miss one number
    bool arrowsOnCard = false; // on its frame, heard over all else, the other way round on each second card
    bool onlyInExtraBalls = false;
    float pitchStep = 0.05f, highestPitch = 1.2f; // each further hint of a round sounds higher
    bool onlyOnLarge = false;                     // small cards show only the lines of their patterns
    int leastPrize = 0;                           // smaller ones are no hint
};
const Fields<MissingStyle>& FieldsOf(MissingStyle*);
