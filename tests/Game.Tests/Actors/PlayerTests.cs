/*
 * Checks the player's view of the core's work record: hit points, item counts, shop goods and
 * smith's pieces, and the weapons that a player holds. LocalMember allocates the record in native
 * memory and ties it to a player, so a test writes fields through Work and reads them back through
 * Player. Disposing it destroys the player before the record is freed, which is why the tests hold
 * it in a using.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.Actors;

public unsafe class PlayerTests : ActorTest
{
    [Fact]
    public void The_local_member_is_known_from_its_initialisation_to_its_end_and_alone_gives_the_control_back()
    {
        var (other, own) = (Spawn<Player>("c100"), Spawn<Player>("c200"));
        other.InitializedOrvel();
        Assert.Null(Player.GetMyPlayer());
        // Before a record is attached the player answers with neutral values instead of reading
        // through a null pointer.
        Assert.Equal((false, -1, CommandType.COMMAND_NASHI, 0, false),
            (own.IsReady(), own.NowHp, own.CheckCommand(0), own.GetIdxComList(), own.IsRock()));

        using (var member = new LocalMember(own))
        {
            Passes(other);
            Passes(own);
            member.Work.m_base.m_hpNow = 5;
            Assert.Equal(5, Player.GetMyPlayer()!.NowHp);
            // Only the local member may hand over control, so this call on the other player must
            // leave the driver unchanged.
            other.ObjAdapter.SetUserControlFlag(true);
            Assert.False(Driver.UserControl);
            own.ObjAdapter.SetUserControlFlag(true);
            Assert.True(Driver.UserControl);
        }
        Assert.Null(Player.GetMyPlayer());
    }

    /// <summary>
    /// Counts from 0 to 99 are accepted and 0 is stored as -1. Anything else, or an item outside 0
    /// to 999, leaves the 7 that the test filled in.
    /// </summary>
    [Theory]
    [InlineData(999, 99, 99)]
    [InlineData(999, 0, -1)]
    [InlineData(999, 100, 7)]
    [InlineData(999, -1, 7)]
    [InlineData(1000, 5, 7)]
    [InlineData(-1, 5, 7)]
    public void Item_counts_that_cannot_be_are_refused(int item, int count, short stored)
    {
        using var member = new LocalMember(World);
        ((Span<short>)member.Work.m_item_array).Fill(7);
        member.Player.SetItemNum(item, count);
        var items = new short[1100];
        member.Player.GetFullItemArray(items);
        Assert.Equal((stored, 7, 0), (items[999], items[1000], member.Work.m_numItem));
        // The stored -1 reads as a count of 0, and so does item 1000, although its slot holds 7.
        Assert.Equal((Math.Max(0, (int)stored), 0), (member.Player.GetItemNum(999), member.Player.GetItemNum(1000)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2)]
    [InlineData(40, 16)]
    public void Behind_the_goods_of_a_shop_stands_nothing(short count, int goods)
    {
        using var member = new LocalMember(World);
        ((Span<short>)member.Work.m_shopData.m_item_array).Fill(3);
        // A count of 40 is more than the 16 slots and is cut to 16. Every slot of the record holds
        // 3, so a -1 behind the goods can come only from the count.
        member.Work.m_shopData.m_item_cnt = count;
        var items = new short[16];
        member.Player.GetShopItems(items);
        Assert.Equal([.. Enumerable.Repeat<short>(3, goods), .. Enumerable.Repeat<short>(-1, 16 - goods)], items);
    }

    /// <summary>
    /// Wearers of 0 exclude nobody. For tribe 1, 0x22 suits sex 1, while 0x12 suits sex 2 but not
    /// sex 1. 0x0D has bit 1 clear and leads to the other piece, 3. An own piece of 0 also leads to
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(0x00, 1, 1, 2, 2)]
    [InlineData(0x22, 1, 1, 2, 2)]
    [InlineData(0x12, 1, 1, 2, 3)]
    [InlineData(0x12, 1, 2, 2, 2)]
    [InlineData(0x0D, 1, 0, 2, 3)]
    [InlineData(0x00, 1, 0, 0, 3)]
    public void The_smith_makes_the_tribes_own_piece_if_it_fits_and_else_another(ushort wearers, ushort tribe, ushort sex, ushort own,
        int made)
    {
        using var member = new LocalMember(World);
        (member.Work.m_family, member.Work.m_sex) = (tribe, sex);
        // The table lies on this method's stack, so every call that reads it has to happen before
        // the method returns.
        var table = stackalloc CRomItemWork[4];
        GameProxy.RegisterWork((nint)table, 0);
        (table[1].m_se[tribe], table[1].m_se[3], table[2].m_equip) = (own, 3, wearers);
        Assert.Equal((made, -1), (member.Player.GetSmithItem(1), member.Player.GetSmithItem(0)));
    }

    [Fact]
    public void A_weapon_waits_for_its_holder_then_turns_to_stone_and_goes_with_him()
    {
        const int handle = 121;
        PackModel<Weapon>("w001");
        var request = new LoadWeaponParam { modelId = 1 };
        var (sword, shield) = (Weapon.CreateWeapon(request)!, Weapon.CreateWeapon(request)!);
        // Nobody is registered under the handle yet, so the sword waits for DelayLoad. The shield
        // is attached after that and finds its holder at once.
        sword.Attach(handle, "r_item", enableDelayLoad: true);
        using var member = new LocalMember(Spawn<Player>("c100"));
        var holder = member.Player.ObjAdapter;
        NativeObjDatabase.Instance.Add(handle, holder);
        Weapon.DelayLoad(handle);
        shield.Attach(handle, "l_item", enableDelayLoad: true);
        Assert.Equal((sword, shield, "r_item"), (holder.GetWeapon(), holder.GetShield(), sword.Owner.Parent!.Name));

        // Entry 3 of the states turns the member to stone, and the weapon must take the matching
        // shader along with him.
        member.Work.m_base.m_sta_array[3] = 1;
        Play(member.Player, 2);
        Assert.Equal((true, $"{Solid}_Stone", $"{Solid}_Stone"),
            (sword.IsDrawing, MaterialOf(member.Player).Shader, MaterialOf(sword).Shader));
        // He recovers while he fades.
        record.m_update |= UpdateStatus.UPDATE_FORCE_ALPHA1;
        // While alpha is 0.5 the end of the stone state must lead to the translucent shader. Only
        // an alpha of 1 brings back the solid one.
        record.m_alphaWork = 0.5f;
        Play(member.Player, 1);
        member.Work.m_base.m_sta_array[3] = 0;
        Play(member.Player, 2);
        Assert.Equal(($"{Solid}_Translucent", $"{Solid}_Translucent"), (MaterialOf(member.Player).Shader, MaterialOf(sword).Shader));
        record.m_alphaWork = 1;
        Play(member.Player, 1);
        Assert.Equal((Solid, Solid), (MaterialOf(member.Player).Shader, MaterialOf(sword).Shader));

        // The same request now names the shield by its instance and bone, so that the sword in the
        // other hand stays.
        request.instanceId = shield.GetQuendInstanceId();
        FixedText.Write(request.boneName, "l_item");
        Weapon.ReleaseWeapon(handle, request);
        // With no update bits left the holder is no longer drawn, and the sword has to disappear
        // with him.
        record.m_update = 0;
        Play(member.Player, 1);
        Assert.Equal((true, sword, false), (shield.IsDestroyed, holder.GetWeapon(), sword.IsDrawing));
    }
}
