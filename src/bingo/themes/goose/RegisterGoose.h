#pragma once

class ComponentTypes;

void RegisterGoose(ComponentTypes& types);
