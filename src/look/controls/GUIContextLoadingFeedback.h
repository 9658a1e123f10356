#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUISavingBar;

// A bubble at the tapped button that shows that the server is at work. It opens by itself, and its owner ends it.
//
//     _feedback = make<GUIContextLoadingFeedback>(_btnBuy, getContainer());
//     _feedback->startProgress(GLocale::getLang(u"text_buycard_ack"_s), 3);
//     _feedback->forceFinish();   // whatever the answer was
class GUIContextLoadingFeedback : public GUIContextContainer {
public:
    using GUIContextContainer::GUIContextContainer;

    // Lets the bar run for about so many seconds.
    void startProgress(const QString& sText, int nDuration);
    // Fills the bar, and closes the bubble after a moment. Does nothing if the player has closed it already.
    void forceFinish();
    // Puts what the player has now into the place of the bar, and leaves him time to read it.
    void finishWith(const QString& sText);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> _txtInfo;
    Ref<GUISavingBar> _savingBar;
    // When the text appeared, on the elapsed clock.
    double _nStarted = 0;
};
