#pragma once

class ComponentTypes;

void RegisterBonuses(ComponentTypes& types); // calls those of its folders:
void RegisterWheels(ComponentTypes& types);
void RegisterDaily25(ComponentTypes& types);
void RegisterLoyalty(ComponentTypes& types);
void RegisterVIP(ComponentTypes& types);
