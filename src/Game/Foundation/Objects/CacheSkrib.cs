using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>The base of components that go by the name of their object.</summary>
public abstract class CacheSkrib : Component
{
    /// <summary>The object's name; writing it renames the object.</summary>
    public string name
    {
        get => Owner.Name;
        set => Owner.Name = value;
    }
}
