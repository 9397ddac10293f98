namespace Velmor.Game.Sync;

/// <summary>Names the method that hears a kind of call. The name is what travels: all clients must agree on it.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class HandledByAttribute(string method) : Attribute
{
    public string Method { get; } = method;
}
