/*
 * Runs the effect that breaks the screen into pieces, from the capture of the camera's picture to
 * the end of its cover. The constructor starts a village and keeps the main camera's target,
 * because the effect swaps that target for a while and has to put it back. Begin adds the effect
 * below the camera, and the tests then count frames or destroy it halfway.
 */
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using static Velmor.Game.Effects.ScreenBreakPiece;

namespace Velmor.Scenarios.Transitions;

public sealed class ShatterTests : IDisposable
{
    readonly GameRun run = new();
    readonly Camera camera;
    readonly RenderTexture? target;

    public ShatterTests()
    {
        run.Play("start village_0");
        camera = run.Client.Ask(_ => Current.MainCamera!);
        target = camera.Target;
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(200)]
    public void The_screen_breaks_from_its_middle_whatever_the_mode_and_then_cools_down(byte mode)
    {
        // Mode and offset are static, so they are set before Begin creates the canvas that may
        // read them. Modes 1 and 200 must run through the very same frames.
        run.Do(_ =>
        {
            ScreenBreakCanvas.UseData = true;
            ScreenBreakCanvas.Data.cBreakMode = mode;
            ScreenBreakCanvas.Data.fOffSet = 0;
        });
        var board = Begin().Board!;
        run.Play("wait 1");
        Assert.Same(target, camera.Target);
        Assert.All(board.pieces, piece => Assert.Equal(PieceState.WAIT, piece.State));

        run.Play("wait 5");
        // Six frames in, some pieces fall and others wait. The farthest falling piece must be no
        // farther from the middle than the nearest waiting one. Max and Min throw on an empty
        // group, so this also proves that both groups have pieces at this moment.
        var falls = board.pieces.ToLookup(piece => piece.State == PieceState.PLAYING, piece => piece.distanceFromCenter);
        Assert.InRange(falls[true].Max(), 0.001f, falls[false].Min());
        run.Play("wait 6");
        Assert.All(board.pieces, piece => Assert.Equal(PieceState.PLAYING, piece.State));
        // Every piece still plays after 1 + 5 + 6 + 29 = 41 frames. The cover is still there after
        // 51 and gone after 52.
        run.Play("wait 29");
        Assert.Equal(board.pieces.Length, board.NumPlaying);
        run.Play("wait 10\nexpect covers~shatter\nwait 1\nexpect covers!~shatter");

        run.Do(_ =>
        {
            for (var i = 0; i < 59; i++) ScreenBreakCanvas.CoolDown();
            Assert.Equal(1, ScreenBreakCanvas.CoolDownCounter);
        });
    }

    [Fact]
    public void The_camera_gets_its_target_back_when_the_shatter_is_destroyed_in_the_capture()
    {
        var shatter = Begin();
        // Everything happens within one Do, so the effect is destroyed while the camera still has
        // the foreign target, which NotSame confirms first. Without that check the test could pass
        // with no capture under way.
        run.Do(_ =>
        {
            shatter.Board!.play(null);
            Assert.NotSame(target, camera.Target);
            shatter.Owner.DestroyNow();
        });
        Assert.Same(target, camera.Target);
        run.Play("wait 2\nexpect covers!~shatter");
    }

    ScreenBreakCanvas Begin() => run.Client.Ask(_ => camera.Owner.AddChild("Shatter").Add<ScreenBreakCanvas>());
}
