#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIElement;
class GUIInfoContainer;

// What scratch cards can bring, and how long a promotion still runs. When it ends, the client asks for the new prizes.
class GUITombolaScratchCardRightContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override;

private:
    void update();
    void buildCountdown(GUIInfoContainer* panel, qint64 nSeconds);
    // Asks for the prizes, which come as news.
    void askForPrizes();

    std::vector<Ref<GUIElement>> _panels;
    // The configuration from which the shown prizes are made, as a text.
    QString _sShown;
    // The end of the promotion that was over when update() last asked for prizes.
    qint64 _nAskedAfter = 0;
    PendingRead _refreshing;
};
