#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUI_KQ_Container.h"

class GUIElement;

// What scratch cards can bring, and until when a promotion runs. At its end the client asks for the prizes that follow.
class GUITombolaScratchCardRightContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

protected:
    void build() override;

private:
    void update();
    void buildCountdown(GUIElement* panel, qint64 nSeconds);
    // Asks for the prizes, which come as news.
    void refresh();

    std::vector<Ref<GUIElement>> _panels;
    // The configuration from which the shown prizes are made, as a text.
    QString _sShown;
    // The end of the promotion after which the prizes were last asked for.
    qint64 _nPromoEnd = 0;
    PendingRead _refreshing;
};
