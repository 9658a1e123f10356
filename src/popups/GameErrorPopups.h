/*
 * Joins Object and ErrorPopups in one class and adds nothing itself.
 */
#pragma once
#include "core/error/ErrorPopups.h"
#include "runtime/base/Object.h"
class GameErrorPopups : public Object, public ErrorPopups {};
