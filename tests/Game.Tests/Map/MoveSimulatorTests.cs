/*
 * Drives MoveSimulator one step at a time. Step fills a record with place and wanted velocity, and
 * Simulate writes back where the body got to, the way it really went and the ground it met. Enter
 * prepares the rules tied to a stage: it starts the map, reports stage and zone to the core and
 * then tells the simulator whom it moves. Unlike in the cast tests, x has the same sign here in
 * planes and positions.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Map;
using static Velmor.Game.Actors.CharacterFactory.ModelType;

namespace Velmor.Game.Tests.Map;

public class MoveSimulatorTests : MapRun
{
    const float Radius = 4, Gravity = 0.5f;
    const int Floor = 1;

    readonly MoveSimulator simulator;
    readonly OrvelEngine core;

    public MoveSimulatorTests()
    {
        core = AddDriver();
        simulator = World.AddObject("Simulator").Add<MoveSimulator>();
    }

    /// <summary>
    /// Twenty steps of 2 make 40 on free ground. The wall at 10 stops the body at 6, one radius
    /// before it, while z goes on to 20. The slope and the step both begin at x = 10, and at the
    /// drop the upper floor ends there.
    /// </summary>
    [Theory]
    [InlineData("floor", 40, 0, 0)]
    [InlineData("slope", 35.5f, 0, 9.4f)]
    [InlineData("step", 39, 0, 2)]
    [InlineData("wall", 6, 20, 0)]
    [InlineData("drop", 40, 0, -3)]
    public void A_body_walks_and_never_gets_farther_than_asked(string ahead, float x, float z, float height)
    {
        if (ahead == "drop") AddPlane(new(-90, 0, 0), Vector3.UnitY, Floor);
        AddPlane(new(0, ahead == "drop" ? -3 : 0, 0), Vector3.UnitY, Floor);
        if (ahead == "slope") AddPlane(new(10, 0, 0), new(-0.342f, 0.94f, 0), 2);
        if (ahead == "step") AddPlane(new(110, 2, 0), Vector3.UnitY, 2);
        if (ahead == "wall") AddPlane(new(10, 0, 0), -Vector3.UnitX, 2);
        StartMap();

        var wanted = new Vector3(2, -Gravity, z / 20);
        var step = new MoveSimulateParam();
        for (var frame = 0; frame < 20; frame++)
        {
            step = Step(step.position, wanted);
            Assert.True((step.velocity with { Y = 0 }).Length() <= (wanted with { Y = 0 }).Length() + 0.0001f);
            // Falling 3 units at 0.5 a step takes several frames without ground, so the drop is
            // checked for a hit only at the end.
            if (ahead != "drop") Assert.Equal(1, step.isHit);
        }
        AssertNear(new(x, height, z), step.position, tolerance: 1);
        Assert.Equal(1, step.isHit);
    }

    /// <summary>
    /// From 1 the fall of 2 is cut to 1, and from 0 to nothing, still with a hit. From 9 it goes
    /// the whole way to 7, and group, mask and normal stay zero.
    /// </summary>
    [Theory, InlineData(1, 1, 0), InlineData(0, 1, 0), InlineData(9, 0, 7)]
    public void A_fall_of_two_lands_on_ground_within_reach(float from, int isHit, float height)
    {
        AddPlane(Vector3.Zero, Vector3.UnitY, group: 7);
        StartMap();
        MapManagerProxy.SetIdGrpMask(7, 0x11);
        var step = Step(new(0, from, 0), new(0, -2, 0));
        AssertNear(new(0, height, 0), step.position);
        AssertNear(new(0, height - from, 0), step.velocity);
        AssertNear(Vector3.UnitY * isHit, step.groundNormal);
        Assert.Equal(isHit == 1 ? (1, 7, 0x11u) : (0, 0, 0u), (step.isHit, step.grpId, step.bgMask));
    }

    [Fact]
    public void A_jump_ends_at_the_ceiling()
    {
        AddPlane(new(0, 11, 0), -Vector3.UnitY, Floor);
        StartMap();
        var step = Step(Vector3.Zero, new(0, 5, 0));
        // The body is two radii tall and its position is its foot: 11 - 8 = 3. A ceiling is no
        // ground, so isHit stays 0.
        AssertNear(new(0, 3, 0), step.position);
        Assert.Equal(0, step.isHit);
    }

    [Theory, InlineData(0u, -1), InlineData(1u, 0)]
    public void The_core_chooses_the_plain_step_until_the_next_scene_and_a_record_can_refuse_it(uint recordMode, int groupInTheAir)
    {
        MoveSimulator.SetMode(MoveSimulator.MoveMode.QuendMode);
        // Max is no mode to switch to and must leave the earlier choice standing. The group
        // reported in the air tells the steps apart: -1 from the plain one, 0 from the other.
        MoveSimulator.SetMode(MoveSimulator.MoveMode.Max);
        var step = Step(new(3, 9, 0), new(1, -2, 0), recordMode);
        AssertNear(new(4, 7, 0), step.position);
        Assert.Equal(groupInTheAir, step.grpId);

        MoveSimulator.OnSceneLoaded(World.ActiveScene, isAdditive: true);
        Assert.Equal(0, Step(new(3, 9, 0), new(1, -2, 0)).grpId);
    }

    [Theory, InlineData(16, MODEL_PC, 0), InlineData(16, MODEL_MON, 1), InlineData(17, MODEL_PC, 1)]
    public void Members_sink_through_one_group_at_one_spot(int stage, CharacterFactory.ModelType who, int isHit)
    {
        var spot = new Vector3(-392, 0, -240);
        var ground = AddPlane(spot, Vector3.UnitY, group: 34);
        Enter(stage, zone: 0, who);
        Assert.Equal(isHit, Step(spot + Vector3.UnitY, new(0, -2, 0)).isHit);
        // Sinking through must not leave the ground changed for others.
        Assert.Equal(MapLayers.Solid, ground.Owner.Layer);
    }

    /// <summary>
    /// At x = 8 the body is 2 units deep in the wall. In zone 1 the first step moves it to the
    /// carrier at 3; the second, like both steps in zone 0, pushes it out to 10 - 4 = 6.
    /// </summary>
    [Theory, InlineData(1, 3), InlineData(0, 6)]
    public void A_thing_put_down_in_a_wall_goes_to_its_carrier_once(int zone, float x)
    {
        AddPlane(new(10, 0, 0), -Vector3.UnitX, group: 2);
        Enter(stage: 25, zone, MODEL_FA);
        var carrier = World.AddObject("Carrier").Transform;
        carrier.Position = new(3, 0, 0);
        simulator.NotifyAttachStatus(MoveSimulator.AttachStatus.Detach, carrier, simulator.Transform);
        Assert.Equal(x, Step(new(8, 0, 0), Vector3.Zero).position.X, 1);
        Assert.Equal(6, Step(new(8, 0, 0), Vector3.Zero).position.X, 1);
    }

    [Theory, InlineData(2, true), InlineData(1, false)]
    public void In_one_zone_a_fall_glances_off_steep_ground(int zone, bool slides)
    {
        // A slope of 60 degrees that leans towards -x, so glancing off shows as a negative x.
        AddPlane(Vector3.Zero, new(-0.866f, 0.5f, 0), Floor);
        Enter(stage: 14, zone, MODEL_PC);
        var step = Step(new(0, 0.5f, 0), new(0, -3, 0), radius: 1.5f);
        Assert.Equal(slides, step.position.X < -1);
    }

    [Theory, InlineData(4, 3), InlineData(3, 0)]
    public void The_gargoyle_passes_walls_on_its_pedestals(int zone, float way)
    {
        var pedestal = new Vector3(145, 13, -1321);
        AddPlane(pedestal, Vector3.UnitY, Floor);
        // Only 0.005 beyond the body's radius, so a wall that counts leaves no way at all.
        AddPlane(pedestal + new Vector3(Radius + 0.005f, 0, 0), -Vector3.UnitX, group: 2);
        Enter(stage: 26, zone, MODEL_MON, number: 35);
        // Step passes the place only in the record; the simulator's own transform has to be put
        // there separately.
        simulator.Transform.Position = pedestal;
        var step = Step(pedestal, new(3, -1, 0));
        AssertNear(new(way, 0, 0), step.velocity);
        Assert.Equal((1, Floor), (step.isHit, step.grpId));
    }

    [Fact]
    public void A_step_before_the_set_up_leaves_the_body_where_it_is()
    {
        var asleep = World.AddObject("Asleep");
        // On a hidden object the component is added without waking, so Simulate meets it before
        // its set up.
        asleep.Active = false;
        var step = new MoveSimulateParam { position = Vector3.One, velocity = Vector3.One };
        asleep.Add<MoveSimulator>().Simulate(ref step);
        Assert.Equal((Vector3.One, Vector3.Zero), (step.position, step.velocity));
        Assert.Single(Complaints);
    }

    [Fact]
    public void The_pool_fills_in_64_frames_and_serves_more_than_that()
    {
        var manager = World.AddObject("Pool").Add<MoveSimulatorPoolManager>();
        Frames(64);
        Assert.Equal(64, manager.Pool.IdleCount);
        // ToList makes all 65 rentals happen. The last one exceeds the 64 that are ready and must
        // work without waiting a frame.
        var last = Enumerable.Range(0, 65).Select(_ => manager.Pool.Rent()).ToList()[^1];
        var step = new MoveSimulateParam { velocity = Vector3.UnitX, radius = Radius };
        last.Simulate(ref step);
        Assert.Equal(Vector3.UnitX, step.position);

        last.InitializeTarget(MODEL_FA, 51, Root.Transform);
        last.Owner.SetParent(Root);
        manager.Pool.Return(last);
        // Returning clears the target, hides the object and takes it back from the parent it was
        // given.
        Assert.Equal((MODEL_NONE, 0, false, manager.Owner), (last.ModelType, last.CharacterId, last.Owner.IsActive, last.Owner.Parent));
    }

    /// <summary>
    /// Planes have to be laid before this call. The gargoyle status comes last, when stage, zone
    /// and number are known.
    /// </summary>
    void Enter(int stage, int zone, CharacterFactory.ModelType who, int number = 0)
    {
        StartMap();
        core.OnMapChanged(stage, zone);
        simulator.InitializeTarget(who, number, null);
        simulator.UpdateGargoyleStatus();
    }

    /// <summary>
    /// The record holds the place twice: position as it is, current with x mirrored.
    /// </summary>
    MoveSimulateParam Step(Vector3 at, Vector3 velocity, uint mode = 0, float radius = Radius)
    {
        var step = new MoveSimulateParam
        {
            position = at, current = at with { X = -at.X }, velocity = velocity, radius = radius, bgMask = 1, mode = mode,
        };
        simulator.Simulate(ref step);
        return step;
    }
}
