#pragma once

class ComponentTypes;

void RegisterBlackout(ComponentTypes& types);
