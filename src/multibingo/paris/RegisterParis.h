#pragma once

class ComponentTypes;

void RegisterParis(ComponentTypes& types);
