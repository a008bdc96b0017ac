#pragma once

class ComponentTypes;

void RegisterLanternKingdom(ComponentTypes& types);
