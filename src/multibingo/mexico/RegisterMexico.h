#pragma once

class ComponentTypes;

void RegisterMexico(ComponentTypes& types);
