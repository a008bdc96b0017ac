#pragma once

class ComponentTypes;

void RegisterBingoEngine(ComponentTypes& types);
