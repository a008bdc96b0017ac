#pragma once

// What this module adds to ui/LobbyEntry.
void RegisterLobbySteps();

// A newer table of texts came with the sign-in: from now on it is used.
void LoadDownloadedTexts();
