using Velmor.Game.Caravan;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Save;

public class ImitationTests : SaveRun
{
    // Member 1 holds item 120, member 2 item 121, the unused member 3 item 122. Event flags 8 and 9 are set.
    [Theory]
    [InlineData(Imitation_GetType.ITEM, 120, 121, true)]
    [InlineData(Imitation_GetType.ITEM, 120, 122, false)]
    [InlineData(Imitation_GetType.ITEM, 1200, -1, true)]
    [InlineData(Imitation_GetType.STAMP, 8, 9, true)]
    [InlineData(Imitation_GetType.STAMP, 8, 2047, false)]
    [InlineData(Imitation_GetType.STAMP, 8, 2048, true)]
    public void A_look_opens_when_all_its_conditions_hold(Imitation_GetType type, int first, int last, bool opens)
    {
        const int Id = 34;
        (Looks[0].TYPE, Looks[0].Val, Looks[0].Opt_02) = (type, first, last);
        for (var index = 1; index <= 3; index++) Member(index).m_item_array[119 + index] = 1;
        (Member(1).m_bUse, Member(2).m_bUse, Member(3).m_bUse) = (1, 1, 0);
        Game.m_evtFlag_top[1] = 0b11;

        Application.ChkImitationOpenFlg_Item();
        Assert.Equal(opens && type == Imitation_GetType.ITEM, Application.GetImitationOpenFlg(Id));
        Application.UpdateImitationOpenFlg();
        Assert.Equal(opens, Application.GetImitationOpenFlg(Id));
        Assert.Equal(opens && type == Imitation_GetType.ITEM, Application.ChkOpen_ImitationItem(first));
    }

    [Theory]
    [InlineData(Imitation_GetType.STAMP)]
    [InlineData(Imitation_GetType.ITEM)]
    public void A_room_s_flags_and_the_items_of_others_open_nothing(Imitation_GetType type)
    {
        Looks[0].TYPE = type;
        Looks[0].Val = 8;
        Game.m_evtFlag_top[1] = 1;
        Member(0).m_bUse = 1;
        Member(0).m_item_array[8] = 1;
        var room = FakeRoom.Join(Controller, seat: 1);

        Application.UpdateImitationOpenFlg();
        Assert.False(Application.GetImitationOpenFlg(Looks[0].ID));
        room.IsRoomConnected = false;
        Application.UpdateImitationOpenFlg();
        Assert.True(Application.GetImitationOpenFlg(Looks[0].ID));
    }
}
