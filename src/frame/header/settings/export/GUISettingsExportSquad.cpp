#include "frame/header/settings/export/GUISettingsExportSquad.h"

#include "look/controls/GUI_KQ_Button.h"

void GUISettingsExportSquad::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerWidth = 260;
    _nContainerHeight = 120;
}

void GUISettingsExportSquad::initContent()
{
    constexpr double Width = 160, Left = 48;
    const double nHeight = Style::BUTTON_HEIGHT();
    const auto addButton = [&](double y, const QString& sLabel) {
        const auto button = make<GUI_KQ_Button>(getContainer());
        button->move(Left, y);
        button->setSize(Width, nHeight);
        button->setLabel(sLabel);
        button->disable();
    };
    addButton(MARGIN, u"CSV Export"_s);
    addButton(_height - MARGIN - nHeight, u"Druckexport"_s);
}
