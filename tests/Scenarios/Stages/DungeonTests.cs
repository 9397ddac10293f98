using System.Numerics;
using Velmor.Boundary;
using Velmor.Game.Actors;
using Velmor.Orvel.Entries;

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

        Assert.NotEmpty(monsters);
        Assert.DoesNotContain(run.Ask(() => monsters.ConvertAll(monster => monster.Transform.Position)), place => place.Y < -10);
    }

    [Fact]
    public void A_monster_goes_round_a_pool_to_reach_its_prey()
    {
        const float FarSide = -85;
        using var run = new GameRun();
        run.Play("start lava_0 veteran\nread 600");
        var world = run.Ask(() => Run.Current.Get<Border.Seat>().Core!.World);
        var pip = world.Monsters.All[0];
        world.Party.Own.Position = new Vector3(-100, 0, -50);
        pip.Position = new Vector3(-20, 0, -50);

        for (var frame = 0; frame < 270 && pip.Position.X > FarSide; frame++) run.Play("wait 1");

        Assert.True(pip.Position.X <= FarSide, $"It has only come to {pip.Position}");
    }
}
