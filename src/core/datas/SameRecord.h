#pragma once

class Data;

// Whether two records stand for the same row of the gateway. Ids are unique only within their type and database, and an
// id of 0 says nothing.
bool sameRecord(const Data* a, const Data* b);
