#pragma once

#include "runtime/base/Callback.h"

#include <vector>

// The client also begins anew within a login, because the player goes on with another of his clubs, or because the server wants
// it so. Who knows something of the club says so when he is made, and ends then:
//
//     void GUIMdseDataHandler::constructed() { endsWithReset(this); }
void endsWithReset(const Object* single);
// Or he lives on, since others listen to him, and forgets it.
void forgetsWithReset(const Callback<>& forget);

// All of them, the youngest first. Those that end are answered, as by endLoginSingles().
std::vector<Ref<Object>> resetSingles();
