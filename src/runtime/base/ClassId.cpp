/*
 * Makes a compiler's type name readable, or returns it as it came when that fails.
 */
#include "runtime/base/ClassId.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

QString demangled(const char* typeName)
{
    int status = 0;
    // The demangler allocates with malloc, so the name is released with free.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeName, nullptr, nullptr, &status),
                                                      std::free);
    return QString::fromUtf8(status == 0 ? name.get() : typeName);
}
