#pragma once

class ComponentTypes;

void RegisterUI(ComponentTypes& types);
