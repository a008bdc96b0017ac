#pragma once

class ComponentTypes;

void RegisterBakery(ComponentTypes& types);
