#pragma once

class ComponentTypes;

void RegisterFruits(ComponentTypes& types);
