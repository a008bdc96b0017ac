#pragma once

class ComponentTypes;

void RegisterAccount(ComponentTypes& types);
