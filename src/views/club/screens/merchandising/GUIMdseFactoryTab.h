#pragma once

#include "views/club/screens/merchandising/GUIMdseTab.h"

class GUIMdseContextPanel;
class GUIMdseFactoryJobPanel;

// The page of the factory: at the left the chosen product, at the right the machines.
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
