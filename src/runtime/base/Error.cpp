#include "runtime/base/Error.h"

#include "runtime/base/ClassId.h"

#include <dlfcn.h>
#include <unwind.h>

#include <QHash>
#include <QMutex>
#include <QStringList>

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

// Null for one without a name.
QString lineOf(std::uintptr_t address)
{
    Dl_info info;
    if (!dladdr(reinterpret_cast<void*>(address), &info) || !info.dli_sname)
        return {};
    const std::uintptr_t offset = address - reinterpret_cast<std::uintptr_t>(info.dli_saddr);
    return demangled(info.dli_sname) + u'+' + QString::number(offset);
}

} // namespace

QString callChain()
{
    constexpr qsizetype Most = 48;
    QList<std::uintptr_t> addresses;
    _Unwind_Backtrace(
        [](_Unwind_Context* context, void* all) {
            auto& addresses = *static_cast<QList<std::uintptr_t>*>(all);
            addresses.append(_Unwind_GetIP(context));
            return addresses.size() < Most ? _URC_NO_REASON : _URC_END_OF_STACK;
        },
        &addresses);
    // Names are slow to find, and who looks for leaks asks for the same ones all the time. Never destroyed: errors may come late.
    static QMutex mutex;
    static auto* const known = new QHash<std::uintptr_t, QString>;
    const QMutexLocker locker(&mutex);
    QStringList lines;
    // The first one is here.
    for (const std::uintptr_t address : addresses.mid(1)) {
        auto line = known->constFind(address);
        if (line == known->constEnd())
            line = known->insert(address, lineOf(address));
        if (!line->isNull())
            lines.append(*line);
    }
    return lines.join(u'\n');
}

Error::Error(const QString& message) : _message(message), _callChain(::callChain()), _what(message.toUtf8()) {}

ErrorHandler setErrorHandler(ErrorHandler handler) { return std::exchange(errorHandler(), std::move(handler)); }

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
