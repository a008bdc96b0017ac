#pragma once

class ComponentTypes;

// The lessons of the first days, by the names that the backend gives them.
void RegisterTutorial(ComponentTypes& types);
