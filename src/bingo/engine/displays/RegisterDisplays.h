#pragma once
class ComponentTypes;

void RegisterBingoDisplays(ComponentTypes& types);
