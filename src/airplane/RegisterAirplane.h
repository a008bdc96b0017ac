#pragma once

class ComponentTypes;
void RegisterAirplane(ComponentTypes& types);
