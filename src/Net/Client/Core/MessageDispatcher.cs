using Velmor.Net.Logging;

namespace Velmor.Net.Client.Core;

/// <summary>Hands messages that answer no request to the handler of their class.</summary>
public sealed class MessageDispatcher
{
    static readonly Logger Logger = Logger.GetLogger(nameof(MessageDispatcher));

    readonly Dictionary<Type, Action<object>> handlers = [];

    /// <summary>Sets the one handler of exactly this class, in place of a former one.</summary>
    public void AddMessageHandler<T>(Action<T> handler)
    {
        if (handlers.ContainsKey(typeof(T)))
            Logger.Debug(() => $"AddMessageHandler: replace message handler for messageClass = {typeof(T)}");
        handlers[typeof(T)] = message => handler((T)message);
    }

    /// <summary>Takes the handler of a class away.</summary>
    public void RemoveMessageHandler(Type messageClass) => handlers.Remove(messageClass);

    /// <summary>The handler of a class, or null.</summary>
    public Action<object>? GetMessageHandler(Type messageClass) => handlers.GetValueOrDefault(messageClass);

    /// <summary>Hands a message on; false when its class has no handler.</summary>
    public bool Dispatch(object message)
    {
        if (!handlers.TryGetValue(message.GetType(), out var handler)) return false;
        handler(message);
        return true;
    }
}
