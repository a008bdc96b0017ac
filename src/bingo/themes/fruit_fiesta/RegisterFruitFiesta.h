#pragma once

class ComponentTypes;

void RegisterFruitFiesta(ComponentTypes& types);
