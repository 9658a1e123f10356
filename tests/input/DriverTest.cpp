#include "support/Driver.h"

#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"

#include <QApplication>
#include <QLineEdit>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTcpServer>
#include <QTcpSocket>

#include <gtest/gtest.h>

namespace {

struct Label : Sprite {
    Label(const QString& text, double x, Rgb color = 0xFF0000) : text(text)
    {
        this->x(x);
        graphics().beginFill(color);
        graphics().drawRect(0, 0, 100, 100);
        graphics().endFill();
    }
    void constructed() override { addEventListener(PointerEvent::CLICK, {this, &Label::onClick}); }
    void onClick() { ++taps; }
    QString shownText() const override { return text; }

    QString text;
    int taps = 0;
};

// Answers every request, or none.
struct Host {
    explicit Host(bool silent)
    {
        server.listen(QHostAddress::LocalHost);
        QObject::connect(&server, &QTcpServer::newConnection, &server, [this, silent] {
            QTcpSocket* socket = server.nextPendingConnection();
            if (!silent)
                QObject::connect(socket, &QTcpSocket::readyRead, socket,
                                 [socket] { socket->write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"); });
        });
    }
    QNetworkRequest request() const
    {
        return QNetworkRequest(QUrl(u"http://127.0.0.1:%1/"_s.arg(server.serverPort())));
    }
    QTcpServer server;
};

} // namespace

TEST(Driver, FindsWhatThePlayerSees)
{
    Driver driver;
    Stage* stage = Stage::getInstance();
    const auto save = make<Label>(u"Save"_s, 0), covered = make<Label>(u"Save"_s, 0),
               away = make<Label>(u"Away"_s, 5000), hidden = make<Label>(u"Hidden"_s, 200),
               welcome = make<Label>(u"Welcome back, Jo!"_s, 300);
    hidden->visible(false);
    welcome->name(u"greeting"_s);
    for (const auto& label : {covered, save, away, hidden, welcome})
        stage->addChild(label);

    driver.tap(u"Save"_s);
    driver.tap(u"Welcome back"_s);
    driver.tap(u"greeting"_s);
    EXPECT_EQ(save->taps, 1);
    EXPECT_EQ(covered->taps, 0);
    EXPECT_EQ(welcome->taps, 2);
    EXPECT_FALSE(driver.sees(u"Away"_s));
    EXPECT_FALSE(driver.sees(u"Hidden"_s));
    try {
        driver.tap(u"Hidden"_s);
        ADD_FAILURE() << "Tapped what is hidden";
    } catch (const Error& error) {
        EXPECT_EQ(error.message(), u"\"Hidden\" is not to be seen, only: Save | Save | Welcome back, Jo!");
    }
}

TEST(Driver, ShowsAndFillsNativeFields)
{
    Driver driver;
    Stage::getInstance()->addChild(make<Label>(u"Red"_s, 0));
    driver.wait(0);
    auto* field = new QLineEdit(QApplication::activeWindow());
    field->setGeometry(200, 0, 300, 60);
    field->setStyleSheet(u"background: #00ff00"_s);
    field->show();
    field->setFocus();
    driver.type(u"Größe 1"_s);
    EXPECT_EQ(field->text(), u"Größe 1");

    driver.shot(u"driver"_s);
    const QImage shot(qEnvironmentVariable("KQ_SHOTS") + u"/driver.png"_s);
    EXPECT_EQ(shot.size(), QSize(1280, 720));
    EXPECT_EQ(shot.pixel(50, 50), 0xFFFF0000);
    EXPECT_EQ(shot.pixel(450, 50), 0xFF00FF00);
    EXPECT_EQ(shot.pixel(150, 50), 0xFF000000);
}

TEST(Driver, TimeStandsStillUntilTheHostHasAnswered)
{
    Driver driver;
    QNetworkAccessManager network(QCoreApplication::instance());
    const Host host(false), silentHost(true);
    const QNetworkReply* answered = network.get(host.request());
    driver.wait(0);
    EXPECT_TRUE(answered->isFinished());

    const QNetworkReply* unanswered = network.get(silentHost.request());
    driver.wait(60);
    EXPECT_FALSE(unanswered->isFinished());
}
