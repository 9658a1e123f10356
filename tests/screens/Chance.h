#pragma once

// What the tests share that play at random.

#include <QTextBrowser>

// Returns the number that the developer has set in this variable of the environment, or else the usual one.
int setting(const char* name, int usual);

// Opens the links that the finger meets, in place of the system's browser and mail program.
class CaughtLinks {
public:
    CaughtLinks();
    ~CaughtLinks();

private:
    QTextBrowser _browser;
};
