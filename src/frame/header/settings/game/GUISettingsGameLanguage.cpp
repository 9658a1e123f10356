#include "frame/header/settings/game/GUISettingsGameLanguage.h"

#include "core/util/GLocale.h"
#include "game/calls/AccountChanges.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"

void GUISettingsGameLanguage::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerWidth = 230;
    _nContainerHeight = 140;
    for (const Value& code : DataStorage::dataConfigGame()->client_languages.values())
        _aCodes.append(code.toText());
}

void GUISettingsGameLanguage::initContent()
{
    constexpr double StepperWidth = 180, LabelMargin = 14;
    const double nHeight = Style::BUTTON_HEIGHT();
    if (!_aCodes.isEmpty()) {
        QStringList aNames;
        for (const QString& sCode : _aCodes)
            aNames.append(GLocale::getLang(u"label_lang_"_s + sCode.section(u'_', 0, 0)));
        _stepper = make<GUI_KQ_TextStepper>(getContainer());
        _stepper->setSize(StepperWidth, nHeight);
        _stepper->move((_width - StepperWidth) / 2, MARGIN);
        _stepper->addItems(aNames, nPresentLanguage());
    }
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->styleGUIButton()->bIsAutoSized = true;
    button->styleGUIButton()->nTextMargin = LabelMargin;
    setUpButton(*button, {}, u"label_set_caps"_s, {this, &GUISettingsGameLanguage::onSet});
    button->move((_width - button->width()) / 2, MARGIN + nHeight + MARGIN, true);
    if (!_stepper)
        button->disable();
}

int GUISettingsGameLanguage::nPresentLanguage() const
{
    return std::max(0, int(_aCodes.indexOf(DataStorage::dataAccount()->lcode)));
}

void GUISettingsGameLanguage::onSet()
{
    AccountChanges::getInstance()->setLanguage(_aCodes[_stepper->getSelectedIndex()],
                                               {this, &GUISettingsGameLanguage::onRefused});
}

void GUISettingsGameLanguage::onRefused() { _stepper->selectItemAt(nPresentLanguage()); }
