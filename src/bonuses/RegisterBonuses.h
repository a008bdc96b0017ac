#pragma once

class ComponentTypes;

void RegisterBonuses(ComponentTypes& types); // also registers the components of its folders, with these functions:
void RegisterWheels(ComponentTypes& types);
void RegisterDaily25(ComponentTypes& types);
void RegisterLoyalty(ComponentTypes& types);
void RegisterVIP(ComponentTypes& types);
