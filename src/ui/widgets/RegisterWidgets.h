#pragma once

class ComponentTypes;

void RegisterWidgets(ComponentTypes& types);
