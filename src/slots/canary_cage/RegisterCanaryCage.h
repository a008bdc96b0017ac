#pragma once
class ComponentTypes;

void RegisterCanaryCage(ComponentTypes& types);
