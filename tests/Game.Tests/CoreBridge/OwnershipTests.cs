using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;
using Velmor.Game.Tests.Actors;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class OwnershipTests : ActorTest
{
    const int Alone = -1, Host = 0, Guest = 1;
    const int Handle = 100;
    const int FieldObject = 0x201, FirstSeat = 0x301, SecondSeat = 0x302, Monster = 0x401, Item = 0x501;
    const int Stone = 439 << 16 | (int)CarryItemType.CARRY_MSTONE, Food = (int)CarryItemType.CARRY_FOOD;

    readonly List<string> told = [];

    public OwnershipTests()
    {
        PackModel<Actor>("m001");
        var link = World.AddTemplate("Link");
        link.Add<QuorlAdapter>();
        Factory.quorlAdapter.AddRange([new(link), new(link), new(link)]);
        Driver.SetExecutable(true);
        Core.ReadMessages = (count, buffer) =>
        {
            foreach (ref var message in new Span<InitializeAvatarRecord>(buffer, count))
            {
                told.Add(message.m_remote == 0 ? "local" : "remote");
                message.header.result = 1;
            }
        };
    }

    static NativeObjDatabase Database => NativeObjDatabase.Instance;

    [Theory]
    //          who    object       id   category  answer  told   registered  gets a link of its own
    [InlineData(Alone, FieldObject, 1, 0, 1, "", false, false)]
    [InlineData(Alone, FirstSeat, 0, 0, 1, "", false, false)]
    [InlineData(Alone, Monster, 101, 0, 1, "local", false, false)]
    [InlineData(Alone, Item, 1, Stone, 1, "", false, false)]
    [InlineData(Host, FieldObject, 1, 0, 1, "", false, false)]
    [InlineData(Host, FirstSeat, 0, 0, 0, "local", false, false)]
    [InlineData(Host, SecondSeat, 1, 0, 0, "", true, false)]
    [InlineData(Host, Monster, 101, 0, 0, "local", false, true)]
    [InlineData(Host, Item, 1, Stone, 0, "local", true, true)]
    [InlineData(Host, Item, 1, Food, 0, "local", true, false)]
    [InlineData(Guest, FirstSeat, 0, 0, 0, "", true, false)]
    [InlineData(Guest, SecondSeat, 1, 0, 0, "local", false, false)]
    [InlineData(Guest, Monster, 101, 0, 0, "", true, false)]
    [InlineData(Guest, Item, 1, Stone, 0, "local", true, false)]
    public void Who_drives_an_object_follows_from_its_kind_and_the_seat(
        int seat, int objNo, int id, int category, int answer, string message, bool isRegistered, bool isLinked)
    {
        if (seat != Alone) FakeRoom.Join(Controller, seat);
        var (kind, uid) = (ObjectOwnership.KindOf(objNo), ObjUID.GetUniqueId((ushort)category, id));

        Assert.Equal(answer, Construct(Handle, objNo, id, category));
        Assert.Equal(isRegistered, Database.FindObjIndex(kind, uid) == objNo);
        Assert.True(Load(Handle) > 0);
        Frames(40);

        Assert.Equal(message, string.Join(' ', told));
        Assert.Same(Assert.IsType<ObjectAdapter>(Database.Find(Handle)), Database.Find(kind, uid));
        Assert.Equal(isLinked, World.FindFirst<QuorlAdapter>() is not null);
    }

    [Theory]
    [InlineData(Monster, 101)]
    [InlineData(Item, 1)]
    public void A_guest_takes_over_the_model_that_stands_for_the_same_object_already(int objNo, int id)
    {
        FakeRoom.Join(Controller, Guest);
        Construct(Handle, objNo, id, 0);
        Load(Handle);
        Frames(40);
        var mirror = Database.Find(Handle)!;
        told.Clear();

        Assert.Equal(0, Construct(Handle + 1, objNo + 1, id, 0));
        Assert.Equal(ObjectAdapter.OrvelStatus.Initialize, mirror.orvelStatus);
        Assert.Equal(-1, Load(Handle + 1));
        Frames(1);
        Assert.Same(mirror, Database.Find(Handle + 1));
        Assert.Equal(["remote"], told);
    }

    [Fact]
    public void A_new_unique_id_takes_the_place_of_the_old_one()
    {
        Construct(Handle, Item, 1, 0);
        Load(Handle);
        Frames(40);

        ObjectProxy.SetUniqueId(Handle, 18, Item, 9);
        Assert.Null(Database.Find(OrvelObjectType.PUBLIC_ITEMOBJ, 1));
        Assert.Same(Database.Find(Handle), Database.Find(OrvelObjectType.PUBLIC_ITEMOBJ, 18L << 32 | 9));
    }

    static long Construct(int handle, int objNo, int id, int category)
    {
        ObjectProxy.CreateObject(handle, objNo);
        return ObjectProxy.OnConstruct(handle, objNo, id, category);
    }

    static long Load(int handle)
    {
        var request = new LoadModelParam { objHandle = handle, type = (int)CharacterFactory.ModelType.MODEL_MON, characterId = 1 };
        return ObjectProxy.LoadModelAsync((nint)(&request));
    }
}
