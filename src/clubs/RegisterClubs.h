#pragma once

class ComponentTypes;

void RegisterClubs(ComponentTypes& types);
