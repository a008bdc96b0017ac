#pragma once

class ComponentTypes;
void RegisterLottery(ComponentTypes& types);
