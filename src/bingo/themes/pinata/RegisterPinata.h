#pragma once

class ComponentTypes;

void RegisterPinata(ComponentTypes& types);
