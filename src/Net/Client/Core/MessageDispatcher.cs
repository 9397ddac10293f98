namespace Velmor.Net.Client.Core;

/// <summary>Hands messages that answer no request to the handler of their class.</summary>
public sealed class MessageDispatcher
{
    readonly Dictionary<Type, Action<object>> handlers = [];

    /// <summary>Sets the one handler of exactly this class.</summary>
    public void AddMessageHandler<T>(Action<T> handler) => handlers[typeof(T)] = message => handler((T)message);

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
