#pragma once
#include "engine/Files.h"
#include "engine/Json.h"
#include "rules/DataFile.h"
#include <map>

// All machines of one kind in the game's data, by their ids: a file each. What can't be read is reported and left out.
template<class Machine> std::map<int, Machine> ReadMachineFiles(const Files& files, std::string_view folder)
{
    std::map<int, Machine> machines;
    for (const std::string& name : files.List(folder)) {
        std::string error;
        auto data = ReadJson(files.Read(name).value_or(""), &error);
        Machine machine;
        if (!data) Log(name + ": " + error);
        else if (FieldType<Machine>::Read(*data, machine, DataFile(name))) machines.insert_or_assign(machine.id, std::move(machine));
    }
    return machines;
}
