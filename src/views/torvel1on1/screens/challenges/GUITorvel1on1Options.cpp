#include "views/torvel1on1/screens/challenges/GUITorvel1on1Options.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double Margin = 18, Gap = 12, StakeHeight = 92;

GUITorvel1on1Options::GUITorvel1on1Options(Sprite* spParent, Torvel1on1State::Contest contest, bool bDirect)
    : GUIElement(spParent),
      _contest(contest),
      _bDirect(bDirect)
{}

int GUITorvel1on1Options::nRound() const
{
    // The chain is the cup as the server knows it. It stays known after the cup's end, and doesn't count then.
    const Torvel1on1State state;
    return state.hasActiveChain() ? state.chain()->current : 0;
}

bool GUITorvel1on1Options::needsHandicap() const
{
    return _contest == Torvel1on1State::Cup && Torvel1on1Cups::needsHandicap(nRound());
}

void GUITorvel1on1Options::build()
{
    constexpr double MostRowHeight = 60;
    const auto& config = DataStorage::dataConfigTorvel1on1();
    // The form for a search has no box for the handicap once the running cup is past the first round that needs one.
    // In the cup send() sets it then. A single match has no box either, and is played without a handicap.
    const bool bHasHandicap = _bDirect || nRound() < config->chainHandicapRound;
    const bool bHasStrengths = !_bDirect && config->strengthTypes.values().size() > 1;
    // Overtime and penalties always have a row. A last one may follow for the prepayment or the strength.
    const int nRows = 2 + bHasHandicap + (_bDirect || bHasStrengths);
    _nRowHeight = std::floor(std::min(MostRowHeight, (_height - StakeHeight - Gap) / nRows));
    _spRules = addPanel(0, nRows * _nRowHeight);
    for (int nRow = 1; nRow < nRows; ++nRow)
        Pen(_spRules).drawEmbossLine(Margin, nRow * _nRowHeight, _width - Margin, nRow * _nRowHeight, !Pen::Vertical);
    double y = 0;
    if (bHasHandicap) {
        _handicap = addOption(std::exchange(y, y + _nRowHeight), u"handicap"_s, u"label_handicap"_s);
        if (needsHandicap()) {
            _handicap->select();
            _handicap->disable(GLocale::getLang(u"text_handicap_needed"_s));
        }
    }
    _overtime = addOption(std::exchange(y, y + _nRowHeight), u"overtime"_s, u"label_extension"_s);
    _penalty = addOption(std::exchange(y, y + _nRowHeight), u"penalty"_s, u"label_penalty"_s);
    if (_bDirect) {
        _prepay = addOption(y, u"prepay"_s, u"label_option_prepay"_s);
        _prepay->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITorvel1on1Options::update});
    } else if (bHasStrengths) {
        buildStrengths(y);
    }
    buildStake(nRows * _nRowHeight + Gap);
    update();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUITorvel1on1Options::update});
}

KQSprite* GUITorvel1on1Options::addPanel(double y, double nHeight)
{
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->setSize(_width, nHeight);
    panel->move(0, y);
    return panel->getContainer();
}

Ref<GUICheckBox> GUITorvel1on1Options::addOption(double y, const QString& sName, const QString& sLocaLabel)
{
    Ref<GUICheckBox> box = make<GUI_KQ_CheckBox>(_spRules);
    box->name(sName);
    box->setSize(GUI_KQ_CheckBox::STANDARD_SIZE, GUI_KQ_CheckBox::STANDARD_SIZE);
    box->move(Margin, y + (_nRowHeight - box->height()) / 2, Rounded);
    box->setLocaLabel(sLocaLabel);
    box->fitLabel(_width - 2 * Margin);
    return box;
}

void GUITorvel1on1Options::buildStrengths(double y)
{
    constexpr double Height = 26;
    QStringList texts;
    for (const Value& type : DataStorage::dataConfigTorvel1on1()->strengthTypes.values())
        texts.append(GLocale::getLang(u"label_option_"_s + type.toText()));
    _strengths = make<GUI_KQ_TextStepper>(_spRules);
    _strengths->name(u"strength"_s);
    _strengths->setSize(_width - 2 * Margin, Height);
    _strengths->move(Margin, y + (_nRowHeight - Height) / 2, Rounded);
    _strengths->addItems(texts);
}

void GUITorvel1on1Options::buildStake(double y)
{
    constexpr double Caption = 20, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;
    const Value types = DataStorage::dataConfigTorvel1on1()->paymentTypes;
    KQSprite* const panel = addPanel(y, StakeHeight);
    _txtStake = makeText(panel, {Margin, Gap, _width - 2 * Margin, Caption}, greyBoldText());
    const double yButtons = StakeHeight - Margin - ButtonHeight, w = (_width - 2 * Margin - Gap) / 2;
    double x = Margin;
    if (types.has(u"mp"_s)) {
        _btnMatchPoints =
            makeButton<GUIOrderButton<>>(panel, {std::exchange(x, x + w + Gap), yButtons, w, ButtonHeight}, {},
                                         {this, &GUITorvel1on1Options::onMatchPoints}, u"pay_mp"_s);
    }
    if (types.has(u"stars"_s)) {
        _btnStars = makeButton<GUISpendStarsButton>(panel, {x, yButtons, w, ButtonHeight}, {}, {}, u"pay_stars"_s);
        _btnStars->sells([this] {
            // For another club, or for both managers, it is another deal even at the same price.
            return Deal{
                .sWhat =
                    u"one-on-one %1 %2"_s.arg(_oClub[u"club_id"_s].toUInt()).arg(_prepay && _prepay->bIsSelected()),
                .nStars = price(u"stars"_s)};
        });
        _btnStars->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITorvel1on1Options::update});
        _btnStars->addEventListener(DecisionEvent::EVENT, {this, &GUITorvel1on1Options::onStars});
    }
}

