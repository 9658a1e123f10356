#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// Lets an object end when the client begins anew within a login, because the player goes on with another of his clubs,
// or because the server wants it so. An object that knows something of the club calls this when it is made:
//
//     void GUIMdseDataHandler::constructed() { endsWithReset(this); }
void endsWithReset(const Object* single);
// Registers a function that is called when the client begins anew, for an object that lives on since others listen to
// it.
void forgetsWithReset(const Callback<>& forget);

// Calls the functions of forgetsWithReset(), then ends the objects of endsWithReset(), the youngest first. Returns the
// ended ones, since the caller may be running in one of them.
std::vector<Ref<Object>> resetSingles();
