#pragma once
class ComponentTypes;

void RegisterEffects(ComponentTypes& types);
