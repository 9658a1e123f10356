#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// The client can begin anew within a login: the player goes on with another of his clubs, or the server wants it so.

// Lets an object end when the client begins anew. One that knows something of the club calls this when it is made:
//
//     void GUIMdseDataHandler::constructed() { endsWithReset(this); }
void endsWithReset(const Object* single);
// Has a function called when the client begins anew. This is for objects that must live on, since others listen to
// them: in the function they forget what they know of the club.
void forgetsWithReset(const Callback<>& forget);

// Calls the functions of forgetsWithReset(), then ends the objects of endsWithReset(), the youngest first. Returns the
// ended ones: the caller may be running in one of them, and holds them until it is done.
std::vector<Ref<Object>> resetSingles();
