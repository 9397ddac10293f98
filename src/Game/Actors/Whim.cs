using Velmor.Boundary;

namespace Velmor.Game.Actors;

/// <summary>
/// Chance for what is only seen: gusts in the hair, a blink. The run's own generator also seeds the core, whose luck must not depend
/// on how many people were in view.
/// </summary>
sealed class Whim
{
    readonly Random random = new(1);

    public static Random Dice => Run.Current.Get<Whim>().random;
}
