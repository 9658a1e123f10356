#include "frame/header/settings/game/GUISettingsGameOthers.h"

#include "core/events/ElementMouseEvent.h"
#include "core/events/SettingsEvent.h"
#include "core/storage/Settings.h"
#include "core/types/Constants.h"
#include "core/util/GLocale.h"
#include "game/gateway/NewsGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_TextStepper.h"

namespace {

QString currencyLabel(const QString& sIso) { return GLocale::getLang(u"label_coin_"_s + sIso.toLower()); }
// Shows the separator between two digits, as in "5,6".
QString separatorLabel(const QString& sSeparator)
{
    return u'5' + sSeparator + u"6 "_s + GLocale::getLang(u"label_separator_brackets"_s);
}
QString asItIs(const QString& sChoice) { return sChoice; }

} // namespace

void GUISettingsGameOthers::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerHeight = 324;
}

void GUISettingsGameOthers::initContent()
{
    constexpr double TrivialY = 62, Gap = 10, StepperGap = 16;
    buildResetRow()->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsGameOthers::onReset});

    double y = TrivialY;
    const auto addBox = [&](const QString& sLabel, bool bIsSelected) {
        const Ref<GUI_KQ_CheckBox> box = createCheckBox(GLocale::getLang(sLabel), getContainer(), bIsSelected);
        box->move(MARGIN, y);
        y += box->height() + Gap;
        drawSeparator(y);
        return box;
    };
    // Despite its key, this label says that small news are hidden.
    _boxTrivial = addBox(u"label_show_trivial"_s, false);
    _boxTrivial->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsGameOthers::onTrivialBox});
    updateTrivialBox();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubConfig::TYPE,
                                                        {this, &GUISettingsGameOthers::updateTrivialBox});
    y += Gap;
    _boxMenuLabels = addBox(u"label_menulabels"_s, Settings::MENU_LABELS_ON());
    _boxMenuLabels->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUISettingsGameOthers::onMenuLabels});
    // The steppers below need no listener, since their settings build this page anew.
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT,
                                              {this, [this] { _boxMenuLabels->select(Settings::MENU_LABELS_ON()); }});

    const SteppedSetting settings[] = {
        {.choices = Constants::CURRENCY_ISO_4217,
         .sChosen = Settings::CURRENCY_ISO(),
         .label = &currencyLabel,
         .write = &Settings::CURRENCY_ID},
        {.choices = Constants::DECIMAL_SEPARATOR,
         .sChosen = Settings::DECIMAL_SEPARATOR(),
         .label = &separatorLabel,
         .write = [](int i) { Settings::DECIMAL_SEPARATOR(Constants::DECIMAL_SEPARATOR[i]); }},
        {.choices = Constants::DATE_FORMAT_PATTERN,
         .sChosen = Settings::DATE_FORMAT(),
         .label = &asItIs,
         .write = &Settings::DATE_FORMAT_ID},
        {.choices = Constants::TIME_PATTERN,
         .sChosen = Settings::TIME_FORMAT(),
         .label = &asItIs,
         .write = [](int i) { Settings::TIME_FORMAT(Constants::TIME_PATTERN[i]); }},
    };
    for (const SteppedSetting& setting : settings) {
        y += StepperGap;
        addStepper(y, setting);
        y += Style::BUTTON_HEIGHT();
    }
}

void GUISettingsGameOthers::addStepper(double y, const SteppedSetting& setting)
{
    constexpr double Width = 180;
    QStringList aLabels;
    for (const Literal& sChoice : setting.choices)
        aLabels.append(setting.label(sChoice));
    const auto stepper = make<GUI_KQ_TextStepper>(getContainer());
    stepper->setSize(Width, Style::BUTTON_HEIGHT());
    stepper->move((_width - Width) / 2, y, Rounded);
    stepper->addItems(aLabels, int(std::ranges::find(setting.choices, setting.sChosen) - setting.choices.begin()));
    stepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISettingsGameOthers::onStep});
    _steppers.append({stepper, setting.write});
}

void GUISettingsGameOthers::onStep(const ElementEvent& event)
{
    const auto stepped = std::ranges::find(_steppers, event.element(), &Stepper::stepper);
    stepped->write(stepped->stepper->getSelectedIndex());
}

void GUISettingsGameOthers::onReset()
{
    Settings::STARS_CONFIRMATION(true);
    _resetCall.start(NewsGateway::showAllKinds(), {});
}

void GUISettingsGameOthers::onTrivialBox()
{
    // After a refusal the box shows again what the gateway has.
    _trivialCall.start(NewsGateway::hideTrivial(_boxTrivial->bIsSelected()), {},
                       {this, &GUISettingsGameOthers::updateTrivialBox});
}

void GUISettingsGameOthers::updateTrivialBox()
{
    _boxTrivial->select(DataStorage::dataConfigClub()->club_config[u"userevent_hide_trivial"_s].toInt() != 0);
}

void GUISettingsGameOthers::onMenuLabels() { Settings::MENU_LABELS_ON(_boxMenuLabels->bIsSelected()); }
