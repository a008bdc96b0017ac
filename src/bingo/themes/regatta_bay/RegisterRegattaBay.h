#pragma once

class ComponentTypes;

void RegisterRegattaBay(ComponentTypes& types);
