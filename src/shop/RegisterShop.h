#pragma once

class ComponentTypes;

void RegisterShop(ComponentTypes& types);
