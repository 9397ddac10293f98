/*
 * Checks the life of effect instances through the entries of the runtime: creation, loading,
 * playing, triggers and deletion. Most tests make a file from emitter records, create an instance,
 * step the rig and compare the file status or the playing status. Files load during steps and a
 * Burst particle lives 15 steps, so the step counts decide what a test sees. Disposing the rig
 * throws on a recorded fault, so that is checked after each test too.
 */
using Velmor.ContentBuilder.Effects;

namespace Velmor.Morx.Tests;

public sealed unsafe class InstanceTests : IDisposable
{
    /// <summary>
    /// Two loads a step keep the queue slow enough for its count to be seen.
    /// </summary>
    readonly Rig rig = new(loadsPerStep: 2);

    public static TheoryData<string> Kinds => ["flowing", "staying", "waiting", "hidden", "loading"];

    MorxEntries Call => rig.Call;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void Every_entry_answers()
    {
        Assert.True(rig.IsComplete);
        Assert.Equal(58, Boundary.EntryTable<MorxEntries>.Names.Count);
    }

    [Fact]
    public void An_instance_that_is_played_while_it_loads_plays_once_and_is_gone_after_its_release()
    {
        var handle = rig.Play(Rig.Burst);
        // Playing before the load only leaves a request, which is carried out once the file is
        // there.
        Assert.Equal((eFileStatus.Loading, PlayingStatus.Require), Of(handle));
        rig.Step(10);
        Assert.Equal((eFileStatus.Loaded, PlayingStatus.Playing), Of(handle));
        rig.Step(8);
        Assert.Equal((eFileStatus.Loaded, PlayingStatus.None), Of(handle));

        Call.Instance_Delete(handle);
        var next = rig.Create(Rig.File(Rig.Burst));
        // The old handle must not reach the instance created after it: next stays loading and is
        // not started.
        Call.Instance_Play(handle, 0);
        Call.Instance_Delete(handle);
        Assert.Equal(1, Call.Instance_KickTrigger(handle, 2));
        Assert.Equal((eFileStatus.Empty, PlayingStatus.None), Of(handle));
        Assert.Equal((eFileStatus.Loading, PlayingStatus.None), Of(next));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Trigger_one_lets_every_effect_play_out(string kind)
    {
        var handle = rig.Play(kind switch
        {
            "staying" => Rig.Burst with { Traits = EmitterTraits.Stays },
            "waiting" => Rig.Flow with { Trigger = 4 },
            _ => Rig.Flow,
        });
        for (var part = 0; kind == "hidden" && part < 16; part++) Call.Instance_SetShow(handle, part, 0);
        rig.Step(kind == "loading" ? 0 : 100);
        Assert.NotEqual(PlayingStatus.None, Call.Instance_IsPlaying(handle));

        // Trigger 1 ends the effect for good, so the waiting emitter must not start at trigger 4
        // after it. Particles already out live on: still there after 2 steps, gone after 17, past
        // their 15.
        Call.Instance_KickTrigger(handle, 1);
        Call.Instance_KickTrigger(handle, 4);
        rig.Step(2);
        if (kind is "flowing" or "staying") Assert.Equal(PlayingStatus.Playing, Call.Instance_IsPlaying(handle));
        rig.Step(15);
        Assert.Equal(PlayingStatus.None, Call.Instance_IsPlaying(handle));
    }

    [Fact]
    public void Time_stands_still_at_speed_zero_and_in_a_pause_and_can_be_skipped()
    {
        var handle = rig.Play(Rig.Burst);
        Call.Instance_SetSpeed(handle, 0);
        rig.Step(100);
        Call.Instance_SetSpeed(handle, 1);
        Call.Instance_Pause(handle);
        rig.Step(100);
        // Each stretch of 100 steps is far longer than the particle's 15, so neither may have
        // counted.
        Assert.Equal(PlayingStatus.Playing, Call.Instance_IsPlaying(handle));
        Call.Instance_Pause(handle);
        Call.Instance_FrameSkip(handle, 40);
        rig.Step();
        Assert.Equal(PlayingStatus.None, Call.Instance_IsPlaying(handle));
    }

    [Fact]
    public void A_camera_sees_an_effect_by_its_layer_number_and_its_draw_layer()
    {
        var handle = rig.Play(Rig.Flow);
        Call.Instance_SetCullingMask(handle, 21);
        Call.Instance_SetDrawLayer(handle, 3);
        rig.Step();
        // The layer is set as a number and tested as a bit: 1 << 21 holds it, 21 (bits 0, 2 and 4)
        // does not. Draw layer 3 likewise needs bit 3, which 8 has and 3 lacks.
        Assert.Equal([1, 0, 0], new[] { Call.IsTryRendering(8, 1 << 21, 0), Call.IsTryRendering(8, 21, 0), Call.IsTryRendering(3, -1, 0) });
    }

    [Fact]
    public void The_count_of_loading_files_returns_to_zero_whatever_becomes_of_them()
    {
        nint[] handles = [.. Enumerable.Range(0, 5).Select(i => rig.Create(i == 1 ? [1, 2, 3] : Rig.File(Rig.Burst), $"e{i}"))];
        Call.Instance_Delete(handles[4]);
        rig.Step();
        // Of five files one is deleted unloaded and the step takes two, the broken one among them:
        // 5 - 1 - 2 = 2.
        Assert.Equal(2u, Call.GetResourceLoaderQueueCount());
        rig.Step();
        Assert.Equal(0u, Call.GetResourceLoaderQueueCount());
    }

    [Fact]
    public void Without_data_a_held_file_serves_up_to_the_last_place()
    {
        Assert.Equal(0, rig.Create(null));
        var first = rig.Create(Rig.File(Rig.Burst));
        // With null data, the file held under the same name serves. The first instance and these
        // 1023 fill 1024 places, and one deletion frees a place.
        Assert.All(Enumerable.Range(1, 1023), _ => Assert.NotEqual(0, rig.Create(null)));
        Assert.Equal(0, rig.Create(null));
        Call.Instance_Delete(first);
        Assert.NotEqual(0, rig.Create(null));
    }

    [Fact]
    public void A_file_that_is_cut_or_changed_anywhere_or_asks_for_nonsense_is_an_error()
    {
        var whole = Rig.File(Rig.Flow);
        var cut = Enumerable.Range(1, whole.Length - 1).Select(length => whole[..length]);
        // Flips all bits of one byte at a time, up to the last 8 bytes, which are left out.
        var changed = Enumerable.Range(0, whole.Length - 8).Select(at => (byte[])[.. whole[..at], (byte)~whole[at], .. whole[(at + 1)..]]);
        // These come whole from the normal writer, so it is their values that must be refused.
        byte[][] nonsense =
        [
            Rig.File(Rig.Flow with { Rate = float.NaN }), Rig.File(Rig.Burst with { Count = int.MaxValue }),
            new EffectScore { Emitters = [Rig.Flow], First = new(0, default, default, Density: float.MaxValue) }.Write(),
        ];
        foreach (var file in cut.Concat(changed).Concat(nonsense))
        {
            var handle = rig.Create(file);
            Call.Instance_Play(handle, 0);
            rig.Step();
            Assert.Equal((eFileStatus.Error, PlayingStatus.None), Of(handle));
            Call.Instance_Delete(handle);
        }
    }

    (eFileStatus, PlayingStatus) Of(nint handle) => (Call.Instance_GetStatus(handle), Call.Instance_IsPlaying(handle));
}
