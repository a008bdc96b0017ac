#pragma once
#include "Headers.cpp"
#include "engine/TestApp.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>
