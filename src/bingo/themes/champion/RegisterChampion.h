#pragma once

class ComponentTypes;

void RegisterChampion(ComponentTypes& types);
