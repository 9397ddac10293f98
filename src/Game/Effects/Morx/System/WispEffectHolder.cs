using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>The parent of the small effects that are loaded ahead.</summary>
public sealed class WispEffectHolder : SingletonSkrib<WispEffectHolder>
{
    public static new Transform? Transform => Instance?.Owner.Transform;
}
