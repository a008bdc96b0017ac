#pragma once

class ComponentTypes;

void RegisterGoldenGoose(ComponentTypes& types);
