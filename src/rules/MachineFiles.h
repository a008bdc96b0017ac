#pragma once
#include "engine/Fields.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include <map>

// All machines of one kind in the game's data, by their ids: a file each. What can't be read is reported and left out.
template<class Machine> std::map<int, Machine> ReadMachineFiles(const Files& files, std::string_view folder)
{
    std::map<int, Machine> machines;
    for (const std::string& name : files.List(folder)) {
        std::string error;
        auto data = ReadJson(files.Read(name).value_or(""), &error);
        Machine machine;
        if (data && FieldType<Machine>::Read(*data, machine, {})) machines.insert_or_assign(machine.id, std::move(machine));
        else Log(name + " is no machine. " + error);
    }
    return machines;
}
