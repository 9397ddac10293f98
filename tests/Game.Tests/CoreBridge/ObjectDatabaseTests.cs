using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class ObjectDatabaseTests : CoreTest
{
    const OrvelObjectType Monster = OrvelObjectType.PUBLIC_MONOBJ;
    const OrvelObjectType Thing = OrvelObjectType.PUBLIC_ITEMOBJ;

    static NativeObjDatabase Database => NativeObjDatabase.Instance;

    [Fact]
    public void A_handle_finds_its_mirror_until_that_is_destroyed()
    {
        var mirror = AddMirror(7);
        Assert.Same(mirror, Database.Find(7));
        Assert.Null(Database.Find(0));
        Assert.Null(Database.Find(-5));
        Assert.Empty(Complaints);

        mirror.DestroyNow();
        Assert.Null(Database.Find(7));
        Assert.Null(Database.Find(263));
        Assert.Single(Complaints, line => line.Contains("263 / 263"));
    }

    [Fact]
    public void The_object_number_comes_from_the_mirror_or_else_from_the_snapshot()
    {
        Database.AddLagData(7, new LagData { orvelIndex = 0x301 });
        Assert.Equal(0x301, Database.GetOrvelObjNo(7));
        AddMirror(7).orvelObjNo = 0x302;
        Assert.Equal(0x302, Database.GetOrvelObjNo(7));
        Assert.Equal(0, Database.GetOrvelObjNo(8));
    }

    [Fact]
    public void A_room_wide_id_finds_a_mirror_by_kind()
    {
        var monster = AddMirror(130);
        var thing = AddMirror(200);
        Database.Add(Monster, 105, new SyncReference(monster));
        Database.Add(Thing, 105, new SyncReference(thing));
        Database.Add(Monster, -1, new SyncReference(monster));
        Assert.Same(monster, Database.Find(Monster, 105));
        Assert.Same(thing, Database.Find(Thing, 105));
        Assert.Null(Database.Find(Monster, -1));

        // Monsters stay in their places, things don't.
        Database.Remove(Monster, 105);
        Database.Remove(Thing, 105);
        Assert.Same(monster, Database.Find(Monster, 105));
        Assert.Null(Database.Find(Thing, 105));
    }

    [Fact]
    public void An_unloaded_mirror_leaves_a_snapshot()
    {
        var thing = AddMirror(200);
        thing.orvelObjNo = 0x503;
        thing.SetUniqueId(12);
        thing.Transform.Position = new(1, 2, 3);
        Database.Add(Thing, 12, new SyncReference(thing));
        Database.Unload(Thing, 12);

        Assert.Null(Database.Find(Thing, 12));
        Assert.Equal(0x503, Database.FindObjIndex(Thing, 12));
        Assert.Equal(new(1, 2, 3), Database.FindLagData(200)!.position);
        Database.Unload(Thing, 12);
        Assert.Equal(-1, Database.FindObjIndex(Thing, 12));
    }

    [Theory]
    [InlineData(0, "none")]
    [InlineData(40, "CGBaseObj(m_objBase)")]
    [InlineData(121, "CGPartyObj(m_objParty)")]
    [InlineData(220, "CGItemObj(m_objItem)")]
    [InlineData(221, "Worldmap(EffectInfo)")]
    [InlineData(263, "Unkown")]
    public void Handles_belong_to_the_tables_of_the_core(int handle, string table) =>
        Assert.Equal(table, NativeObjDatabase.GetCppObjectType(handle));

    ObjectAdapter AddMirror(int handle)
    {
        var mirror = World.AddObject($"mirror {handle}").Add<ObjectAdapter>();
        mirror.handle = handle;
        Database.Add(handle, mirror);
        return mirror;
    }
}
