#pragma once

// Adds the steps of this folder to ui/LobbyEntry.
void RegisterLobbySteps();

// Uses the newer table of texts that was downloaded at the sign-in, if there is one.
void LoadDownloadedTexts();
