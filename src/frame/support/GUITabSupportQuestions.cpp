#include "frame/support/GUITabSupportQuestions.h"

#include "frame/support/GUISupportButton.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "runtime/window/Device.h"

void GUITabSupportQuestions::build()
{
    constexpr double BUTTON_WIDTH = 410, BUTTON_HEIGHT = 78, BUTTON_OFFSET = 12;
    struct Link {
        QString sLabel;
        QString sText;
        QString sAddress;
    };
    const Data_v_config_general& config = *DataStorage::dataConfigGeneral();
    const Link links[] = {{u"label_first_steps"_s, u"text_first_steps"_s, config.first_steps_url},
                          {u"label_faq"_s, u"text_faq"_s, config.answers_url},
                          {u"label_forum"_s, u"text_forum"_s, UtilsAccount::forumAddress()}};
    double y = (_height - 3 * BUTTON_HEIGHT - 2 * BUTTON_OFFSET) / 2;
    for (const Link& link : links) {
        makeButton<GUISupportButton>(this, {(_width - BUTTON_WIDTH) / 2, y, BUTTON_WIDTH, BUTTON_HEIGHT}, {},
                                     {this, [sAddress = link.sAddress] { openAddress(sAddress); }}, link.sLabel)
            ->setAllLabel(link.sLabel, link.sText);
        y += BUTTON_HEIGHT + BUTTON_OFFSET;
    }
}
