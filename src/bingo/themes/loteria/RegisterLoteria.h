#pragma once

class ComponentTypes;

void RegisterLoteria(ComponentTypes& types);
