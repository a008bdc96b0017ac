#pragma once

class ComponentTypes;

void RegisterGoldenGoal(ComponentTypes& types);
