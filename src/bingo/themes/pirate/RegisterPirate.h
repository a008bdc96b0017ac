#pragma once
class ComponentTypes;

void RegisterPirate(ComponentTypes& types);
