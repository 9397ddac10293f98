/*
 * Starts each listed dungeon, plays past its opening lines and waits 60 frames more, so that a
 * monster placed inside the ground has time to fall below -10.
 */
using Velmor.Game.Actors;

namespace Velmor.Scenarios;

public class DungeonTests
{
    [Theory]
    [InlineData("river_0"), InlineData("gob_0"), InlineData("lava_0"), InlineData("swamp_0"), InlineData("skyvo_0")]
    public void No_monster_begins_inside_the_ground_and_falls_through(string script)
    {
        using var run = new GameRun();
        run.Play($"start {script} veteran\nconfirm hud~BonusLine 600\nconfirm message=null 600\nwait 60");

        var monsters = new List<Enemy>();
        run.Do(world => world.FindAll(monsters));

        // Without this, a dungeon with no monsters would pass the next check.
        Assert.NotEmpty(monsters);
        Assert.DoesNotContain(run.Ask(() => monsters.ConvertAll(monster => monster.Transform.Position)), place => place.Y < -10);
    }
}