Value GUITorvel1on1Options::costs() const
{
    return _contest == Torvel1on1State::Cup ? Torvel1on1Cups::costs(nRound())
                                            : DataStorage::dataConfigTorvel1on1()->defaultCosts;
}

int GUITorvel1on1Options::price(const QString& sType) const
{
    return costs()[sType].toInt() * (_prepay && _prepay->bIsSelected() ? 2 : 1);
}

void GUITorvel1on1Options::setOpponent(const Value& oClub, const QString& sObstacle)
{
    _oClub = oClub;
    _sObstacle = sObstacle;
    // Until a club is chosen, there is nobody for whom the player could pay.
    const bool bIsClub = OneOnOneGateway::isClub(oClub[u"club_id"_s].toUInt(), oClub[u"club_db"_s].toText());
    if (bIsClub) {
        _prepay->enable();
    } else {
        _prepay->select(false);
        _prepay->disable();
    }
    update();
}

void GUITorvel1on1Options::update()
{
    _txtStake->setColor(_sObstacle.isEmpty() ? UtilsColor::COLOR_TEXT_DARKGREY_BOLD : UtilsColor::COLOR_RED);
    _txtStake->setLocaText(_sObstacle.isEmpty() ? u"label_stake"_s : _sObstacle);
    // Enables the button, unless the form is on its way, there is an obstacle, or the player lacks what he has to pay.
    const auto enable = [this](GUI_KQ_Button& button, const QString& sLack) {
        const QString& sReason = _sObstacle.isEmpty() ? sLack : _sObstacle;
        if (_bIsSent)
            button.disableLoading();
        else if (sReason.isEmpty())
            button.enable();
        else
            button.disable(GLocale::getLang(sReason));
    };
    if (_btnMatchPoints) {
        const int nPrice = price(u"mp"_s);
        _btnMatchPoints->setLocaLabel(u"label_pay_mp"_s, Value::record({{u"0"_s, nPrice}}));
        const bool bIsShort = DataStorage::dataVirtualClubResources()->matchpoints < nPrice;
        enable(*_btnMatchPoints, bIsShort ? u"text_notickets"_s : QString());
    }
    if (_btnStars) {
        _btnStars->updatePrice();
        _btnStars->setLocaLabel(u"label_pay_stars"_s, Value::record({{u"0"_s, _btnStars->nCurrStarsValue()}}));
        // Too few stars don't disable this button, since it then leads to the shop.
        enable(*_btnStars, {});
    }
}

void GUITorvel1on1Options::onMatchPoints() { send(u"mp"_s); }

void GUITorvel1on1Options::onStars(const DecisionEvent& event)
{
    if (event.bYes())
        send(u"stars"_s);
}

void GUITorvel1on1Options::send(const QString& sPaymentType)
{
    const auto isSet = [](const Ref<GUICheckBox>& box) { return box && box->bIsSelected(); };
    const Value types = DataStorage::dataConfigTorvel1on1()->strengthTypes;
    // Where a handicap is needed, the form may have no box for it.
    const OneOnOneTerms terms{
        .bHandicap = needsHandicap() || isSet(_handicap),
        .bOvertime = isSet(_overtime),
        .bPenalty = isSet(_penalty),
        .sStrengthType = types.values().value(_strengths ? _strengths->getSelectedIndex() : 0).toText(),
        .sPaymentType = sPaymentType};
    setSent(true);
    // After a success there is nothing to do: the news of the new state takes the form away.
    _sending.start(_bDirect ? OneOnOneGateway::challenge(_contest, _oClub[u"club_id"_s].toUInt(),
                                                         _oClub[u"club_db"_s].toText(), terms, isSet(_prepay))
                            : OneOnOneGateway::findOpponent(_contest, terms),
                   {}, {this, &GUITorvel1on1Options::onRefused}, u"torvel1on1adhoc"_s);
}

void GUITorvel1on1Options::onRefused()
{
    if (_btnStars)
        _btnStars->endPayment();
    setSent(false);
}

void GUITorvel1on1Options::setSent(bool bIsSent)
{
    _bIsSent = bIsSent;
    update();
    _screenBus.dispatchMessage({Torvel1on1Message::FORM_SENT, Value::record({{u"bIsSent"_s, bIsSent}})});
}

// The panel for a search

void GUITorvel1on1MatchAutomatic::build()
{
    constexpr double Edge = 16;
    constexpr bool Direct = true;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_auto_setup_caps"_s);
    const auto options = make<GUITorvel1on1Options>(getContainer(), _contest, !Direct);
    options->setSize(getContainerWidth() - 2 * Edge, getContainerHeight() - 2 * Edge);
    options->move(Edge, Edge);
}
