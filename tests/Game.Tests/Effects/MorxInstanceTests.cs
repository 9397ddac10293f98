/*
 * Checks how an effect component, its system and its camera helpers talk to the runtime, by
 * running frames and comparing what FakeMorx was told. The constructor installs the fake, builds
 * one effect and asks for its load. Its events write "loaded" and "stopped" into the same log as
 * the runtime's calls, so one string shows the order of both. After is the usual step: it runs
 * frames, then takes and clears the log.
 */
using System.Numerics;
using Velmor.Boundary.Morx;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Tests.Foundation;
using static Velmor.Game.Effects.MorxInstanceBase;

namespace Velmor.Game.Tests.Effects;

public class MorxInstanceTests : TestRun
{
    readonly FakeMorx runtime = new();
    readonly MorxInstanceBase effect;

    public MorxInstanceTests()
    {
        // The fake goes in before the component exists, and Load comes last, when the asset and
        // both listeners are in place. No frame has run yet, so a test can still change the status
        // the load will meet.
        MorxSystem.Use(runtime);
        effect = World.AddObject("Effect").Add<MorxInstanceBase>();
        effect.SetVfxbTextAsset("effect.vfxb", new DataFile([1]));
        effect.LoadedEvent += _ => runtime.Calls.Add("loaded");
        effect.StoppedEvent += _ => runtime.Calls.Add("stopped");
        effect.Load();
    }

    [Fact]
    public void A_request_waits_for_the_load_and_then_only_changes_are_sent()
    {
        runtime.Status = eFileStatus.Loading;
        Assert.Equal("", After(3));
        // The effect counts as playing from the request on, although the runtime has been told
        // nothing.
        Assert.True(effect.IsPlaying());
        runtime.Status = eFileStatus.Loaded;
        Assert.Equal("loaded, play, speed 1, place", After(1));
        // The log of this frame is dropped unchecked, so that the next three frames show the
        // settled state, in which nothing is sent.
        After(1);
        Assert.Equal("", After(3));

        effect.PlaySpeed = 2;
        effect.Transform.LocalPosition = Vector3.One;
        Assert.Equal("speed 2, place", After(3));
        effect.IsLoop = true;
        // The runtime ends by itself here. With IsLoop set, the end is announced and play follows,
        // whereas Stop below announces the end before the runtime is told to stop.
        runtime.Plays = false;
        Assert.Equal("stopped, play", After(2));
        effect.Stop();
        Assert.Equal("stopped, stop", After(2));
        effect.Owner.DestroyNow();
        Assert.EndsWith("release", runtime.Take());
    }

    [Theory]
    [InlineData(eFileStatus.Error)]
    [InlineData(eFileStatus.Loaded)]
    public void An_effect_that_releases_itself_goes_after_an_error_as_after_its_end(eFileStatus status)
    {
        // Load was already called, but no frame has run, so the first frame meets this status.
        // Even with Error the loaded event is raised, and the owner is gone after the second
        // frame.
        runtime.Status = status;
        effect.IsAutoRelease = true;
        Frames(1);
        runtime.Plays = false;
        Frames(1);
        Assert.True(effect.Owner.IsDestroyed);
        Assert.Contains("loaded", runtime.Calls);
    }

    [Fact]
    public void Eight_triggers_go_out_in_a_frame_and_a_refusal_sends_the_earlier_ones_again()
    {
        // Gets the start of the effect out of the log, so that only triggers appear below.
        After(2);
        for (var trigger = 1; trigger <= 9; trigger++) effect.KickTrigger(trigger);
        runtime.RefusedTrigger = 3;
        // Sending stops at the refused trigger, so 4 to 9 are not tried, and 1 and 2 go out again
        // in the next attempt although they were accepted.
        Assert.Equal("1, 2, 3", After(1));
        runtime.RefusedTrigger = 0;
        Assert.Equal("1, 2, 3, 4, 5, 6, 7, 8", After(2));
        // The two frames above sent only 1 to 8, yet the ninth already counts as kicked.
        Assert.True(effect.IsKickedTrigger(9));
    }

    /// <summary>
    /// The offset is one unit along z, under a scale of (-2, 2, 2) and a turn of 90 degrees about x
    /// and y. Complete doubles it and turns it to (0, -2, 0); with only the turn about y left it
    /// becomes (2, 0, 0); without scale its length stays 1. The mirror flag comes from the negative
    /// x scale, so it goes when scale is ignored.
    /// </summary>
    [Theory]
    [InlineData(eTransformType.Complete, 0, -2, 0, true)]
    [InlineData(eTransformType.IgnoreRotate, 0, 0, 2, true)]
    [InlineData(eTransformType.IgnoreRotateXZ, 2, 0, 0, true)]
    [InlineData(eTransformType.IgnoreScale, 0, -1, 0, false)]
    [InlineData(eTransformType.IgnoreRotateAndScale, 0, 0, 1, false)]
    [InlineData(eTransformType.IgnoreRotateXZAndScale, 1, 0, 0, false)]
    public void The_matrix_drops_what_its_mode_ignores(eTransformType mode, float x, float y, float z, bool isMirrored)
    {
        effect.TransformType = mode;
        effect.IsAdditionalTransform = true;
        effect.AdditionalToraslate = Vector3.UnitZ;
        effect.Transform.SetLocal(new(10, 0, 0), Rotations.FromEuler(new(90, 90, 0)), new(-2, 2, 2));
        Frames(1);
        Assert.Equal(0, Vector3.Distance(new(10 + x, y, z), runtime.Placed.World.Translation), 0.001f);
        Assert.Equal(isMirrored, runtime.Placed.MirrorsX);
    }

