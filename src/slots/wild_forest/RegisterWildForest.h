#pragma once

class ComponentTypes;

void RegisterWildForest(ComponentTypes& types);
