#pragma once

#include <QTextBrowser>

// Reads a number from the environment, so that a run can be repeated.
int setting(const char* name, int usual);

// Takes the links that the finger meets, in place of the system.
class CaughtLinks {
public:
    CaughtLinks();
    ~CaughtLinks();

private:
    QTextBrowser _browser;
};
