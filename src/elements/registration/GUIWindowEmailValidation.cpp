#include "elements/registration/GUIWindowEmailValidation.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/registration/GUIWindowEmailRegistration.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

void GUIWindowEmailValidation::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    setSize(440, 380);
}

void GUIWindowEmailValidation::build()
{
    constexpr double Inset = 32, Margin = 20, AboveButton = 48, BelowButton = 20;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_ack_needed_caps"_s);
    const auto panel = make<GUIInfoContainer>(getContainer());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move(Inset, Inset);
    panel->setSize(getContainerWidth() - 2 * Inset, getContainerHeight() - 2 * Inset);

    const auto addText = [&](const QString& sLocaId, double y) {
        return makeText<GUITextHtml>(panel->getContainer(), {Margin, y, panel->width() - 2 * Margin},
                                     greyText().wrapped(), sLocaId);
    };
    const auto btnAgain =
        makeButton(panel->getContainer(), {}, u"label_again_caps"_s, {this, &GUIWindowEmailValidation::onAgain});
    const double nTextEnd = Margin + addText(u"text_ack_needed"_s, Margin)->textHeight();
    btnAgain->move((panel->width() - btnAgain->width()) / 2, nTextEnd + AboveButton, Rounded);
    addText(u"text_ack_needed2"_s, btnAgain->y() + btnAgain->height() + BelowButton);
}

void GUIWindowEmailValidation::onAgain()
{
    make<GUIWindowEmailRegistration>()->setInfo(u"text_verify_needed"_s);
    close();
}
