#pragma once

#include "views/club/screens/merchandising/GUIMdseTab.h"

class GUIMdseContextPanel;
class GUIMdseFactoryJobPanel;

// The page on which the club's products are made.
class GUIMdseFactoryTab : public GUIMdseTab {
public:
    using GUIMdseTab::GUIMdseTab;

    void refresh() override;

protected:
    void build() override;

private:
    Ref<GUIMdseContextPanel> _contextPanel;
    Ref<GUIMdseFactoryJobPanel> _jobPanel;
};
