using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Game.Actors;

/// <summary>Ends all reflections one frame after an effect of the scene has reached a trigger.</summary>
public sealed class ActorMirrorAreaAllDelete : Component
{
    int morxGimmckTriggerCount;

    public enum Type
    {
        None,
        MORX,
    }

    [Setting] public Type type { get; set; } = Type.MORX;

    /// <summary>The one beside it unless another is named.</summary>
    [Setting] public MorxInstance? morxInstance { get => field.OrNull(); set; }

    [Setting] public int morxTriggerNumber { get; set; } = 2;

    protected override void OnCreated()
    {
        if (type == Type.MORX) morxInstance ??= Get<MorxInstance>();
    }

    protected override void OnFrame()
    {
        if (type != Type.MORX || morxInstance?.IsKickedTrigger(morxTriggerNumber) != true) return;
        if (morxGimmckTriggerCount == 0)
        {
            morxGimmckTriggerCount++;
            return;
        }
        ActorMirrorManager.Instance?.ActorMirrorAreaDeleteAll();
        Destroy();
    }
}
