#pragma once

class ComponentTypes;

void RegisterPenguin(ComponentTypes& types);
