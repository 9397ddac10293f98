/*
 * Renders the game and reads the screen back to check fades, blur, shatter, cloud shadows, sepia,
 * focus, see-through houses and the reflection cube. The constructor brings the village to rest,
 * so that differences between two pictures come from the effect under test. PictureAfter advances
 * the frames and reads the screen; RedAfter and PartChanged turn pictures into numbers to compare
 * with a tolerance. Play and Do carry script lines and actions to the client.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Scenarios.Transitions;

/// <summary>What transitions put on the screen, over a village in which the core rests.</summary>
public sealed class DrawnTransitionTests : IDisposable
{
    readonly StringWriter output = new();
    readonly DrivenClient driven;
    readonly Camera camera;

    public DrawnTransitionTests()
    {
        driven = new DrivenClient(new Options { DriveFiles = ["run"], Seed = 1 }, output);
        // The opening fill has to be gone before the core and the clock are stopped, or it would
        // stay over every picture.
        Play("start village_0", "until covers!~fill 120");
        camera = driven.Client.Ask(_ => Current.MainCamera!);
        Do(world =>
        {
            OrvelEngine.Instance!.SetExecutable(false);
            world.Clock.Scale = 0;
        });
    }

    public void Dispose() => driven.Dispose();

    [Fact]
    public void Tints_fades_and_the_blur_mix_their_colours_with_the_scene()
    {
        ShowOnly(0.6f);
        // The scene is 0.6, the tint 51 / 255 = 0.2 and its alpha about 0.5. Mode 1 mixes: 0.6 *
        // 0.5 + 0.2 * 0.5 = 0.4. Mode 2 adds: 0.6 + 0.2 * 0.5 = 0.7. The result of mode 3 equals
        // 0.6 * 0.8, and that of mode 4 is this times 0.6 once more.
        foreach (var (mode, expected) in new[] { (1, 0.4f), (2, 0.7f), (3, 0.48f), (4, 0.288f) })
        {
            Begin(new() { fadeType = 1, type = mode, frame = 1, red = 51, red2 = 51, alpha = 128, alpha2 = 128 });
            Assert.Equal(expected, RedAfter(1), 0.01f);
        }
        Do(_ => FadeManager.SetScreenFadeSetting(1, 0));
        Assert.Equal(0.6f, RedAfter(1), 0.01f);

        // The cross fade must begin before the scene turns black, as it keeps the picture shown
        // last. After one of four frames that picture still weighs cos(22.5°) = 0.9239; after all
        // four nothing of it is left.
        Begin(new() { fadeType = 0, frame = 4, red = 255 });
        ShowOnly(0);
        Assert.Equal(0.6f * 0.9239f, RedAfter(1), 0.01f);
        Assert.Equal(0, RedAfter(3));

        // The blur waits three frames. Then its alpha rises by 0.4 a frame, and each picture is made of the one before.
        ShowOnly(1);
        Do(_ => FadeManager.Instance!.setBlur(iUseFlg: 1, iFadeOutFrame: 2, iIgnoreFrame: 0, fAlpha: 0.8f, 0, 0, 0));
        Assert.Equal(1, RedAfter(3));
        ShowOnly(0);
        // The scene is black now, so the red left over is the earlier picture times alpha: 1 *
        // 0.4, then 0.4 * 0.8 and 0.32 * 0.8. The step of 0.4 is the alpha of 0.8 spread over 2
        // frames, and it stops at 0.8.
        foreach (var expected in new[] { 1, 0.4f, 0.32f, 0.256f }) Assert.Equal(expected, RedAfter(1), 0.01f);
        Do(_ => FadeManager.Instance!.setBlur(iUseFlg: 0, iFadeOutFrame: 0, iIgnoreFrame: 0, fAlpha: 1, 0, 0, 0));
        Assert.Equal(0, RedAfter(1));

        Begin(new() { fadeType = 2, fadeOut = 1, frame = 2, red = 255 });
        // Half of a two-frame fill over black gives sin(45°) = 0.7071.
        Assert.Equal(0.7071f, RedAfter(1), 0.01f);
    }

    [Fact]
    public void Every_shatter_begins_with_the_picture_as_it_was()
    {
        // Clouds shade by what stands behind the shards, and this camera turns to the sky.
        Do(_ => camera.Get<ScreenSpaceCloudShadowImgFx>()!.Enabled = false);
        var view = camera.Transform.Rotation;
        // The second round shows that a shatter can follow one that has ended. The view is put
        // back first, since the round before left the camera turned to the sky.
        for (var round = 0; round < 2; round++)
        {
            camera.Transform.Rotation = view;
            var before = PictureAfter(1);
            Do(_ => camera.Owner.AddChild("Shatter").Add<ScreenBreakCanvas>());
            // This frame lets the shatter take its picture before the camera turns. Afterwards the
            // sky is behind the shards, so a match with the first picture proves that they still
            // show the village.
            PictureAfter(1);
            camera.Transform.Rotation = Rotations.FromEuler(new Vector3(-80, 0, 0));
            Assert.InRange(PartChanged(before, PictureAfter(1)), 0, 0.01f);
            Play("wait 30");
            Assert.InRange(PartChanged(before, PictureAfter(1)), 0.5f, 1);
            Play("until covers!~shatter 30");
        }
    }

    [Fact]
    public void Cloud_shadows_drift_until_they_are_switched_off()
    {
        // The camera's own effects go first, so that the clear picture holds no shadows and can
        // serve again at the end.
        Do(_ => camera.Get<CameraEffectController>()!.DisableEffect());
        var clear = PictureAfter(1);
        var clouds = driven.Client.Ask(world =>
        {
            var effect = camera.Owner.GetOrAdd<ScreenSpaceCloudShadowImgFx>();
            effect.cloudTexture = world.Get<Bundles>().Resource<Picture>("Clouds");
            effect.cloudTiling = new(6);
            effect.Enabled = true;
            effect.Refresh();
            return effect;
        });
        var shaded = PictureAfter(1);
        Assert.InRange(PartChanged(clear, shaded), 0.1f, 0.9f);
        // The clock's scale is 0 here, and the wind speed is the only thing altered between the
        // two pictures.
        Do(_ => clouds.cloudWindSpeed *= 3);
        Assert.InRange(PartChanged(shaded, PictureAfter(1)), 0.1f, 0.9f);
        Do(_ => clouds.Enabled = false);
        Assert.InRange(PartChanged(clear, PictureAfter(1)), 0, 0.01f);
    }

    [Fact]
    public void Sepia_and_the_focus_show_and_end()
    {
        var plain = PictureAfter(1);
        Do(_ => CameraProxy.SetSepiaFilter(1));
        Assert.InRange(PartChanged(plain, PictureAfter(1)), 0.3f, 1);
        Do(_ => CameraProxy.SetSepiaFilter(0));
        var focus = camera.Get<PostEffect_DOF>()!;
        var near = camera.Transform.Position + camera.Transform.Forward * 10;
        // The point lies 10 units before the camera, with its X negated for the call. The first
        // argument switches the focus: 2 shows it, 0 ends it.
        Do(_ => focus.SetParam(2, 0, 1, 20, near with { X = -near.X }, debug: false));
        Assert.InRange(PartChanged(plain, PictureAfter(1)), 0.05f, 0.6f);
        Do(_ => focus.SetParam(0, 0, 1, 20, default, debug: false));
        Assert.InRange(PartChanged(plain, PictureAfter(1)), 0, 0.01f);
    }

    [Fact]
    public void A_house_fades_before_the_member_but_not_in_a_scene()
    {
        var whole = PictureAfter(1);
        var behindHouse = new Vector3(-44, 9, -115);
        // Only the shader's idea of where the member stands is moved behind the house, relative to
        // the camera's eye; the member stays put. So the small change in the picture is the house
        // giving way.
        Do(world => DrawingSystem.Of(world).Globals.SetVector(ShaderPropertyToID.Player, new(behindHouse - camera.Eye, 0)));
        Assert.InRange(PartChanged(whole, PictureAfter(1)), 0.001f, 0.1f);

        var things = new List<MOCameraSemiTrans>();
        Do(world => world.FindAll(things));
        // Alpha 0 with no time turns the see-through effect off at once on all these objects, and
        // the picture must be whole again with the shader value still set.
        Do(_ => things.ForEach(thing => thing.BCSetAlpha(alpha: 0, time: 0)));
        Assert.InRange(PartChanged(whole, PictureAfter(1)), 0, 0.0005f);
    }

    [Fact]
    public void In_a_battle_stage_the_reflection_shows_the_member_and_nothing_else()
    {
        var cube = driven.Client.Ask(world => world.FindFirst<ReflectionCubeRenderer>()!);
        Assert.False(cube.IsReady);
        // The cube isn't ready before the stage is a battle stage. It is then placed near the
        // member, so that he falls into its view.
        Do(_ => OrvelEngine.Instance!.SetBattleStageInfo(0, 0));
        Do(_ => cube.Transform.Position = Player.GetMyPlayer()!.Transform.Position + new Vector3(30, 10, 0));
        PictureAfter(2);
        Do(world =>
        {
            var drawing = DrawingSystem.Of(world);
            Assert.True(drawing.Globals.TryGet(ShaderProperty.Id("_CageReflectionCube"), out Texture? texture));
            var pixels = drawing.Device.Read((RenderTexture)texture!).Pixels;
            // Only drawn pixels have alpha above 0. A share of 1 to 20 percent fits a single
            // figure; scenery would fill far more.
            Assert.InRange(pixels.Count(pixel => pixel.A > 0) / (float)pixels.Length, 0.01f, 0.2f);
            cube.Enabled = false;
            // Disabling takes back the ready mark at once, without a frame in between.
            Assert.Equal(0, drawing.Globals.Values[ShaderProperty.Id("_CageCubemapHasReadied")].X);
        });
    }

    /// <summary>
    /// Gives the share of pixels whose red differs by more than 16 of 255, so slight noise doesn't
    /// count. Both pictures must be of one size.
    /// </summary>
    static float PartChanged(Picture a, Picture b) =>
        a.Pixels.Zip(b.Pixels).Count(pair => Math.Abs(pair.First.R - pair.Second.R) > 16) / (float)a.Pixels.Length;

    /// <summary>The scene becomes one plain red.</summary>
    void ShowOnly(float red)
    {
        // With no layer left to draw, the camera shows its background alone.
        camera.CullingMask = 0;
        camera.Background = new Color(red, 0, 0);
    }

    float RedAfter(int frames)
    {
        var picture = PictureAfter(frames);
        // Reads the pixel in the middle of the screen and brings its red to the range 0 to 1.
        return picture.Pixels[picture.Height / 2 * picture.Width + picture.Width / 2].R / 255f;
    }

    Picture PictureAfter(int frames)
    {
        // The draw line comes first, as it makes the frames of the following wait be drawn;
        // without it there would be no new picture to read.
        Play($"draw {frames}", $"wait {frames}");
        return driven.Client.Ask(world => DrawingSystem.Of(world).Device.Read(DrawingSystem.Of(world).Screen));
    }

    void Begin(ScreenFadeParam fade) => Do(_ => FadeManager.Instance!.BeginFade(fade));

    void Play(params string[] lines) => Assert.True(driven.Play("run", lines), output.ToString());

    /// <summary>
    /// Ask wants a result, so the action is wrapped and true returned in its place.
    /// </summary>
    void Do(Action<World> action) => driven.Client.Ask(world =>
    {
        action(world);
        return true;
    });
}
