#pragma once

class Data;

// Whether two records are one: ids are unique only within their type and database.
bool sameRecord(const Data* a, const Data* b);
