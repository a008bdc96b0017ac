#pragma once
#include "rules/DataFile.h"
#include <map>

// All machines of one kind in the game's data, by their ids: a file each. What can't be read is reported and left out.
template<class Machine> std::map<int, Machine> ReadMachineFiles(const Files& files, std::string_view folder)
{
    std::map<int, Machine> machines;
    for (const std::string& name : files.List(folder)) {
        Value data = ReadDataFile(files, name);
        Machine machine;
        if (data && FieldType<Machine>::Read(data, machine, DataFile(name))) machines.insert_or_assign(machine.id, std::move(machine));
    }
    return machines;
}
