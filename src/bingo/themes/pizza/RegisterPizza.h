#pragma once

class ComponentTypes;

void RegisterPizza(ComponentTypes& types);
