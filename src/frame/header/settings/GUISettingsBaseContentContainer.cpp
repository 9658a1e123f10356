#include "frame/header/settings/GUISettingsBaseContentContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/KQSound.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"

void GUISettingsBaseContentContainer::init()
{
    GUIContextContainer::init();
    StyleGUISimpleContextContainer& bubble = *styleGUISimpleContextContainer();
    bubble.bOpeningOnBuild = bubble.bDestroyOnClose = false;
    bubble.nPeakHeightFactor = 8;
    bubble.nPeakWidthFactor = 24;
    StyleGUIContextContainer& context = *styleGUIContextContainer();
    context.bDrawLightBG = true;
    context.bTitleBar = context.bEnableCloseButton = context.bEnableBackgroundClickListener = false;
}

void GUISettingsBaseContentContainer::build()
{
    GUIContextContainer::build();
    setContentSize();
    initContent();
    setMenuData();
}

void GUISettingsBaseContentContainer::setContentSize() { resize(_nContainerWidth, _nContainerHeight); }

void GUISettingsBaseContentContainer::close(bool) { GUIContextContainer::close(false); }

Ref<GUI_KQ_CheckBox> GUISettingsBaseContentContainer::createCheckBox(const QString& sLabel, Sprite* spParent,
                                                                     bool bIsSelected, double nSize)
{
    const auto box = make<GUI_KQ_CheckBox>(spParent);
    box->styleGUICheckBox()->styleGUITextLabel->bBold = false;
    box->setSize(nSize, nSize);
    box->setLabel(sLabel);
    box->select(bIsSelected);
    return box;
}

void GUISettingsBaseContentContainer::playErrorSound() const
{
    KQSound::getInstance()->play(u"sounds/sfx_error1.mp3"_s);
}

void GUISettingsBaseContentContainer::drawSeparator(double y)
{
    Pen pen(ShapePool::getShape(getContainer()));
    pen.lineStyle(1, UtilsColor::COLOR_TEXT_LIGHTGREY);
    pen.drawDottedLine(MARGIN, y, _width - MARGIN, y);
}

Ref<GUI_KQ_Button> GUISettingsBaseContentContainer::buildResetRow()
{
    constexpr double Top = 18, ButtonTop = 22, TextWidth = 150, ButtonWidth = 110;
    makeText(getContainer(), {MARGIN, Top, TextWidth}, greyText().wrapped().lineSpacing(4), u"text_reset_events"_s);
    return makeButton(getContainer(), {_width - MARGIN - ButtonWidth, ButtonTop, ButtonWidth, Style::BUTTON_HEIGHT()},
                      u"label_reset_caps"_s);
}
