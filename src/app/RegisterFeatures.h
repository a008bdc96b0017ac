#pragma once

class ComponentTypes;

// The components of all features: a line for each module, in their order.
void RegisterFeatures(ComponentTypes& types);
