#pragma once

class ComponentTypes;

void RegisterZirevu(ComponentTypes& types);
