#pragma once

#include "core/remoteservice/RPCRequest.h"

// What the player does, in one member of his screen. Its answer is always heard:
//
//     PendingWrite _signing;
//     _signing.start(RemoteService::getInstance()->processData(u"sign"_s, {}, contract), {this, &GUIContract::onSigned});
//
// If the screen is gone by then, he still reads why it was refused. What only asks is a PendingRead.
class PendingWrite {
public:
    PendingWrite() = default;
    PendingWrite(PendingWrite&& other) noexcept = default;
    // "_signing = {};" leaves a write to itself, as its end does.
    PendingWrite& operator=(PendingWrite&& other) noexcept;
    ~PendingWrite();

    // The write before it is left to itself. The player reads why it was refused, unless onFailure takes care of that. While it
    // runs, the client waits for what the loading state names. The answer may come inside start().
    void start(const Ref<RPCRequest>& request, const ResponseCallback& onResult, const ResponseCallback& onFailure = {},
               const QString& sLoading = {});
    bool isRunning() const;

private:
    class Writer;

    Ref<Writer> _writer;
};
