#pragma once

class ComponentTypes;

void RegisterPinataParty(ComponentTypes& types);