    [Fact]
    public void Draws_take_the_ids_in_turn_and_keep_the_last_direction_of_the_light()
    {
        var camera = World.AddObject("Camera").Add<Camera>();
        var light = World.AddObject("Sun").Add<Light>();
        light.Intensity = 2;
        // Each call adds one draw for both layers, which set bits 1 and 3 of the flags. The ids
        // run through 32 values, so the 33rd draw is back at 0xF00000. Only the first call has a
        // light: later ones fall back to a colour of one but keep its direction.
        for (var i = 0; i < 33; i++)
            MorxSystem.RenderingAll(camera, i == 0 ? light : null, 0, 0, false, [eDrawLayer._02, eDrawLayer._04], default, true, 1, 1);

        var (id, draw) = runtime.Draws[^1];
        Assert.Equal((0xF0001F, 0xF00000), (runtime.Draws[^2].Id, id));
        Assert.Equal((0b1010, 4), (draw.DrawLayerFlags, draw.Flags));
        Assert.Equal(
            (new Vector3(2), Vector3.One, Vector3.UnitZ), (runtime.Draws[0].Draw.LightColor, draw.LightColor, draw.LightDirection));
        Assert.Equal(0, Vector4.Distance(new(0, 0, -1, -camera.Near), draw.FrustumN.AsVector4()), 0.001f);
    }

    [Fact]
    public void The_copies_of_the_picture_are_made_anew_only_for_another_size()
    {
        var camera = World.AddObject("Camera").Add<Camera>().Owner.Add<MorxCameraRT>();
        RenderTexture? CopyAfter(int width)
        {
            camera.Process(DrawingSystem.Of(World), new RenderTexture(width, 90), new RenderTexture(width, 90));
            return camera.ColorTextureCopy;
        }
        var first = CopyAfter(160);
        // The same size must return the same object; the change to 200 replaces it and destroys
        // the old one.
        Assert.Same(first, CopyAfter(160));
        Assert.Same(CopyAfter(200), CopyAfter(200));
        Assert.True(first!.IsDestroyed);
    }

    [Fact]
    public void A_blur_of_a_second_is_half_as_strong_after_half_of_it_and_ends_with_its_effect()
    {
        var blur = World.AddObject("Camera").Add<MorxRadialBlur>();
        effect.Owner.Add<MorxRadialBlurObject>().BlurTime = 1;
        Frames(16);
        Assert.Equal(0.5f, blur.Strength, 0.01f);
        // The reset is handed the camera's object, not the effect's, and the blur keeps its work.
        // Only switching off the effect's object ends it.
        blur.ResetRadialBlur(blur.Owner);
        Assert.True(blur.HasWork);
        effect.Owner.Active = false;
        Assert.False(blur.HasWork);
    }

    [Fact]
    public void A_listener_that_throws_hears_of_a_sound_once_and_stops_no_effect()
    {
        MorxConfig.IsEnableSoundCallback = true;
        MorxSystem.Instance.SoundPlayCallback = _ => throw new InvalidOperationException("deaf");
        runtime.Sounds = 1;
        // The exception cuts this frame short before "place", which follows in the next frame. The
        // single complaint shows that the sound was ended despite the throw; otherwise the
        // listener would be called again.
        Assert.Equal("loaded, play, speed 1", After(1));
        Assert.Equal("place", After(1));
        Assert.Single(Complaints, complaint => complaint.Contains("deaf"));
    }

    [Fact]
    public void An_effect_of_the_snapshot_layer_asks_for_the_picture_in_which_it_begins()
    {
        var eye = World.AddObject("Camera");
        eye.Tag = "MainCamera";
        eye.Add<Camera>();
        var camera = eye.Add<MorxCameraRT>();
        var lens = World.AddObject("Lens").Add<MorxInstance>();
        new CoreOrder(default, 1, IsFree: false).GiveTo(lens);
        // No frame runs between an order and its check, so the request has to show at once. The
        // layer is therefore set before the second order is given.
        Assert.False(camera.HasWork);
        lens.DrawLayer = MorxSystem.DrawLayerSnapshot;
        new CoreOrder(default, 1, IsFree: false).GiveTo(lens);
        Assert.True(camera.HasWork);
    }

    /// <summary>
    /// Returns what was logged since the last Take, including calls the test itself caused before
    /// these frames.
    /// </summary>
    string After(int frames)
    {
        Frames(frames);
        return runtime.Take();
    }
}
