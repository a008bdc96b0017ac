#pragma once

class ComponentTypes;

void RegisterGrandPrix(ComponentTypes& types);
