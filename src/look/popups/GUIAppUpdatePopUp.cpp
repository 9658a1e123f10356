#include "look/popups/GUIAppUpdatePopUp.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/loading/TextAssets.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIAppUpdatePopUp::constructed()
{
    GUIPopUp::constructed();
    styleGUIPopUp()->styleGUIWindow->bDrawCloseButton = false;
    styleGUIPopUp()->sButtonNegLabelText = TextAssets::getLang(u"label_update_now_caps"_s);
    setSize(300, 200);
    // The popup grows for languages that need more room.
    constexpr double Gap = 8;
    const double nEnd = _txtMessage->y() + _txtMessage->height() + Gap;
    if (nEnd > btnNo()->y())
        resize(_width, _height + nEnd - btnNo()->y());
}

void GUIAppUpdatePopUp::doResize()
{
    GUIPopUp::doResize();
    placeButton();
}

// Moves the button to the middle, and a little up from where the window has just put it.
void GUIAppUpdatePopUp::placeButton()
{
    btnNo()->move((getContainerWidth() - btnNo()->width()) / 2, btnNo()->y() - Style::MARGIN_STD());
}

void GUIAppUpdatePopUp::build()
{
    constexpr double Margin = 20, PanelSize = 75, PictureSize = 50, TextFromPanel = 10;
    GUIPopUp::build();
    setTitle(TextAssets::getLang(u"label_update_required_caps"_s));
    // The popup keeps only its other button, which closes it.
    btnYes()->hide();
    placeButton();

    const auto panel = make<GUI_KQ_Content>(getContainer());
    panel->styleGUIContent()->rounding = Rounding();
    panel->move(Margin, Margin);
    panel->setSize(PanelSize, PanelSize);
    const auto picture = make<GUIImage>(panel->getContainer());
    picture->setSize(PictureSize, PictureSize);
    picture->move((PanelSize - PictureSize) / 2, (PanelSize - PictureSize) / 2);
    picture->loadImage(u"images/maintenance_cone.swf"_s);

    const double x = PanelSize + 2 * Margin;
    _txtMessage = makeText(getContainer(), {x, Margin + TextFromPanel, getContainerWidth() - x - Margin},
                           greyText().wrapped().lineSpacing(3));
    _txtMessage->setText(TextAssets::getLang(u"text_update_required_caps"_s));
}
