#pragma once

#include <QString>

#include <exception>
#include <functional>

// A programming error or a failure that ends the running handler. It remembers the chain of calls that led to it, as
// function names and offsets, so that equal errors give equal texts.
class Error : public std::exception {
public:
    explicit Error(const QString& message);

    const QString& message() const { return _message; }
    const QString& callChain() const { return _callChain; }
    // Returns the message and the call chain, for code that knows only std::exception.
    const char* what() const noexcept override { return _what.constData(); }

private:
    QString _message;
    QString _callChain;
    QByteArray _what;
};

// Returns the call chain at this point, innermost call first.
QString callChain();

using ErrorHandler = std::function<void(const QString& message, const QString& callChain)>;

// Sets the function that gets all errors that have ended a handler or were reported. Returns the former one. Until one
// is set, printError() gets them.
ErrorHandler setErrorHandler(ErrorHandler handler);
void printError(const QString& message, const QString& callChain);

// Reports an error after which the code goes on.
void reportError(const QString& message);

// Reports a column, a picture or a text that is missing, since its name is misspelt or nobody has made it yet. The same
// message is reported once a run.
void reportLack(const QString& message);
// Does for lacks what setErrorHandler() does for errors.
ErrorHandler setLackHandler(ErrorHandler handler);

namespace detail {
void reportCurrentException() noexcept;
}

// Calls a function, and reports an error instead of letting it through. Every entry from outside and every single
// listener runs in such a guard, so that an error ends that call only.
template <class F>
void guard(F&& function) noexcept
{
    try {
        function();
    } catch (...) {
        detail::reportCurrentException();
    }
}
