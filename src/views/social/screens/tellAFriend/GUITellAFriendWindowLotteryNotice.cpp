#include "views/social/screens/tellAFriend/GUITellAFriendWindowLotteryNotice.h"

#include "core/config/BuildSettings.h"
#include "core/events/TextLinkEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "runtime/window/Device.h"

static constexpr double Edge = 26;

void GUITellAFriendWindowLotteryNotice::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(460, 250);
}

void GUITellAFriendWindowLotteryNotice::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
}

void GUITellAFriendWindowLotteryNotice::build()
{
    constexpr double Gap = 14;
    GUI_KQ_Window::build();
    setTitle(GLocale::getLang(u"label_raffle_taf_requirements"_s));
    btnOk()->move((_width - btnOk()->width()) / 2, GUIElement::Unset, Rounded);
    const Ref<GUITextHtml> rules = addText(Edge, u"text_raffle_taf_requirements"_s, u"link"_s,
                                           u"label_raffle_taf_requirements_link"_s, u"raffleTerms"_s);
    addText(Edge + rules->textHeight() + Gap, u"text_raffle_taf_requirements_2"_s, u"blog"_s, u"label_blog"_s,
            u"raffleBlog"_s);
}

Ref<GUITextHtml> GUITellAFriendWindowLotteryNotice::addText(double y, const QString& sLocaId, const QString& sVariable,
                                                            const QString& sLocaLink, const QString& sPage)
{
    const QString sCountry = UtilsLoca::splitLcode(DataStorage::dataAccount()->lcode);
    const QString sWords = GLocale::getLang(sLocaLink), sAddress = BuildSettings::current().page(sPage, sCountry);
    // Without such a page the words are there, but no link.
    const QString sLink =
        sAddress.isEmpty() ? sWords
                           : GUITextHtml::createLinkTag(sWords, Value::record({{u"address"_s, linkAddress(sAddress)}}));
    Ref<GUITextHtml> text = makeText<GUITextHtml>(getContainer(), {Edge, y, getContainerWidth() - 2 * Edge},
                                                  greyText().wrapped().lineSpacing(4), sLocaId,
                                                  Value::record({{sVariable, markup(sLink)}}));
    text->addEventListener(TextLinkEvent::CLICK_EVENT, {this, &GUITellAFriendWindowLotteryNotice::onLink});
    return text;
}

void GUITellAFriendWindowLotteryNotice::onLink(const TextLinkEvent& event)
{
    openAddress(event.oLinkData()[u"address"_s].toText());
}
