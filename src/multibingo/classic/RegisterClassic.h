#pragma once

class ComponentTypes;

void RegisterClassic(ComponentTypes& types);
