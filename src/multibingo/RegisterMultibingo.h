#pragma once

class ComponentTypes;

void RegisterMultibingo(ComponentTypes& types);
