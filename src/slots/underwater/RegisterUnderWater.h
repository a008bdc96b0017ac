#pragma once
class ComponentTypes;

void RegisterUnderWater(ComponentTypes& types);
