using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Orvel.Entries;
using Velmor.Orvel.World;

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

    // The guidance is on again for whoever missed it on the map and continues at the boss.
    [Fact]
    public void The_first_victory_ends_the_guidance_to_it()
    {
        using var run = new GameRun();
        run.Play("start river_1\nuntil player.z>100 600\nread 300");
        run.Do(_ => ApplicationController.Instance!.SetTutorialFlag(true));
        run.Play("fight 9000\nuntil message~\"Pick it up\" 60\npress B\nuntil message~splinter 60\nread 400\nuntil selected=Rows 90");
        run.Play("press B\nuntil screens~Dialog 30\nwait 15\npress Right\nconfirm script=thief_1 1800\nread 600\nuntil script=world 600");
    }

    // Each time he looks at a wall, or up a bank.
    [Fact]
    public void What_is_laid_down_stays_on_the_ground()
    {
        using var run = new GameRun();
        run.Play("start river_0 veteran\nuntil loading=false 300\nwait 60");
        var world = run.Ask(() => Run.Current.Get<Border.Seat>().Core!.World);
        var own = world.Party.Own;
        foreach (var (x, z, degrees) in new[] { (-150.5f, 205.9f, 248), (-81.7f, 30.1f, 202), (-51.3f, 4.9f, 225) })
        {
            run.Do(_ =>
            {
                own.Position = new Vector3(x, 0, z);
                own.Carrying.Lift(world.Items.Crystal!);
                own.Heading = float.DegreesToRadians(degrees);
                own.Carrying.LetGo(thrown: false);
                world.Party.PutMoneyDown(seat: 0, money: 10);
            });
            run.Play("wait 30");
            Assert.All(world.Items.All.ToArray().Where(item => item.IsPresent), item => Assert.InRange(item.Position.Y, -5, 20));
        }
    }

    [Theory]
    [InlineData("gob_1", "gob_0", -180, "walk 20 -212 90\nuntil script=gob_1 90")]
    [InlineData("lava_1", "lava_0", -420, "walk 20 -457 90\nuntil script=lava_1 90")]
    [InlineData("swamp_1", "swamp_0", 24, "walk 14 14 30\npress A\nuntil player.z<-90 60")]
    [InlineData("skyvo_1", "skyvo_0", -345, "walk 20 -390 90\nuntil script=skyvo_1 90")]
    public void Who_has_met_the_boss_finds_the_way_open_when_he_comes_again(string boss, string way, float before, string lines)
    {
        using var run = new GameRun();
        run.Play($"start {boss} veteran\nuntil awaits=A 300");
        var core = run.Ask(() => Run.Current.Get<Border.Seat>().Core!);

        run.Do(_ => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 0));
        run.Play("until script=world 300\nuntil loading=false 300");
        run.Do(_ => OrvelEngine.Instance!.ChangeScript(way, isNewGame: 0, stageId: 0));
        run.Play($"until script={way} 300\nuntil loading=false 300\nwait 120\nconfirm awaits=null 300");
        run.Do(_ => core.World.Party.Own.Position = new Vector3(20, 0, before));
        run.Play(lines);
    }

    [Fact]
    public void By_night_the_comet_ends_like_any_dungeon_and_opens_no_last_save()
    {
        using var run = new GameRun();
        run.Play("start skyvo_m_0 veteran\nwait 60\nconfirm awaits=null 600");
        var world = run.Ask(() => Run.Current.Get<Border.Seat>().Core!.World);
        run.Do(_ =>
        {
            foreach (var monster in world.Monsters.All)
                if (monster.IsAlive) monster.FollowHealth(1, monster.MostHealth);
        });
        run.Play("gather\nuntil selected=Next 1800 press A\npress A\nuntil screens~ArtifactPick 90\nwait 120\npress A\nwait 10\npress A");
        run.Play("until screens~Dialog 150\nwait 15");

        // Who closes the window at the last question has won all the same.
        Assert.Equal("world", run.Client.Ask(world => world.Get<SaveFolder>().Read().Data!.slot![4]!.scriptName));
        run.Play("press A\nuntil script=world 900\nuntil world.step=WAIT 600\nwait 45\nwalk 20 60 300");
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

    // From each of these places the straight way ends before a pillar, boxes or a torch, and he has to turn his back on his prey.
    [Theory]
    [InlineData(107, -74, 20, 0), InlineData(119, -68, 116, 56), InlineData(84, -84, 30, 50), InlineData(-44, -84, 30, 50)]
    public void A_boss_comes_out_from_behind_the_pillars_of_his_hall(float x, float z, float preyX, float preyZ)
    {
        const int Patience = 270;
        using var run = new GameRun();
        run.Play("start gob_1 veteran\nuntil awaits=A 300\nconfirm hud~BossName 900\nuntil hud!~BossName 900");
        var world = run.Ask(() => Run.Current.Get<Border.Seat>().Core!.World);
        var king = world.Monsters.All.ToArray().First(monster => monster.IsAlive);
        run.Do(_ =>
        {
            king.Follow(Stat.Free, 0, 0);
            king.Position = new Vector3(x, 6, z);
            world.Party.Own.Position = new Vector3(preyX, 0, preyZ);
        });

        for (var frame = 0; frame < Patience && king.Stat != Stat.Strike; frame++) run.Play("wait 1");

        Assert.True(king.Stat == Stat.Strike, $"He has only come to {king.Position}");
    }

    [Fact]
    public unsafe void Who_wins_before_a_wall_is_seen_from_within_the_hall_without_the_fallen_king()
    {
        const int Gate = 1, Full = 100;
        using var run = new GameRun();
        run.Play("start gob_1 veteran\nuntil awaits=A 300\nconfirm hud~BossName 900\nuntil hud!~BossName 900");
        run.Do(_ => GameProxy.gameWork->m_water_top[Gate] = Full);
        var world = run.Ask(() => Run.Current.Get<Border.Seat>().Core!.World);
        var own = world.Party.Own;
        var king = run.Ask(() => world.Monsters.All.ToArray().First(monster => monster.IsAlive));
        run.Do(_ =>
        {
            king.Position = new Vector3(62, 6, -112);
            own.Position = new Vector3(62, 8, -100);
            king.GiveUp();
        });
        run.Play("gather\nuntil awaits=A 600\nwait 30");
        Assert.False(king.IsPresent);

        var way = Flat.Step(own.Heading, 46);
        var seen = run.Ask(() => Flat.Distance(own.Position, world.Ground.Reach(own.Position, way)));
        Assert.True(seen > 45, $"From {own.Position} he looks along {way} into a wall");
    }
}
