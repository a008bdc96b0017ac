#pragma once

class ComponentTypes;

void RegisterFlamingoRevue(ComponentTypes& types);
