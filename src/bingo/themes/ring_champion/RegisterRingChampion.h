#pragma once

class ComponentTypes;

void RegisterRingChampion(ComponentTypes& types);
