using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Actors;

public class RoomLinkTests : ActorTest
{
    readonly FakeLink link = new();

    delegate void SyncMessage(int id, int type, int key, int value);

    [Theory]
    [InlineData(0, 0x401, true)]
    [InlineData(1, 0x401, false)]
    [InlineData(1, 0x501, false)]
    [InlineData(0, 0x302, false)]
    [InlineData(1, 0x201, true)]
    public void The_host_owns_monsters_and_items_but_not_the_members_of_others(int seat, short number, bool isOwned)
    {
        FakeRoom.Join(Controller, seat);
        Assert.Equal(isOwned, Known<Actor>(number).ObjAdapter.isLocal);
    }

    [Fact]
    public void A_position_counts_five_frames_after_the_cores_notice_and_the_models_arrival()
    {
        Assert.True(Known<Actor>(0x201).ObjAdapter.IsPositionInitialized.CurrentValue);
        var mirror = Known<Actor>(0x301).ObjAdapter;
        var isPlaced = mirror.IsPositionInitialized;
        mirror.Transform.Position = new Vector3(0, 5, 0);
        mirror.OnPositionInitializedNotified();
        Frames(10);
        mirror.Transform.Position = new Vector3(0, 5, 1);
        Frames(5);
        Assert.False(isPlaced.CurrentValue);
        Frames(1);
        Assert.True(isPlaced.CurrentValue);
    }

    [Fact]
    public void A_thing_that_was_made_ahead_waits_for_its_place_too()
    {
        FakeRoom.Join(Controller, seat: 0);
        var thing = Known<Item>(0x501, "f023");
        Assert.False(thing.ObjAdapter.IsPositionInitialized.CurrentValue);
        thing.ObjAdapter.OnPositionInitializedNotified();
        thing.Transform.Position = Vector3.One;
        Frames(6);
        Assert.True(thing.ObjAdapter.IsPositionInitialized.CurrentValue);
    }

    [Fact]
    public void Hearts_are_shared_once_the_core_has_said_so_and_has_told_them()
    {
        var monster = Spawn<Enemy>();
        monster.ObjAdapter.NotifyHpSynchronizable();
        Assert.False(monster.ObjAdapter.IsHpSynchronizable.CurrentValue);
        Play(monster, 1);
        Assert.True(monster.ObjAdapter.IsHpSynchronizable.CurrentValue);
    }

    [Fact]
    public void The_link_is_ready_while_it_can_send_and_the_member_does_not_wait()
    {
        var member = Spawn<Player>("c100");
        var ready = member.ObjAdapter.ReadyNetwork;
        member.ObjAdapter.Network = link;
        Frames(2);
        Assert.Null(ready.CurrentValue);
        link.IsReady = true;
        Frames(1);
        Assert.Same(link, ready.CurrentValue);
        member.NetworkWaiting = true;
        Assert.Null(ready.CurrentValue);
        member.NetworkWaiting = false;
        Assert.Same(link, ready.CurrentValue);
        member.ObjAdapter.Network = null;
        Assert.Null(ready.CurrentValue);
    }

    [Fact]
    public void The_opening_window_ends_sixty_frames_after_the_script_has_loaded()
    {
        FakeRoom.Join(Controller, seat: 0);
        var thing = Known<Actor>(0x201);
        thing.ObjAdapter.Network = link;
        Play(thing, 100);
        ((R3.ReactiveProperty<bool>)Driver.IsScriptLoadComplete).Value = true;
        Play(thing, 60);
        Assert.Equal(0, link.MaskChecks);
        Play(thing, 1);
        Assert.Equal(1, link.MaskChecks);
    }

    [Fact]
    public void Another_players_member_runs_when_its_owner_says_so_and_remembers_that()
    {
        FakeRoom.Join(Controller, seat: 0);
        PackClips("c100", Clip("run", 1));
        var mirror = Known<Player>(0x302, "c100").ObjAdapter;
        mirror.networkAdapter = mirror.Owner.Add<NetworkActorAdapter>();
        mirror.LoadAnimation(1, "run", -1, -1, 0);
        mirror.SetAnimation(1, 1);
        var run = new StartAnimationParam();
        run.Init(1);
        mirror.StartAnimation(ref run);
        Assert.Equal(-1, mirror.animePlayer!.CurrentAnimeIndex);

        mirror.ReceiveAnimation(run);
        Assert.Equal(1, mirror.animePlayer.CurrentAnimeIndex);
        Assert.Equal((false, true, 1), (mirror.GetLastAnimation(2, out _), mirror.GetLastAnimation(1, out var last), last.isForce));
    }

