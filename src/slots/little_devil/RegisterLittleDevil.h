#pragma once

class ComponentTypes;

void RegisterLittleDevil(ComponentTypes& types);
