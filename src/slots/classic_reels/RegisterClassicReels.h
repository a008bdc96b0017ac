#pragma once

class ComponentTypes;

void RegisterClassicReels(ComponentTypes& types);
