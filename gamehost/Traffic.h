#pragma once

#include <QtGlobal>

// What the host and its clients have sent to each other.
struct Traffic {
    int connections = 0;
    // The bytes of both ways. Answers count as if they were packed, as a real server would send them.
    qint64 bytes = 0;
};

// Where all traffic is counted. This is nullptr until somebody sets it, since counting takes time.
inline Traffic*& trafficCounter()
{
    static Traffic* traffic = nullptr;
    return traffic;
}
