using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>The parent of every model that is made for the core. It outlives the scenes.</summary>
public sealed class ObjectHolder : SingletonSkribFast<ObjectHolder>
{
    public static new Transform? Transform => Instance?.Owner.Transform;
}
