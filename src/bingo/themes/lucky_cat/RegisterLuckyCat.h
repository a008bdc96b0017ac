#pragma once
class ComponentTypes;

void RegisterLuckyCat(ComponentTypes& types);
