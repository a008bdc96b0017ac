#pragma once

class ComponentTypes;

void RegisterTreasureDeal(ComponentTypes& types);
