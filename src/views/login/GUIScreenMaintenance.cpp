#include "views/login/GUIScreenMaintenance.h"

#include "core/config/Config.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/HTML.h"
#include "look/background/BackgroundImage.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/net/KeptFiles.h"

#include <QRegularExpression>

namespace {

constexpr double PanelWidth = 473, PanelHeight = 250, Margin = 20;

} // namespace

MaintenanceDataLoader::MaintenanceDataLoader()
{
    _sUrl = Config::GAME_HOST() + u"maintenance.txt"_s;
    // Each loader is asked only once, so it need not wait for a later load().
    bDelayedExecution(false);
    // An old file, which the phone may have kept, would tell a wrong reason and a wrong end.
    KeptFiles::forget(_sUrl);
}

void MaintenanceDataLoader::parse(const Value& data)
{
    static const QRegularExpression lineEnd(u"\r\n|\n|\r"_s);
    // The format has it that a value ends at a second "=".
    for (const QString& line : data.toText().split(lineEnd))
        _oDataMaintenance.set(line.section(u'=', 0, 0), line.section(u'=', 1, 1));
}

void GUIScreenMaintenance::build()
{
    constexpr double BoxSize = 120, ConeSize = 88;
    constexpr bool Bold = true;
    make<BackgroundImage>(getContainer());

    _panel = make<GUI_KQ_Container>(getContainer());
    // setSize() builds the panel, and sizePanel() puts it in the middle.
    _panel->setSize(PanelWidth, PanelHeight);
    sizePanel(PanelHeight);

    const auto box = make<GUI_KQ_Content>(_panel->getContainer());
    box->move(Margin, Margin);
    box->setSize(BoxSize, BoxSize);
    const auto cone = make<GUIImage>(box->getContainer());
    cone->move((BoxSize - ConeSize) / 2, (BoxSize - ConeSize) / 2);
    cone->setSize(ConeSize, ConeSize);
    cone->loadImage(u"images/maintenance_cone.swf"_s);

    const double x = BoxSize + 2 * Margin;
    const auto text = [&](bool bBold) {
        return makeText(_panel->getContainer(), {x, Margin, PanelWidth - x - Margin}, greyText().bold(bBold).wrapped());
    };
    _txtMessage = text(!Bold);
    _txtExpires = text(Bold);
}

void GUIScreenMaintenance::sizePanel(double nHeight)
{
    _panel->resize(PanelWidth, nHeight);
    _panel->move((_width - PanelWidth) / 2, (_height - nHeight) / 2, Rounded);
}

void GUIScreenMaintenance::arrive(const Value& /*args*/)
{
    if (_loader)
        return;
    _loader = make<MaintenanceDataLoader>();
    _loader->load({}, {this, &GUIScreenMaintenance::onLoaded}, {this, &GUIScreenMaintenance::onEnd});
}

// Shows the title also if the host has said nothing more. The next arrive() asks it again.
void GUIScreenMaintenance::onEnd()
{
    _loader = nullptr;
    // The title is English for everybody, as the words below are: the host writes its message in one language, too.
    _panel->setTitle(u"MAINTENANCE"_s);
}

void GUIScreenMaintenance::onLoaded()
{
    constexpr double Gap = 16;
    const Ref<MaintenanceDataLoader> loader = _loader;
    onEnd();
    _txtMessage->setText(gameText(loader->text(u"message"_s)));
    const qint64 nExpires = loader->text(u"expires"_s).toLongLong();
    _txtExpires->setText(nExpires > 0 ? u"Expected completion:\n"_s + Conversion::stampToDateTimeString(nExpires)
                                      : QString());
    _txtExpires->move(Unset, _txtMessage->y() + _txtMessage->height() + Gap);
    const double nTitleBar = _panel->height() - _panel->getContainerHeight();
    sizePanel(std::max(PanelHeight, nTitleBar + _txtExpires->y() + _txtExpires->height() + Margin));
}
