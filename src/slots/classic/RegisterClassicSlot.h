#pragma once

class ComponentTypes;

void RegisterClassicSlot(ComponentTypes& types);
