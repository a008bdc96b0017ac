#pragma once

class ComponentTypes;

void RegisterDisco(ComponentTypes& types);
