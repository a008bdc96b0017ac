#pragma once

class ComponentTypes;

void RegisterSlots(ComponentTypes& types);
