#pragma once

#include <QProcess>
#include <QTemporaryDir>

// An unlocked secret service on a bus of its own, for this program and those that it starts.
class SecretService {
public:
    SecretService();
    ~SecretService();

private:
    QTemporaryDir _home;
    QProcess _bus;
};
