#pragma once

class ComponentTypes;

void RegisterSocial(ComponentTypes& types);
