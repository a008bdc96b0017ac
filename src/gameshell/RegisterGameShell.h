#pragma once
class ComponentTypes;

void RegisterGameShell(ComponentTypes& types);
