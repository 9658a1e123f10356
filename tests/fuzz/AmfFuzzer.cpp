#include "runtime/net/RemotingPacket.h"
#include "runtime/value/Amf3.h"

#include <cstdlib>

// Whatever bytes arrive, reading them ends soon, and what was read can be written and read again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    const QByteArray bytes(reinterpret_cast<const char*>(data), qsizetype(size));
    if (const std::optional<Value> value = readAmf3(bytes)) {
        if (!readAmf3(writeAmf3(*value)))
            std::abort();
    }
    if (const std::optional<RemotingPacket> packet = RemotingPacket::decoded(bytes)) {
        if (!RemotingPacket::decoded(packet->encoded()))
            std::abort();
    }
    return 0;
}
