#pragma once

class ComponentTypes;

void RegisterRevue(ComponentTypes& types);
