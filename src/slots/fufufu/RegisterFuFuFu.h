#pragma once
class ComponentTypes;

void RegisterFuFuFu(ComponentTypes& types);
