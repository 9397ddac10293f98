using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Stands on every touch effect, so that the living ones can be counted.</summary>
public sealed class TouchEffectCounter : Component
{
    public static int CurrentCount => Run.Current.Get<Count>().Value;

    protected override void OnEnabled() => Run.Current.Get<Count>().Value++;

    protected override void OnDisabled() => Run.Current.Get<Count>().Value--;

    sealed class Count
    {
        internal int Value;
    }
}
