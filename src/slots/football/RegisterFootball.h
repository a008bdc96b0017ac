#pragma once

class ComponentTypes;

void RegisterFootball(ComponentTypes& types);
