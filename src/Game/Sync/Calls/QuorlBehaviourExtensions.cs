using System.Collections.Frozen;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Velmor.Boundary;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Sync;

/// <summary>What all shared components need to call their copies.</summary>
public static class QuorlBehaviourExtensions
{
    /// <summary>Makes a component's table from the kinds of its calls, each of which says by whom it is handled.</summary>
    public static FrozenDictionary<TKind, string> RegisterRpcMethods<TKind>() where TKind : struct, Enum =>
        RegisterRpcMethods<TKind>([.. Enum.GetNames<TKind>().Select(kind =>
            typeof(TKind).GetField(kind)!.GetCustomAttribute<HandledByAttribute>()?.Method
            ?? throw new ArgumentException($"{typeof(TKind).Name}.{kind} says not by whom it is handled"))]);

    /// <summary>
    /// Makes a component's table from the kinds of its calls to the names of their handlers, which are given in the order of the
    /// kinds.
    /// </summary>
    public static FrozenDictionary<TKind, string> RegisterRpcMethods<TKind>(params string[] methods) where TKind : struct, Enum
    {
        var kinds = Enum.GetValues<TKind>();
        if (kinds.Length != methods.Length)
            throw new ArgumentOutOfRangeException(nameof(methods), $"key size={kinds.Length}, method size={methods.Length}");
        Dictionary<TKind, string> table = [];
        foreach (var (kind, name) in kinds.Zip(methods))
        {
            if (table.ContainsValue(name)) Current.Log.Warning($"{name}, Duplicate registration");
            table[kind] = name;
        }
        return table.ToFrozenDictionary();
    }

    public static string GetMethodName(this QuorlBehaviour behaviour, Delegate handler) => handler.Method.Name;

    /// <summary>The arguments of a call. A lone null must go through here, or it is taken for the whole list.</summary>
    public static object?[] SetMessageBuffer(this QuorlBehaviour behaviour, object? first, params ReadOnlySpan<object?> others) =>
        [first, .. others];

    /// <summary>A list for one to three arguments that all callers share.</summary>
    public static object?[] GetMessageBuffer(this QuorlBehaviour behaviour, int _size) =>
        Run.Current.Get<Buffers>().BySize.ElementAtOrDefault(_size - 1)
        ?? throw new ArgumentOutOfRangeException(nameof(_size), "size lenge [1-3]");

    public static UID? MyUID(this QuorlBehaviour behaviour) => QuorlNetwork.instance.roomSession.uid;

    public static UID? OwnerUID(this QuorlBehaviour behaviour) => behaviour.quorlReplicator?.ownerUid;

    /// <summary>The room knows the object, so it can call and be called.</summary>
    public static bool IsReady(this QuorlBehaviour behaviour) => behaviour.quorlReplicator is { networkInstanceId: >= 0 };

    /// <summary>An object that is kept across scenes must end itself when this no longer holds.</summary>
    public static bool HasRoom(this QuorlBehaviour behaviour) => QuorlNetwork.instance is { roomSession.IsConnected: true, room: not null };

    /// <summary>Whether the call came from this member, by the word of the server.</summary>
    public static bool Is(this QuorlRpcContext caller, [NotNullWhen(true)] UID? member) =>
        member is not null && member.Equals(caller.senderUid);

    public static bool IsHost(this QuorlRpcContext caller) => caller.Is(QuorlNetwork.instance.room?.ownerUid);

    sealed class Buffers
    {
        internal object?[][] BySize { get; } = [new object?[1], new object?[2], new object?[3]];
    }
}
