#include "views/games/screens/masters/GUIMastersScheduleInfoPanel.h"

#include "core/util/GLocale.h"
#include "core/util/HTML.h"

void GUIMastersScheduleInfoPanel::build()
{
    addText(GLocale::getLang(u"text_masters_info4"_s));
    // Its classes, the groups and the tree.
    for (const QString& sInfo : {u"masters_info5"_s, u"masters_info6"_s, u"masters_info7"_s})
        addText(HTML::strong(GLocale::getLang(u"label_"_s + sInfo)) + u"<br>"_s + GLocale::getLang(u"text_"_s + sInfo));
}
