#pragma once

class ComponentTypes;

void RegisterPoker(ComponentTypes& types);
