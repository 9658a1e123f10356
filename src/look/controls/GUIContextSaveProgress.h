#pragma once

#include "core/ui/context/GUIContextContainer.h"

#include <QStringList>

class GUIDataGrid;
class GUISavingBar;

// A bubble that lists what is being saved. It can be used again for the next save:
//
//     _saveProgress = make<GUIContextSaveProgress>(_btnSave, getContainer());
//     _saveProgress->styleGUISimpleContextContainer()->bOpeningOnBuild = false;
//     _saveProgress->setSize(243, 143);
//     _saveProgress->setLocaTitle(u"label_saving2_colon"_s);
//
//     _saveProgress->setData({sPlan});
//     _saveProgress->open();
//     _saveProgress->endSaving();   // whatever the answer was
class GUIContextSaveProgress : public GUIContextContainer {
public:
    explicit GUIContextSaveProgress(GUIElement* elem, Sprite* spParent = nullptr)
        : GUIContextContainer(elem, spParent, BuildLater)
    {}

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;
    // Shows the names of what is being saved. The bubble grows with the list. Without a key for another headline the
    // last one stays.
    void setData(const QStringList& aEntries, const QString& sLocaHeadline = {});
    // Closes the bubble after a moment.
    void endSaving();

protected:
    void init() override;
    void build() override;

private:
    void buildList(double nWidth, double y);
    void startBar();

    Ref<GUIText> _txtHeadline;
    Ref<GUIDataGrid> _dgEntries;
    Ref<GUISavingBar> _savingBar;
    double _nHeightForOneEntry = 0;
};
