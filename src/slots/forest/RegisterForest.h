#pragma once

class ComponentTypes;

void RegisterForest(ComponentTypes& types);
