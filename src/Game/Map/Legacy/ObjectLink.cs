using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>When an older map starts, <see cref="src"/> becomes a sibling of <see cref="dst"/>.</summary>
public sealed class ObjectLink
{
    [Setting] public SceneObject? src;
    [Setting] public SceneObject? dst;
}
