#pragma once

class ComponentTypes;

void RegisterTreasure(ComponentTypes& types);
