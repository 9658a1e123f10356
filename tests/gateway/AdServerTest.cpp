#include "Game.h"

#include "core/remoteservice/XMLRPC.h"
#include "game/records/DataShop.h"

namespace {

const QString Banner =
    uR"(<?xml version="1.0"?>
<methodResponse>
  <params>
    <param><value><struct>
      <member><name>bannerid</name><value><int>5</int></value></member>
      <member><name>clickUrl</name><value><string>http://x/?a=1&amp;b=2</string></value></member>
      <member><name>aRow</name><value><struct>
        <member><name>filename</name><value><string>cup.png</string></value></member>
      </struct></value></member>
      <member><name>sizes</name><value><array><data>
        <value><double>0.5</double></value><value><boolean>1</boolean></value><value><string/></value>
        <value><i4>3</i4></value><value>text</value>
      </data></array></value></member>
    </struct></value></param>
    <param><value><struct><member><name>width</name><value><int>468</int></value></member></struct></value></param>
  </params>
</methodResponse>)"_s;

} // namespace

TEST(XMLRPC, WritesCallsAsTheAdServerReadsThem)
{
    const Value address = Value::record({{u"remote_addr"_s, u"<&>"}});
    EXPECT_EQ(XMLRPC::createXML(u"view"_s, {address, u"", 4294967295u, true, nullptr, Value::list()}),
              uR"(<methodCall>
  <methodName>phpAds.view</methodName>
  <params>
    <param>
      <value>
        <struct>
          <member>
            <name>remote_addr</name>
            <value>
              <string>&lt;&amp;&gt;</string>
            </value>
          </member>
        </struct>
      </value>
    </param>
    <param>
      <value>
        <string/>
      </value>
    </param>
    <param>
      <value>
        <double>4294967295</double>
      </value>
    </param>
    <param>
      <value>
        <boolean>1</boolean>
      </value>
    </param>
    <param>
      <value>
        <string>null</string>
      </value>
    </param>
    <param>
      <value>
        <array>
          <data/>
        </array>
      </value>
    </param>
  </params>
</methodCall>)"_s);
}

TEST(XMLRPC, ReadsAnswers)
{
    // The values of both parameters come in one record. Those of a type that the ad server does not use, or of none,
    // read as null.
    EXPECT_EQ(XMLRPC::parseXML(Banner).dump(),
              u"{bannerid: 5, clickUrl: \"http://x/?a=1&b=2\", aRow: {filename: \"cup.png\"}, "
              u"sizes: [0.5, true, \"\", null, null], width: 468}"_s);
    // Entities of the sender's own and endless nesting could fill the memory, so such answers are refused.
    const QString entity = u"<!DOCTYPE x [<!ENTITY e \"5\">]>"_s + Banner.section(u'\n', 1);
    const QString deep = QString(Banner).replace(
        u"<int>468</int>"_s, u"<array><data><value>"_s.repeated(100) + u"</value></data></array>"_s.repeated(100));
    for (const QString& other : {QString(), u"garbage"_s, Banner.chopped(20), entity, deep,
                                 u"<methodResponse><fault><value/></fault></methodResponse>"_s})
        EXPECT_EQ(XMLRPC::parseXML(other).keys().size(), 0) << qPrintable(other);
}

TEST_F(GatewayTest, SponsorsHaveTheirOwnBanners)
{
    const auto ask = [&](int banner) {
        const auto sponsor = make<Screen>();
        sponsor->start(RemoteService::getInstance()->phpAdsView(u"127.0.0.1"_s, u"INT"_s,
                                                                Value::record({{u"bannerid"_s, banner}})));
        return sponsor;
    };
    const BuildSettings before = BuildSettings::current();
    BuildSettings settings = before;
    // Without an ad host the call ends at once.
    settings.adHost = u""_s;
    BuildSettings::use(settings);
    EXPECT_EQ(ask(5)->endings.join(u' '), u"result"_s);

    Peer ads;
    settings.adHost = ads.url();
    BuildSettings::use(settings);
    ads.answer = [](const Peer::Request& request) -> Peer::Answer {
        // The conditions for a banner travel as one text, "name:value".
        if (request.body.contains("bannerid:6"))
            return {200, {}};
        if (request.body.contains("bannerid:7"))
            return {404, {}};
        return {200, Banner.toUtf8()};
    };
    const Ref<Screen> sponsors[] = {ask(5), ask(6), ask(7)};
    for (const Ref<Screen>& sponsor : sponsors)
        waitUntil([&] { return !sponsor->endings.isEmpty(); });
    EXPECT_EQ(sponsors[0]->records->getElement<Data_v_openx_banner>()->filename, u"cup.png"_s);
    EXPECT_EQ(sponsors[1]->endings.join(u' '), u"result"_s);
    EXPECT_EQ(sponsors[1]->records->length(), 0);
    EXPECT_EQ(sponsors[2]->endings.join(u' '), u"failure"_s);
    BuildSettings::use(before);
}
