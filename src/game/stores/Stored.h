#pragma once

#include "core/datas/DataVect.h"
#include "runtime/base/Single.h"

// These two macros declare the members of a store, with the functions that read and write them. A STORED_ROW is one
// row, which its writer replaces. It is nullptr until it has arrived; using it then is an error that ends only the
// running handler. A STORED_LIST is a list of rows, which its writer and its remover change one by one; a fourth
// argument names the column by which it knows a row again, where that is not the id. Readers get the stored object
// itself and no copy.

#define STORED_ROW(Record, reader, writer)                                        \
public:                                                                           \
    static const Ref<Record>& reader() { return getInstance()->stored_##reader; } \
    void writer(const Ref<Record>& row) { stored_##reader = row; }                \
                                                                                  \
private:                                                                          \
    Ref<Record> stored_##reader;

#define STORED_LIST(reader, writer, remover, ...)                                                     \
public:                                                                                               \
    static Ref<const DataVect> reader() { return getInstance()->stored_##reader; }                    \
    void writer(const Ref<Data>& row) { storeRow(*stored_##reader, row __VA_OPT__(, ) __VA_ARGS__); } \
    void remover(const Data* row) { stored_##reader->removeElement(row); }                            \
                                                                                                      \
private:                                                                                              \
    Ref<DataVect> stored_##reader = make<DataVect>();

// Replaces the row with the same id by this one, or adds it at the end. If a key column is named, the value there
// counts instead of the id.
void storeRow(DataVect& list, const Ref<Data>& row, const QString& key = {});

// Takes away the rows of a store, as if they had not arrived yet.
template <class... Records>
void clearRows(Ref<Records>&... rows)
{
    ((rows = nullptr), ...);
}

// Replaces the lists by empty ones. Holders of an old list keep what was in it.
template <class... Lists>
void renewLists(Lists&... lists)
{
    ((lists = make<DataVect>()), ...);
}
