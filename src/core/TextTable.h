#pragma once
#include "engine/Value.h"
#include <string_view>

// Adds the texts of one language from a table: a line a text, cells parted by tabs, the key first. The first line names the
// columns; lines that begin with // are remarks; \n in a text breaks the line. An empty text is taken from the English column.
// Keys that `texts` has already keep their text; one that stands twice in this table is reported.
void ReadTextTable(std::string_view table, std::string_view language, Table& texts);
