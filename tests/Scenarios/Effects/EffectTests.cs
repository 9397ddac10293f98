/*
 * Follows effects from request to end, some in the whole game through GameRun and others alone on
 * an EffectStage. In most tests a record of the core steers the effect: its fields place, hide and
 * end it, and the test writes them between frames. Others cover reuse, pause, quality, a missing
 * runtime and memory.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;

namespace Velmor.Scenarios;

public class EffectTests
{
    /// <summary>
    /// The second start asks for the wisps again, so the count would grow if they were made anew
    /// instead of reused.
    /// </summary>
    [Fact]
    public void The_small_effects_stand_ready_once_however_often_they_are_asked_for()
    {
        using var run = new GameRun();
        run.Play("start village_0\nwait 60\nstart river_0\nwait 60");
        var wisps = run.Client.Ask(_ => MorxInstance.ListData.FindList("wisp_", isContains: true, isNewList: true));
        wisps.RemoveAll(wisp => wisp.name.Contains("other"));
        Assert.Equal(508, wisps.Count);
        Assert.All(wisps, wisp => Assert.False(wisp.Owner.Active));
    }

    [Fact]
    public unsafe void An_ailment_goes_with_its_bone_and_fades_with_its_actor()
    {
        using var run = new GameRun();
        run.Play("start village_0\nwait 30");
        var player = run.Find<Player>();
        // The record's name and number together give the effect's name: "battle" and 12 become
        // battle_012.
        var record = EffectStage.Record(1, 12);
        record[0] = record[0] with { bind_mode = 3, m_hGObject = player.ObjAdapter.handle };
        "battle"u8.CopyTo(record[0].pdt_name);
        "root"u8.CopyTo(record[0].bind_chrbone_name);
        run.Do(_ =>
        {
            // This parameter lives on the stack and its address holds only during the call; the
            // pinned record it points to stays in place.
            var add = new EffectAddParam { particleNo = 99, manager = Marshal.UnsafeAddrOfPinnedArrayElement(record, 0) };
            EffectProxy.EffectAdd((nint)(&add));
        });
        // The player walks first, so that an effect left at its starting place would be found out.
        run.Play("hold Right 15\nexpect effects~battle_012");
        run.Do(_ =>
        {
            var poison = MorxInstance.ListData.FindName("battle_012(Clone)")!;
            player.SetDrawStatus(true, 0.5f, 0);
            // Updated by hand, so that bone and effect are compared with no frame between them.
            poison.OnUpdate();
            Assert.Equal((player.GetBone("root")!.Position, 0.5f), (poison.Transform.Position, poison.Opacity));
        });
        record[0].partDeadf = 1;
        run.Play("until effects!~battle_012 60");
    }

    [Fact]
    public unsafe void A_frozen_boss_keeps_its_pose_in_ice_of_its_own_size()
    {
        const int Frozen = 0;
        using var run = new GameRun();
        run.Play("start river_m_0 veteran\nread 300\nuntil hud~BossName 30");
        // Writes into the core's own memory, to the first monster's entry. Nothing else in the
        // test thaws the boss; the state has to run out by itself.
        run.Do(_ => ((CGObjWork*)GameProxy.monWorkPtr)->m_sta_array[Frozen] = 60);
        run.Play("until effects~battle_015 200");
        var ice = run.Ask(() => MorxInstance.ListData.FindName("battle_015(Clone)")!);
        var motion = ice.bindTargetActor!.Owner.GetInChildren<Animator>()!;
        Assert.InRange(ice.Transform.WorldScale.Y, 2, 3);
        Assert.False(Moves());
        run.Play("until effects!~battle_015 120");
        Assert.True(Moves());

        // Plays ten frames on each call and compares the animation's time. The comparison is
        // exact, since a frozen pose must not advance at all.
        bool Moves()
        {
            var before = motion.CurrentState().NormalizedTime;
            run.Play("wait 10");
            return motion.CurrentState().NormalizedTime != before;
        }
    }

    [Fact]
    public void Every_effect_that_the_core_names_is_there_and_ends_with_its_record()
    {
        using var stage = new EffectStage();
        Dictionary<int, string> data = new() { [0] = "field", [1] = "battle", [2] = "magic", [8] = "bubble" };
        // The client's own renderer draws the others.
        foreach (var id in Enum.GetValues<CoreEffect>().Select(id => (int)id).Where(id => id is not (1009 or >= 1029 and <= 1032)))
        {
            var record = EffectStage.Record(id / 1000, 1);
            var effect = stage.Create($"{data[id / 1000]}_{id % 1000:000}", record);
            stage.Frames(3);
            Assert.True(effect.PlayStarted && effect.IsShow, effect.name);
            record[0].selfDeadf = 1;
            stage.Frames(60);
            // An effect may end by being destroyed or by being switched off; OrNull lets both
            // pass.
            Assert.False(effect.Owner.OrNull() is { Active: true }, effect.name);
        }
    }

    [Fact]
    public void Of_a_hundred_equal_effects_a_few_remain_and_serve_in_the_same_frame()
    {
        using var stage = new EffectStage();
        var record = EffectStage.Record(1, 1);
        for (var i = 0; i < 100; i++) stage.Create("battle_001", record);
        stage.Frames(30);
        // Of the 100 that have played out, 16 are kept for reuse and the others are gone.
        Assert.Equal(16, stage.All.Count);
        var kept = stage.All[0];
        // Taken before Create, to prove that the kept effect is handed out without a frame
        // passing.
        var frame = stage.World.Clock.Frame;
        Assert.Same(kept, stage.Create("battle_001", record));
        Assert.Equal((frame, true), (stage.World.Clock.Frame, kept.Owner.Active));
    }

    [Fact]
    public void An_effect_follows_and_hides_with_its_record_and_plays_out_where_it_is_when_that_serves_another()
    {
        using var stage = new EffectStage();
        var record = EffectStage.Record(2, 2);
        var ring = stage.Create("magic_002", record);
        stage.Frames(2);
        record[0].parLoc = new(5, 0, 7);
        record[0].isDraw = 0;
        stage.Frames(1);
        // The core's x axis runs the other way, so its 5 becomes -5 in the scene.
        Assert.Equal((new Vector3(-5, 0, 7), false), (ring.Transform.Position, ring.IsShow));

        // A changed slot means that the record now serves another effect. Its location goes back
        // to zero at the same time, so a ring that still followed it would jump to the origin
        // instead of staying at -5, 0, 7.
        record[0] = record[0] with { m_slot = 9, parLoc = default, isDraw = 1 };
        stage.Frames(1);
        Assert.Equal((new Vector3(-5, 0, 7), true), (ring.Transform.Position, ring.IsKickedTrigger(1) && ring.IsPlaying()));
        stage.Frames(30);
        Assert.False(ring.Owner.Active);
    }

    [Fact]
    public void A_ring_stands_on_the_renderers_node_and_ends_without_it()
    {
        using var stage = new EffectStage();
        var record = EffectStage.Record(1, 71);
        var drawn = stage.World.AddObject("Renderer").Add<Velin>().AddEffect("Ring", 4);
        drawn.progMngSt = EffectStage.View(record);
        drawn.GetItem("Node").Transform.LocalPosition = new(1, 2, 3);
        var ring = stage.Create("battle_071", record);
        // The same number as in AddEffect above; by it the ring finds the renderer's effect and
        // its node. The node is already in scene coordinates, so x is not mirrored here.
        ring.tinaParticleNo = 4;
        stage.Frames(3);
        Assert.Equal((new Vector3(1, 2, 3), true), (ring.Transform.Position, ring.IsKickedTrigger(2)));
        ring.LoadBinaryInformation(null);
        // Ring types 0 to 12 must lead to these triggers in this order; a change to the enum or to
        // the effect's trigger list shows up here.
        Assert.Equal(
            ["plain", "fire", "frost", "thunder", "cure", "slow", "haste", "stop", "weight", "holy", "clear", "raise", "sky"],
            Enumerable.Range(0, 13)
                .Select(type => ring.TriggerName[MorxInstance.RingTrigger((ChangeTargetRingColor.TargetRingType)type)!.Value]));

        // The record is left as it was, so the ring can only end because its node is gone.
        drawn.rootNodrel!.DestroyNow();
        stage.Frames(30);
        Assert.False(ring.Owner.Active);
    }

    [Fact]
    public void A_pause_freezes_the_fight_but_not_the_interface()
    {
        using var stage = new EffectStage();
        var record = EffectStage.Record(1, 1);
        var (hit, shards) = (stage.Create("battle_001", record), stage.Create("indicator_broken"));
        // With the clock's scale at 0 the hit doesn't get on in 60 frames, while the interface's
        // shards play to their end.
        stage.World.Clock.Scale = 0;
        stage.Frames(60);
        Assert.Equal((true, false), (hit.Owner.Active, shards.Owner.Active));
        // The hit still reads the record by address, and without this the collector could free it
        // during the frames above.
        GC.KeepAlive(record);
    }

    [Fact]
    public void The_quality_reaches_running_effects_at_once_and_later_ones_when_they_have_started()
    {
        using var stage = new EffectStage();
        var running = stage.Create("stg015map000_FLURRIN");
        MorxQualityChange.QualityChangeAll(isHigh: false);
        var later = stage.Create("stg031map000_FLURRIN");
        // An effect that is only starting can't take the trigger yet, so the later one gets it
        // some frames afterwards.
        Assert.Equal((true, false), (running.IsKickedTrigger(2), later.IsKickedTrigger(2)));
        stage.Frames(63);
        Assert.True(later.IsKickedTrigger(2));
    }

    [Fact]
    public void Without_a_runtime_effects_end_at_once_and_a_missing_one_answers_the_short_form_only()
    {
        using var stage = new EffectStage(hasRuntime: false);
        var record = EffectStage.Record(2, 2);
        var ring = stage.Create("magic_002", record);
        var answers = new List<string>();
        // For a missing effect the short form calls back with null, which is written as nothing
        // after "short ". The long form doesn't call back at all.
        MorxInstance.CreateEffectAsync("unheard", null, effect => answers.Add($"short {effect}"));
        MorxInstance.CreateEffectAsync("unheard", default, default, null, effect => answers.Add("long"), preload: false);
        stage.Frames(5);
        Assert.Equal((false, 0u), (ring.Owner.Active, MorxSystem.ResourceLoadingCount));
        Assert.Equal(["short "], answers);
    }

    [Fact]
    public unsafe void Effects_that_overlap_start_again_without_new_memory()
    {
        using var run = new GameRun();
        run.Play("start village_0\nwait 30");
        var record = EffectStage.Record(1, 1);
        record[0] = record[0] with { bind_mode = 3, m_hGObject = run.Find<Player>().ObjAdapter.handle };
        "battle"u8.CopyTo(record[0].pdt_name);
        "root"u8.CopyTo(record[0].bind_chrbone_name);
        // The first two rounds may allocate while effects are made and code is warmed up; the
        // third must find everything ready.
        StartThree();
        StartThree();
        Assert.Equal(0, StartThree());

        long StartThree()
        {
            var bytes = run.Ask(() =>
            {
                var add = new EffectAddParam { manager = Marshal.UnsafeAddrOfPinnedArrayElement(record, 0) };
                // Measured inside the question, on the thread that runs it, so that only the three
                // calls are counted and not the lines played around them.
                var before = GC.GetAllocatedBytesForCurrentThread();
                for (var i = 0; i < 3; i++) EffectProxy.EffectAdd((nint)(&add));
                return GC.GetAllocatedBytesForCurrentThread() - before;
            });
            // Waits until the effects have come and gone, so that the next round finds them free
            // again.
            run.Play("until effects~battle_001 10\nuntil effects!~battle_001 60\nwait 5");
            return bytes;
        }
    }

    [Fact]
    public void Three_hundred_playing_effects_allocate_nothing()
    {
        using var stage = new EffectStage();
        var record = EffectStage.Record(2, 2);
        for (var i = 0; i < 300; i++) stage.Create("magic_002", record);
        // Gives the effects time to start, so that their first allocations fall outside the
        // measured 30 frames.
        stage.Frames(40);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Frames(30);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Shows that the effects were really at work while measured; counted after the
        // measurement, so that it can't disturb it.
        Assert.Equal(300, stage.All.Count(effect => effect.IsPlaying()));
        GC.KeepAlive(record);
    }
}