    [Fact]
    public void An_idle_member_that_is_out_of_view_for_three_seconds_is_rescued()
    {
        var rescues = 0;
        Core.On<SyncMessage>("Orvel_ReceiveSyncMessage", (_, type, _, _) => rescues += type == 0x10005 ? 1 : 0);
        FakeRoom.Join(Controller, seat: 0);
        var template = Model<Player>("c100");
        template.Find("c100_root/obj0")!.Name = "obj";
        using var member = new LocalMember((Player)Spawn(template));
        Play(member.Player, 88);
        Assert.Equal(0, rescues);
        Play(member.Player, 6);
        Assert.Equal(1, rescues);

        record.m_stat = 4;
        Play(member.Player, 100);
        Assert.Equal(1, rescues);
        record.m_stat = 0;
        Play(member.Player, 1);
        Assert.Equal(2, rescues);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Only_the_host_announces_a_throw_and_only_once(int seat, int announcements)
    {
        FakeRoom.Join(Controller, seat);
        var carrier = Known<Player>(0x301, "c100").ObjAdapter;
        var pot = Known<Item>(0x501, "f001");
        pot.ObjAdapter.Network = link;
        Frames(1);
        Assert.True(link.MovementSync.IsNetworkSynchronized);

        var hold = new AttachParam();
        pot.Attach(carrier, "carry", ref hold);
        Frames(2);
        Assert.Equal((false, 0x501, 0), (link.MovementSync.IsNetworkSynchronized, (int)carrier.CarryObjId!.orvelNo, link.Messages));

        record.m_stat = 12;
        Passes(pot);
        pot.Detach();
        Frames(2);
        Assert.Equal((null, 0), (carrier.CarryObjId, link.Messages));
        record.m_stat = 0;
        Play(pot, 3);
        Assert.Equal(announcements, link.Messages);
    }

    [Fact]
    public void A_reservation_lasts_three_seconds_from_its_renewal()
    {
        var pot = Spawn<Item>("f001");
        pot.IsReserved = true;
        Frames(60);
        pot.IsReserved = true;
        Frames(89);
        Assert.True(pot.IsReserved);
        Frames(2);
        Assert.False(pot.IsReserved);
    }

    [Theory]
    [InlineData(CarryItemType.CARRY_XTAL, CarryItemType.CARRY_HOT_SPOT, 1, 0x302, true)]
    [InlineData(CarryItemType.CARRY_XTAL, CarryItemType.CARRY_HOT_SPOT, 1, 0x402, false)]
    [InlineData(CarryItemType.CARRY_XTAL, CarryItemType.CARRY_HOT_SPOT, 2, 0x302, false)]
    [InlineData(CarryItemType.CARRY_WATER_POT, CarryItemType.CARRY_LAVA_HOLE, 2, 0x302, true)]
    [InlineData(CarryItemType.CARRY_WATER_POT, CarryItemType.CARRY_HOT_SPOT, 2, 0x302, false)]
    public void A_late_guest_is_told_where_an_item_was_used_before_who_carries_it(
        CarryItemType kind, CarryItemType placeKind, int action, short userNo, bool isRemembered)
    {
        var (carrier, user, place) = (Known<Actor>(0x301).ObjAdapter, Known<Actor>(userNo).ObjAdapter, Known<Actor>(0x207).ObjAdapter);
        place.SetUniqueId(ObjUID.GetUniqueId((int)placeKind, 1));
        var item = Known<Item>(0x501, "f001");
        var hold = new AttachParam { carryId = (int)kind };
        item.Attach(carrier, "carry", ref hold);
        item.CheckAttachToHotSpot(place, user, action);
        item.CheckAttachToLavaHole(place, user, action);

        var told = Item.GetInitializeParameter(item.ObjAdapter);
        Assert.Equal(isRemembered ? (userNo, 0x207) : (0x301, 0), ((int)told.targetId.orvelNo, (int)told.subTarget.orvelNo));
    }

    /// <summary>A model whose number the core has told.</summary>
    T Known<T>(short number, string name = "m001") where T : Actor, new()
    {
        var actor = Spawn<T>(name);
        record.m_no = number;
        Passes(actor);
        return actor;
    }
}
