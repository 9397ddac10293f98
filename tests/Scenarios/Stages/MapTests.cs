using System.Numerics;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;

namespace Velmor.Scenarios;

/// <summary>The packed maps in the real game. Positions are those of the scripts.</summary>
public sealed unsafe class MapTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("up the ramp", -120, 80, -120, -10, 14)]
    [InlineData("up the stairs", -20, -28, -80, -28, 14)]
    [InlineData("down the cliff", -90, -5, -20, -5, 0)]
    [InlineData("over the bridge", 20, -110, 20, -185, 0)]
    public void A_body_gets_where_a_way_leads(string way, float x, float z, float toX, float toZ, float height)
    {
        Start("river_0", 23);
        var end = Walk(new(x, z), new(toX, toZ));
        Assert.True(Vector3.Distance(new(toX, height, toZ), end) < 1.5f, $"{way}: it ends at {end}");
    }

    [Theory]
    [InlineData("the cliff", -20, -5, -90, -5)]
    [InlineData("the river", 110, 0, 170, 0)]
    public void A_body_stays_before(string obstacle, float x, float z, float toX, float toZ)
    {
        Start("river_0", 23);
        var end = Walk(new(x, z), new(toX, toZ));
        Assert.True(MathF.Abs(end.X - toX) > 20 && MathF.Abs(end.Y) < 5, $"{obstacle}: it ends at {end}");
    }

    [Fact]
    public void The_door_swings_open_with_its_wall_and_the_water_ripples()
    {
        Start("river_0", 23);
        var water = game.Find<MOTextureAnimation>().Renderer!.Materials[0]!;
        var picture = water.GetTexture(ShaderPropertyToID.MainTex);
        Assert.Equal(10, GroupBeforeTheDoor());
        game.Do(_ =>
        {
            var open = new PlayBgModeParam { id = 1, endFrame = 30 };
            MapManagerProxy.PlayBgModel((nint)(&open));
        });
        game.Play("wait 32");
        Assert.NotEqual(10, GroupBeforeTheDoor());
        Assert.NotSame(picture, water.GetTexture(ShaderPropertyToID.MainTex));
    }

    [Fact]
    public void The_older_map_carries_bodies_and_its_flames_flicker()
    {
        Start("lava_0", 15);
        var flame = game.Find<MapLightController>().lights[0]!;
        var color = flame.Color;
        game.Play("wait 4");
        Assert.NotEqual(color, flame.Color);
        Assert.True(Vector3.Distance(new(20, 0, 20), Walk(new(20, 100), new(20, 20))) < 1);
    }

    [Theory, InlineData("cam/weir.cam", 0, 181), InlineData("weir", 180, -1), InlineData("nothing", 0, -1)]
    public void A_film_is_handed_over_when_it_exists_and_has_room(string name, int capacity, int count)
    {
        game.Play("allow LoadCam: Cannot load");
        var keys = new CameraKey[200];
        game.Do(_ =>
        {
            var written = -1;
            fixed (byte* file = Encoding.ASCII.GetBytes(name))
            fixed (CameraKey* data = keys)
            {
                var load = new LoadCamParam
                {
                    filename = (nint)file, filenameLength = name.Length, countAddr = (nint)(&written), dataAddr = (nint)data,
                    capacity = capacity,
                };
                CameraProxy.LoadCam((nint)(&load));
            }
            Assert.Equal(count, written);
        });
        Assert.Equal(count < 0 ? default : new Vector3(40, 70, 230), keys[0].pos);
    }

    [Fact]
    public void A_memory_shows_its_own_variant_of_the_map()
    {
        Start("village_0", 1);
        game.Do(_ =>
        {
            MapNodeAttributesController.Instance!.CheckAttributes("stg034map000", "kai_bla_4");
            OrvelEngine.Instance!.ChangeMap(34, 0, shouldLoadEffect: false);
        });
        game.Play("until stage=34 300");
        game.Do(world => Assert.Equal((false, true), (world.Find("hiru") is not null, world.Find("asa") is not null)));
    }

    [Fact]
    public void A_map_that_was_loaded_ahead_obeys_and_has_its_look_as_soon_as_it_is_shown()
    {
        Start("river_0", 23);
        game.Do(_ => OrvelEngine.Instance!.LoadMapAsync(23, 1));
        game.Play("wait 30\nexpect looks~finish");
        game.Do(world =>
        {
            OrvelEngine.Instance!.SetActiveScene(23, 1);
            MapManagerProxy.SetAmbientLight(0, 1, 2, 3);
            Assert.Equal(new Color32(1, 2, 3), (Color32)DrawingSystem.Of(world).Surroundings.Ambient);
        });
        game.Play("wait 1\nexpect looks~finish");
        game.Do(_ => OrvelEngine.Instance!.SetActiveScene(23, 1));
        game.Play("wait 1\nexpect looks~finish");
    }

    void Start(string script, int stage) => game.Play($"start {script}\nuntil stage={stage} 900\nwait 10");

    int GroupBeforeTheDoor() => game.Client.Ask(_ =>
    {
        var cast = new CylinderHitInfo { pos = new(20, 15, -205), direction = new(0, 0, -20), mask = 1 };
        MapHitProxy.CheckHitCylinderNear((nint)(&cast));
        return cast.hitId;
    });

    /// <summary>Steps as the core does for a member who runs, and answers where that ends.</summary>
    Vector3 Walk(Vector2 start, Vector2 goal) => game.Client.Ask(_ =>
    {
        const float Speed = 2, Gravity = 0.5f;
        var simulator = MoveSimulatorPoolManager.Instance!.Pool.Rent();
        var step = new MoveSimulateParam { position = new(-start.X, 20, start.Y), radius = 4 };
        var fall = 0f;
        for (var frame = 0; frame < 200; frame++)
        {
            var left = new Vector3(-goal.X - step.position.X, 0, goal.Y - step.position.Z);
            var distance = left.SafeNormalize();
            fall = step.isHit == 1 ? Gravity : fall + Gravity;
            step.velocity = left * (frame < 20 ? 0 : MathF.Min(distance, Speed)) - Vector3.UnitY * fall;
            step.bgMask = 1;
            simulator.Simulate(ref step);
        }
        return step.position with { X = -step.position.X };
    });
}
