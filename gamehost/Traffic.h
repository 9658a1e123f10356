#pragma once

#include <QtGlobal>

// Counts what has gone over the line.
struct Traffic {
    int connections = 0;
    // The bytes of both ways, each answer packed as a server would pack it.
    qint64 bytes = 0;
};

// Returns where all traffic is counted; nullptr until somebody sets it, since packing takes time.
inline Traffic*& countedTraffic()
{
    static Traffic* traffic = nullptr;
    return traffic;
}
