/*
 * Drives the drawing of layer pictures in a running game and checks which ones stand on the screen
 * afterwards. Start has to come first: it stops the engine from executing and loads the layer
 * pictures, so that the test's own draws are the ones counted. Draw then hands over one record as
 * the core would, "wait 1" lets the game take a frame, and Pictures collects the controllers that
 * stand below the factory. The test of the tutorial's pages leaves the engine running instead,
 * since there the script does the drawing.
 */
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;

namespace Velmor.Scenarios.Transitions;

public sealed unsafe class LayerTests : IDisposable
{
    const string Dusk = "ending-dusk";

    readonly GameRun run = new();

    LayerFactory Factory => run.Find<LayerFactory>();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("village_0", 0, "111100")]
    [InlineData("village_0", 9, "111111")]
    [InlineData("tutorial_0", 0, "111100")]
    [InlineData("tutorial_0", 7, "111111")]
    public void A_picture_stands_once_while_it_is_drawn_and_stays_only_in_the_last_layers(string script, int layer, string counts)
    {
        Start(script);
        var seen = "";
        // Each digit is the number of pictures after one frame, so a picture made twice would show
        // as 2. Draws come in frames 0 to 3 only: layer 0 is empty in frame 4 already, while
        // layers 7 and 9 keep their picture without being drawn.
        for (var frame = 0; frame < counts.Length; frame++)
        {
            if (frame < 4) Draw(Dusk, new() { no = layer, x = 427, y = 120 });
            run.Play("wait 1");
            seen += Pictures().Count;
        }
        Assert.Equal(counts, seen);
    }

    [Fact]
    public void An_anchored_picture_moves_unless_it_is_told_to_stand()
    {
        Start("village_0");
        // The three draws share findID 3, and Assert.Single proves that they move one picture
        // instead of adding others. With flags 16 the x of 30 is ignored and the picture stays at
        // 20. The y of 5 becomes -5, because the axis is turned over.
        foreach (var (x, flags, expected) in new[] { (10, 0, 10f), (20, 0, 20f), (30, 16, 20f) })
        {
            Draw(Dusk, new() { isUseQGUISetting = 1, findID = 3, x = x, y = 5, flags = flags });
            run.Play("wait 1");
            Assert.Equal(new(expected, -5), Assert.Single(Pictures()).LayerImage.Rect.AnchoredPosition);
        }
    }

    [Fact]
    public void A_layer_fades_away_once_the_next_one_holds_a_picture()
    {
        Start("village_0");
        // The picture of layer 5 loses 5 of 255 a frame although it is drawn again each time: 250
        // after frame 1, 0 after frame 51, and in frame 52 it is gone, which gives null. Adding
        // 0.5 before the cast rounds, so that a float just under 250 doesn't count as 249.
        for (var frame = 1; frame <= 52; frame++)
        {
            Draw(Dusk, new() { no = 5 });
            Draw("ending-dawn", new() { no = 6 });
            run.Play("wait 1");
            var fading = Pictures().Find(picture => picture.LayerNo == 5);
            Assert.Equal(frame <= 51 ? 255 - 5 * frame : null, (int?)(fading?.LayerImage.Color.A * 255 + 0.5f));
        }
    }

    [Fact]
    public void The_tutorials_pages_are_found_by_their_other_names_and_lie_above_everything()
    {
        run.Play("start tutorial_0\nuntil message!=null 60");
        var pages = Pictures().ToArray();
        Assert.Equal(2, pages.Length);
        run.Play("wait 3");
        Assert.Equal(pages, Pictures());
        var page = pages[0];
        Assert.Equal((CanvasSpace.Overlay, 1002), (page.LayerImage.Canvas!.Sheet.Space, page.LayerImage.Canvas.SortingOrder));
        Assert.Equal(["tu-06", "tu-09", null], new[] { "tu-12", "tu-05", "tu-08" }.Select(name => Factory.GetLayerSprite(name)?.Name));
    }

    void Start(string script)
    {
        run.Play($"start {script}");
        run.Do(_ => OrvelEngine.Instance!.SetExecutable(false));
        run.Do(_ => Factory.LoadLayer("menu/ending", 5));
        run.Play("wait 10");
    }

    /// <summary>
    /// The name ends in a zero byte, and both it and the record are passed by address. The
    /// addresses hold only during the call: the bytes are pinned by the fixed block and the record
    /// lies on the stack. Size, scale and alpha are set here and replace what the caller put into
    /// them.
    /// </summary>
    void Draw(string name, LayerData data) => run.Do(_ =>
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + "\0"))
        {
            var record = data with { p = (nint)text, w = 100, h = 100, sx = 1, sy = 1, alpha = 255 };
            LayerProxy.DrawLayer((nint)(&record));
        }
    });

    List<LayerObjController> Pictures()
    {
        var pictures = new List<LayerObjController>();
        Factory.Owner.Collect(pictures);
        return pictures;
    }
}
