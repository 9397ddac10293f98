using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts;

/// <summary>The player knows what a dungeon's splinter says. Who was hurried past its words hears them on the world map.</summary>
sealed class Heard(int dungeon) : Statement
{
    public override bool Run(Routine routine)
    {
        if (!routine.IsHurried) routine.Core.Remote.Spoils.Hear(dungeon);
        return true;
    }
}
