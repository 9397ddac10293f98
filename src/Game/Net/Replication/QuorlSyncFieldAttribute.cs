namespace Velmor.Game.Net;

/// <summary>Lets a field of a <see cref="QuorlBehaviour"/> follow the owner's. In a base class it must not be private.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class QuorlSyncFieldAttribute : Attribute
{
    /// <summary>The key under which it travels; with 0, that of the field's name.</summary>
    public int FieldCode { get; set; }
}
