#pragma once

#include <QUrl>

// A client that has begun over https never leaves it: nothing goes in the clear, whatever address a server names later.
struct HttpsOnly {
    // Tells with which address the client begins, in each run anew.
    static void beginAt(const QString& url);
    // Returns the address to which a transfer really goes.
    static QUrl to(const QString& url);
};
