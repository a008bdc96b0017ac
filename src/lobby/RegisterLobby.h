#pragma once

class ComponentTypes;

void RegisterLobby(ComponentTypes& types);
