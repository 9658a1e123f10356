/*
 * Collects the call chain of an error and hands errors and lacks to a handler each, or to
 * printError() while none is set. An Error takes its chain when it is constructed, reportError()
 * and reportLack() take theirs when called. What guard() catches ends in reportCurrentException(),
 * and so does a handler that throws while it runs for one of these two.
 */
#include "runtime/base/Error.h"

#include "runtime/base/ClassId.h"
#include "runtime/base/Single.h"

#include <dlfcn.h>
#include <unwind.h>

#include <QHash>
#include <QMutex>
#include <QSet>
#include <QStringList>

namespace {

ErrorHandler& errorHandler()
{
    static ErrorHandler handler;
    return handler;
}

ErrorHandler& lackHandler()
{
    static ErrorHandler handler;
    return handler;
}

struct KnownLacks : Object {
    QSet<QString> messages;
};

void report(const ErrorHandler& handler, const QString& message, const QString& chain)
{
    if (handler)
        handler(message, chain);
    else
        printError(message, chain);
}

// Returns the name and offset of an address; a null text for a function without a name.
QString lineOf(std::uintptr_t address)
{
    Dl_info info;
    // dladdr() can find the library and still no symbol, and then succeeds with a null name.
    if (!dladdr(reinterpret_cast<void*>(address), &info) || !info.dli_sname)
        return {};
    // The offset within the function stays the same wherever the library is loaded: address 0x1010
    // in a function at 0x1000 gives "+16".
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
            // The walk stops at 48 addresses, of which 47 are left without this function's own.
            return addresses.size() < Most ? _URC_NO_REASON : _URC_END_OF_STACK;
        },
        &addresses);
    // Remembers the names, which are slow to find: a search for leaks asks for the same ones all the time. They are
    // never destroyed, since errors may be reported until the program's very end.
    static QMutex mutex;
    static auto* const known = new QHash<std::uintptr_t, QString>;
    // Locks only after the walk, which shares nothing, and until the return, since the iterator
    // points into the shared hash.
    const QMutexLocker locker(&mutex);
    QStringList lines;
    // The loop begins behind the first address, which is this function's own.
    for (const std::uintptr_t address : addresses.mid(1)) {
        auto line = known->constFind(address);
        if (line == known->constEnd())
            line = known->insert(address, lineOf(address));
        // A null text is remembered too, so a nameless address is looked up once and then left
        // out.
        if (!line->isNull())
            lines.append(*line);
    }
    return lines.join(u'\n');
}

// The text for what() is built here from _callChain, which must therefore be declared before
// _what. So what() need not allocate and its pointer lasts as long as the error.
Error::Error(const QString& message)
    : _message(message),
      _callChain(::callChain()),
      _what((message + u'\n' + _callChain).toUtf8())
{}

ErrorHandler setErrorHandler(ErrorHandler handler) { return std::exchange(errorHandler(), std::move(handler)); }
ErrorHandler setLackHandler(ErrorHandler handler) { return std::exchange(lackHandler(), std::move(handler)); }

void printError(const QString& message, const QString& callChain)
{
    QString lines = message;
    // An empty chain adds no lines, so the message stands alone.
    for (const QString& line : callChain.split(u'\n', Qt::SkipEmptyParts))
        lines += u"\n    "_s + line;
    qWarning("%s", qUtf8Printable(lines));
}

void reportError(const QString& message)
{
    guard([&] { report(errorHandler(), message, callChain()); });
}

void reportLack(const QString& message)
{
    QSet<QString>& known = single<KnownLacks>()->messages;
    if (known.contains(message))
        return;
    // Noted before the handler runs, so that a handler that meets the same lack returns at once
    // instead of recursing.
    known.insert(message);
    guard([&] { report(lackHandler(), message, callChain()); });
}

// Must be called inside a catch block: with no current exception, the bare throw ends the program.
// The inner try blocks keep a failing handler from doing the same through noexcept.
void detail::reportCurrentException() noexcept
{
    try {
        throw;
    } catch (const Error& error) {
        try {
            report(errorHandler(), error.message(), error.callChain());
        } catch (...) {
            qWarning("The error handler failed for: %s", error.what());
        }
    } catch (const std::exception& error) {
        try {
            // The chain stays empty, since the stack that led to the throw is already unwound
            // here.
            report(errorHandler(), QString::fromUtf8(error.what()), QString());
        } catch (...) {
            qWarning("The error handler failed for: %s", error.what());
        }
    } catch (...) {
        qWarning("An unknown error ended a handler");
    }
}
