#include "views/club/screens/merchandising/MdseRead.h"

#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static void tellReading() { GUIMdseDataHandler::getInstance()->dispatchEvent(Event(GUIMdseDataHandler::READING)); }

void MdseRead::start(const Request& request, const ResponseCallback& onResult, const QString& sLoading)
{
    const auto onAnswer = [=](const Ref<DataVect>& records) {
        tellReading();
        onResult(records);
    };
    const auto onFailure = [=, this](const Ref<DataVect>& reason) {
        // The button that tries again also begins with this function.
        showFailure([=, this] { start(request, onResult, sLoading); }, reason);
        tellReading();
    };
    PanelRead::start(request, {_listener, onAnswer}, {_listener, onFailure}, sLoading);
    tellReading();
}
