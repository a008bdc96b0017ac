#pragma once

class ComponentTypes;

void RegisterDiscoMania(ComponentTypes& types);
