#pragma once

class ComponentTypes;

void RegisterPizzaBella(ComponentTypes& types);
