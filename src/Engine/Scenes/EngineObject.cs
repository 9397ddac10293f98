using System.Diagnostics.CodeAnalysis;

namespace Velmor.Engine;

/// <summary>
/// Anything that can be destroyed while others still refer to it. Once destroyed, it equals null:
/// <c>if (target != null)</c> and <c>target.OrNull()?.Name</c> both treat it as absent.
/// </summary>
public abstract class EngineObject
{
    /// <summary>The name that lookups and logs use.</summary>
    public string Name { get; set; } = "";

    /// <summary>True from the end of the object's destruction on.</summary>
    public bool IsDestroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(Living(a), Living(b));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{Name} ({GetType().Name})";

    static EngineObject? Living(EngineObject? o) => o is null || o.IsDestroyed ? null : o;
}

/// <summary>Null tests for references that may point at something destroyed.</summary>
public static class EngineObjectExtensions
{
    /// <summary>The object itself, or null when it has been destroyed: for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? o) where T : EngineObject => o is null || o.IsDestroyed ? null : o;

    /// <summary>True while the reference points at something that exists.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? o) => o is not null && !o.IsDestroyed;
}
