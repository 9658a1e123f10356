#include "views/club/screens/merchandising/GUIMdseChartTab.h"

#include "core/util/GLocale.h"
#include "game/gateway/MerchandisingGateway.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/merchandising/GUIMdseContextPanel.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIMdseSalesChart.h"
#include "views/club/screens/merchandising/MdseFigures.h"

void GUIMdseChartTab::build()
{
    _panel = make<GUIInfoContainer>(getContent());
    _panel->setSize(_width, _height);
    _read.panel(_panel);
}

// Reads the figures at each call. The client keeps the answer until something changes.
void GUIMdseChartTab::refresh()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const MdseProduct product = handler.product(handler.nSelected());
    _panel->setLocaTitle(u"label_mdse_sales"_s,
                         Value::record({{u"product"_s, product.type ? mdseProductName(product.sName)
                                                                    : GLocale::getLang(u"label_mdse_all"_s)}}));
    // The chart of another product would stand under the new name until the answer has come.
    if (std::exchange(_nProduct, handler.nSelected()) != handler.nSelected())
        removeChart();
    _read.start(&MerchandisingGateway::sales, {this, &GUIMdseChartTab::onData});
}

void GUIMdseChartTab::onData(const Ref<DataVect>& records)
{
    constexpr double Margin = 14;
    removeChart();
    const QList<MdseDay> days = mdseDays(*records, u"chart_stats"_s, GUIMdseDataHandler::getInstance()->nSelected());
    if (days.isEmpty())
        return _read.showEmpty();
    _chart = make<GUIMdseSalesChart>(_panel->getContainer(), days);
    _chart->setSize(_width - 2 * Margin, _panel->getContainerHeight() - 2 * Margin);
    _chart->move(Margin, Margin);
}

void GUIMdseChartTab::removeChart()
{
    if (const Ref<GUIElement> old = std::exchange(_chart, nullptr))
        old->destroy();
}
