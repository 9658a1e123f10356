#include "game/gateway/ClubGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

static Order change(const QString& sAction, const Value& oParams, const Trace& trace)
{
    return {Remote::setElement(Data_club::DATA_ID, DataStorage::dataClub()->club_id, sAction, oParams), trace};
}

Ref<RPCRequest> ClubGateway::judgeName(const QString& sName)
{
    return Remote::processData(u"checkClubname"_s, nullptr, Value::record({{u"clubname"_s, sName}}));
}

Order ClubGateway::rename(const QString& sName)
{
    return change(u"club_name"_s, Value::record({{u"name"_s, sName}}), [] { return DataStorage::dataClub()->name; });
}

Ref<RPCRequest> ClubGateway::nicknames() { return Remote::getElements(Data_nickname::DATA_ID, Remote::AnyCountry); }

Order ClubGateway::setNickname(qint64 nNickname)
{
    return change(u"set_nickname"_s, Value::record({{u"nickname_id"_s, nNickname}}), Trace::sendAgain());
}

Ref<RPCRequest> ClubGateway::logoDesigns() { return Remote::getElements(Data_logo_type::DATA_ID, Remote::AnyCountry); }

Ref<RPCRequest> ClubGateway::shirtDesigns()
{
    return Remote::getElements(Data_jersey_type::DATA_ID, Remote::AnyCountry);
}

Order ClubGateway::setLogo(const Data_v_avatar& logo)
{
    // The gateway calls it custom when the club shows one of the game's designs.
    return change(u"set_logo"_s,
                  Value::record({{u"set_custom_logo"_s, logo.standard_logo_active == 1},
                                 {u"logo_type_id"_s, logo.v_logo_type_id},
                                 {u"logo_color1"_s, logo.v_logo_color1},
                                 {u"logo_color2"_s, logo.v_logo_color2}}),
                  Trace::sendAgain());
}

Order ClubGateway::setShirt(bool bHome, const Data_jersey_type& design, qint64 nColor1, qint64 nColor2)
{
    return change(u"set_jersey"_s,
                  Value::record({{u"jersey_type_id"_s, design.jersey_type_id},
                                 {u"jersey_color1"_s, nColor1},
                                 {u"jersey_color2"_s, nColor2},
                                 {u"home"_s, bHome}}),
                  Trace::sendAgain());
}

Ref<RPCRequest> ClubGateway::setCounter(const QString& sCounter, int nCount)
{
    return Remote::processData(u"SetClubConfig"_s, sCounter, Value::record({{u"val"_s, nCount}}));
}
