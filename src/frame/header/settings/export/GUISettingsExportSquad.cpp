#include "frame/header/settings/export/GUISettingsExportSquad.h"

#include "core/util/GLocale.h"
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
        button->setLocaLabel(sLabel);
        button->disable(GLocale::getLang(u"text_not_implemented"_s));
    };
    addButton(MARGIN, u"label_export_csv"_s);
    addButton(_height - MARGIN - nHeight, u"label_export_print"_s);
}
