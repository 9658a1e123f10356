#pragma once

#include "look/controls/PanelRead.h"

// A read of the merchandise, during which its screen takes no taps.
class MdseRead : public PanelRead {
public:
    void start(const Request& request, const ResponseCallback& onResult, const QString& sLoading = {});

private:
    const Ref<Object> _listener = make<Object>();
};
