#pragma once
class ComponentTypes;

void RegisterCanary(ComponentTypes& types);
