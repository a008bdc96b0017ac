#pragma once

class ComponentTypes;

void RegisterBonuses(ComponentTypes& types);
