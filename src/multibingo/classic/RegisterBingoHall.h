#pragma once

class ComponentTypes;

void RegisterBingoHall(ComponentTypes& types);
