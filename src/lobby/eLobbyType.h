#pragma once

// The lobby's tabs.
enum class eLobbyType { videoBingo, slot, multiplayerBingo, favourite };
