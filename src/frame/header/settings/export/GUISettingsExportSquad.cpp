#include "frame/header/settings/export/GUISettingsExportSquad.h"

#include "look/controls/MakeButton.h"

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
        const auto button = makeButton(getContainer(), {Left, y, Width, nHeight});
        button->setLabel(sLabel);
        button->disable();
    };
    // The two labels are the same in all languages.
    addButton(MARGIN, u"CSV Export"_s);
    addButton(_height - MARGIN - nHeight, u"Druckexport"_s);
}
