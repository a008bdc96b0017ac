#pragma once
class ComponentTypes;

void RegisterCat(ComponentTypes& types);
