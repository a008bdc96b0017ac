#pragma once
#include "bingo/engine/Paytable.h"

// How the cards of a machine show what they have won.
struct WinStyle {
    // when the effects of earlier wins go: with each new win, each time that the wins change, or not before the next round
    enum class Revert { OnNewWin, WhenMatched, Never };
    enum class Cells { Effects, Painted, Untouched };      // won cells get an effect, get another text colour, or stay as they are
    enum class Pattern { EachTime, OncePerRound, Never };  // how often the effect of a pattern is shown on the card
    enum class Screen { RemoveSameName, RemoveAll, Keep }; // which earlier effects are taken from the screen
    enum class Sound { Best, Latest, None };               // of the richest new pattern. Among equal ones the first or the last is heard
    // which wins remove the arrows from their rows: WithOwnCells are wins whose cells have a look of their own
    enum class Arrows { All, WithOwnCells, None };
    Revert revert = Revert::OnNewWin;
    Cells cells = Cells::Effects;
    Pattern pattern = Pattern::EachTime;
    Screen screen = Screen::RemoveSameName;
    Sound sound = Sound::Best;
    Arrows arrows = Arrows::All;
    // when displays and the machine hear of a win. With AfterMarks they hear of new wins first
    enum class Told { AtOnce, AfterMarks, OneAFrame };
    Told told = Told::AtOnce;
    bool screenAbovePopups = false;
    bool templateRequired = true; // a pattern without an effect on the card isn't shown as won
    bool extraEffect = true;
    bool zeroShown = false;  // the title also shows a win of 0
    bool shownAtEnd = false; // the title shows the win only when the round is over
    bool stopsVoiceFirst = false;
    bool richestFirst = false; // the richest win is told first and lies below the others
    int pulsesFrom = 0;        // the cells of a win with at least this prize pulse while its sound plays; 0: no cells do
};
const Fields<WinStyle>& FieldsOf(WinStyle*);

// How the cards hint at numbers that would win something.
struct MissingStyle {
    bool shown = true;
    bool arrows = true; // point at rows that miss one number
    // arrows lie on the frame of the card, on the other side of each second card, and their sound ends all others
    bool arrowsOnCard = false;
    bool onlyInExtraBalls = false;
    float pitchStep = 0.05f, highestPitch = 1.2f; // each hint sounds a step higher than the one before
    bool onlyOnLarge = false;                     // small cards only show the lines of such patterns
    int leastPrize = 0;                           // smaller prizes are no hint
};
const Fields<MissingStyle>& FieldsOf(MissingStyle*);
