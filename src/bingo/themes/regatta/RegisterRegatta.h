#pragma once

class ComponentTypes;

void RegisterRegatta(ComponentTypes& types);
