#pragma once

class ComponentTypes;

void RegisterKingdom(ComponentTypes& types);
