#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIElement;

// What scratch cards can bring, and until when a promotion runs. Its end has the gateway set the prizes anew.
class GUITombolaScratchCardRightContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override;

private:
    void update();
    void buildCountdown(GUIElement* panel, qint64 nSeconds);
    void refresh();

    std::vector<Ref<GUIElement>> _panels;
    // The row from which the shown prizes are made.
    QString _sShown;
    // The end of the last promotion that was over.
    qint64 _nPromoEnd = 0;
    PendingRead _refreshing;
};
