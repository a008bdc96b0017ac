#pragma once

// The login steps of the models in this folder.
void RegisterModels();
