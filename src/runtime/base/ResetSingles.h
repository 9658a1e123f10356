#pragma once

#include "runtime/base/Object.h"

#include <vector>

// Some objects of a login end before it: when the client begins anew within it, because the player goes on with another of his
// clubs, or because the server wants it so. Who knows something of the club says so when he is made:
//
//     void GUIMdseDataHandler::constructed() { endsWithReset(this); }
void endsWithReset(const Object* single);
// As endLoginSingles() does with all of the login.
std::vector<Ref<Object>> endResetSingles();
