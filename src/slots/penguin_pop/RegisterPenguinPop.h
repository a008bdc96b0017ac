#pragma once

class ComponentTypes;

void RegisterPenguinPop(ComponentTypes& types);
