#pragma once

class ComponentTypes;

void RegisterLotto(ComponentTypes& types);
