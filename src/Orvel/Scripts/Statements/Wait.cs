using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>wait FRAMES</summary>
sealed class Wait(int frames) : Statement
{
    public override bool Run(Routine routine) => routine.IsHurried || routine.Frame >= frames;
}
