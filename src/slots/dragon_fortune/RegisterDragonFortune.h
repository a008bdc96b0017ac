#pragma once
class ComponentTypes;

void RegisterDragonFortune(ComponentTypes& types);
