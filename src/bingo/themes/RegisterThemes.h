#pragma once
class ComponentTypes;

void RegisterBingoThemes(ComponentTypes& types);
