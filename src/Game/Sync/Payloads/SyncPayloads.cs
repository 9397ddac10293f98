using Velmor.Boundary.Core;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Serialization;

namespace Velmor.Game.Sync;

/// <summary>
/// The records that calls carry. Each travels under the name of its class, as its fields in the order of their names: to add or
/// rename one breaks with other versions of the game.
/// </summary>
public static class SyncPayloads
{
    static readonly Type[] Types =
    [
        typeof(ObjUID), typeof(RequestActionParam), typeof(NotificationCombiActionParam), typeof(NotificationAnimeStart),
        typeof(NotificationFoodMessageParam), typeof(NotificationEquipMessageParam), typeof(SyncCharaParam), typeof(SyncCharaParameters),
        typeof(SyncOnHitParam), typeof(SyncOnHitParticleParam), typeof(SyncItemParameters), typeof(SyncItemStorages),
        typeof(SyncStatMbNekkoParameters), typeof(SyncPartyInfos), typeof(SyncDropItemTable), typeof(SyncDropItemTables),
        typeof(SyncItemDropTables), typeof(ItemSyncRequestParam), typeof(ScriptTimerParam), typeof(SerializableIntList),
        typeof(RoomManager.UserInfo), typeof(SyncCaravanParam), typeof(OrvelParmanentParam), typeof(CBonusCounter),
    ];

    public static void Register()
    {
        foreach (var type in Types) ObjectFactory.Instance.Register(type, WireNameOf(type));
        var serializers = DefaultSerializationManager.DefaultInstance;
        serializers.Register(typeof(OrvelParmanentParam), new FixedRecordSerializer<OrvelParmanentParam>(serializers));
    }

    // The core's records are structs, and have a namespace of their own. What is nested in a class has none.
    static string WireNameOf(Type type)
    {
        var name = type.FullName![(type.Namespace!.Length + 1)..];
        return type.IsNested ? name : $"{(type.IsValueType ? "orvel" : "velmor")}.{name}";
    }
}
