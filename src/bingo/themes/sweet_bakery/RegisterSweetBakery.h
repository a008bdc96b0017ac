#pragma once

class ComponentTypes;

void RegisterSweetBakery(ComponentTypes& types);
