using System.Reflection;
using System.Runtime.ExceptionServices;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Game.Net;

/// <content>Which methods can be called, and calling them.</content>
public sealed partial class RpcManager
{
    const BindingFlags AllMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Objects beyond this many are no more worth a warning.</summary>
    const int MostMissing = 100;

    readonly Dictionary<int, Handlers> handlersOfType = [];
    readonly HashSet<long> missing = [];
    readonly AnswerAllowance answers = new();

    long BytesSent => network.roomSession.messageChannel?.SocketChannel?.Traffic.Sent ?? 0;

    /// <summary>Collects the marked methods of a shared object's behaviours, for all objects of its type.</summary>
    public void RegisterRpc(QuorlReplicator replicator)
    {
        if (!handlersOfType.TryGetValue(replicator.objectType, out var handlers)) handlersOfType[replicator.objectType] = handlers = new();
        foreach (var type in replicator.Owner.Components.OfType<QuorlBehaviour>().Select(behaviour => behaviour.GetType()))
        {
            foreach (var method in type.GetMethods(AllMethods))
            {
                if (method.GetCustomAttribute<QuorlRpcAttribute>() is not { } mark) continue;
                var code = mark.ProcedureCode != 0 ? mark.ProcedureCode : HashOf(type, method.Name);
                Logger.Debug(() => $"RegisterRPC  objectType: {replicator.objectType} Method: {type.Name}.{method.Name}");
                var wantsContext = method.GetParameters() is [.., var last] && last.ParameterType == typeof(QuorlRpcContext);
                handlers.ByCode[code] = new RpcInfo(type, method, wantsContext);
                handlers.CodeByName[(type.Name, method.Name)] = code;
            }
        }
    }

    public bool TryGetRpcInfo(long instanceId, int rpcHash, out RpcInfo info)
    {
        info = default;
        return network.replicatorManager.FindNetworkInstance(instanceId) is { } replicator
            && handlersOfType.TryGetValue(replicator.objectType, out var handlers)
            && handlers.ByCode.TryGetValue(rpcHash, out info);
    }

    /// <summary>The objects mean something else on the next server.</summary>
    public void ForgetMissing() => missing.Clear();

    /// <summary>Runs a call. One that leads nowhere is dropped with a warning; its sender is not told.</summary>
    public void InvokeRpc(long instanceId, int rpcHash, object?[] args, UID? fromUid)
    {
        if (network.replicatorManager.FindNetworkInstance(instanceId) is not { } replicator) WarnOfMissing(instanceId);
        else if (!handlersOfType.TryGetValue(replicator.objectType, out var handlers))
            Logger.Warning($"RPC method not found for object type: {replicator.objectType}");
        else if (!handlers.ByCode.TryGetValue(rpcHash, out var info))
            Logger.Warning($"RPC method not found: {rpcHash}");
        else if (replicator.Owner.Components.FirstOrDefault(info.Type.IsInstanceOfType) is not { } component)
            Logger.Warning($"RPC Component not found for type: {info.Type}");
        else
        {
            Logger.Debug(() => $"InvokeRpc objectType: {replicator.objectType} Method: {info.Method} sender: {fromUid}");
            Invoke(component, info.Method, info.IsContextRequired ? [.. args, ContextOf(fromUid)] : [.. args]);
        }
    }

    /// <summary>Takes what a member has relayed, if it is a call.</summary>
    internal void Receive(object? payload, UID? fromUid)
    {
        if (payload is not RpcMessage call || fromUid is null || !answers.AreLeftFor(fromUid)) return;
        var before = BytesSent;
        try
        {
            InvokeRpc(call.instanceId, call.procedureHash, call.arguments, fromUid);
        }
        finally
        {
            answers.Charge(fromUid, BytesSent - before);
        }
    }

    // An object that has ended is called until the others have heard of it, and one whose scene is not there yet will be made with it.
    void WarnOfMissing(long instanceId)
    {
        if (network.replicatorManager.HasEnded(instanceId)) return;
        if (!network.roomSession.replicaData.ContainsKey(instanceId) && missing.Count < MostMissing && missing.Add(instanceId))
            Logger.Warning($"QuorlReplicator not found for instanceId: {instanceId}");
    }

    static int HashOf(Type type, string method) => SuperFastHash.HashUtf8String($"{type.Name}.{method}");

    static void Invoke(object component, MethodInfo method, object?[] args)
    {
        ConvertArgumentTypes(method.GetParameters(), args);
        try
        {
            method.Invoke(component, args);
        }
        catch (Exception e) when (e is ArgumentException or TargetParameterCountException)
        {
            Logger.Warning($"RPC arguments don't fit {component.GetType().Name}.{method.Name}: {e.Message}");
        }
        catch (TargetInvocationException e)
        {
            ExceptionDispatchInfo.Throw(e.InnerException!);
        }
    }

    static void ConvertArgumentTypes(ParameterInfo[] parameters, object?[] args)
    {
        for (var i = 0; i < Math.Min(parameters.Length, args.Length); i++)
            if (TypeConverter.ConvertType(parameters[i].ParameterType, args[i], out var converted)) args[i] = converted;
    }

    QuorlRpcContext ContextOf(UID? sender) => new(sender, network.FindMember(sender));

    int HashOf(QuorlBehaviour target, string rpcName)
    {
        if (handlersOfType.TryGetValue(target.quorlReplicator!.objectType, out var handlers)
            && handlers.CodeByName.TryGetValue((target.GetType().Name, rpcName), out var code))
            return code;
        // Whoever receives the call knows only the hash.
        Logger.Error($"{target.GetType().Name}.{rpcName} is called without being marked with [QuorlRpc]");
        return HashOf(target.GetType(), rpcName);
    }

    /// <summary>A method that can be called.</summary>
    /// <param name="IsContextRequired">Its last parameter is a <see cref="QuorlRpcContext"/>.</param>
    public readonly record struct RpcInfo(Type Type, MethodInfo Method, bool IsContextRequired);

    sealed class Handlers
    {
        internal Dictionary<int, RpcInfo> ByCode { get; } = [];

        internal Dictionary<(string Class, string Method), int> CodeByName { get; } = [];
    }
}
