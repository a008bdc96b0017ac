#pragma once
class ComponentTypes;

void RegisterDeepTreasure(ComponentTypes& types);
