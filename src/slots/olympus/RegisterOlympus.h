#pragma once
class ComponentTypes;

void RegisterOlympus(ComponentTypes& types);
