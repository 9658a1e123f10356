#include "runtime/base/Error.h"

#include "runtime/base/ClassId.h"

#include <dlfcn.h>
#include <execinfo.h>

#include <QStringList>

#include <array>

namespace {

ErrorHandler& errorHandler()
{
    static ErrorHandler handler;
    return handler;
}

void report(const QString& message, const QString& chain)
{
    if (errorHandler())
        errorHandler()(message, chain);
    else
        qWarning("%s", qUtf8Printable(message));
}

} // namespace

QString callChain()
{
    std::array<void*, 48> addresses;
    const int count = backtrace(addresses.data(), int(addresses.size()));
    QStringList lines;
    for (int i = 1; i < count; ++i) {
        Dl_info info;
        if (!dladdr(addresses[i], &info) || !info.dli_sname)
            continue;
        const auto offset = static_cast<char*>(addresses[i]) - static_cast<char*>(info.dli_saddr);
        lines.append(demangled(info.dli_sname) + u'+' + QString::number(offset));
    }
    return lines.join(u'\n');
}

Error::Error(const QString& message) : _message(message), _callChain(::callChain()), _what(message.toUtf8()) {}

void setErrorHandler(ErrorHandler handler) { errorHandler() = std::move(handler); }

void reportError(const QString& message)
{
    guard([&] { report(message, callChain()); });
}

void detail::reportCurrentException() noexcept
{
    try {
        throw;
    } catch (const Error& error) {
        try {
            report(error.message(), error.callChain());
        } catch (...) {
            qWarning("The error handler failed for: %s", error.what());
        }
    } catch (const std::exception& error) {
        try {
            report(QString::fromUtf8(error.what()), QString());
        } catch (...) {
            qWarning("The error handler failed for: %s", error.what());
        }
    } catch (...) {
        qWarning("An unknown error ended a handler");
    }
}
