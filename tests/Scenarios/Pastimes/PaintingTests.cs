using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Caravan;
using Velmor.Game.Effects;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Pastimes;

public sealed class PaintingTests : IDisposable
{
    const string Ask = "walk 20 2 200\npress A\nread 100\nwait 10\npress A\nuntil screens~ZibPaint 60\nwait 20";
    const string Stroke = "drag 620 400 660 400 10\nwait 2";

    readonly GameRun run = new();

    public PaintingTests() => run.Play($"start zib_0\nwait 40\n{Ask}");

    Color32[] Shown => [.. run.Ask(() => ObjectHolder.Transform!.Owner.GetInChildren<Zib>()!).zibboTexture!.Pixels];

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("tap Finish", true)]
    [InlineData("tap Back\nuntil screens~Dialog 9\nwait 12\npress Back", true)]
    [InlineData("press B\nuntil screens~Dialog 9\nwait 12\ntap Accept", false)]
    public void A_painting_stays_unless_it_is_thrown_away(string leaving, bool stays)
    {
        var blank = Shown;
        run.Play(Stroke);
        var painted = Shown;
        Assert.NotEqual(blank, painted);

        run.Play($"{leaving}\nuntil screens!~ZibPaint 30\nuntil message=null 20");
        Assert.Equal(stays ? painted : blank, Shown);
        run.Do(_ => FadeManager.Instance!.FadeOut_ZibNestReLoad());
        run.Play($"wait 40\nuntil covers!~fill 200\nwait 5\n{Ask}");
        Assert.Equal(stays ? painted : blank, Shown);
        run.Play($"tap Blue\n{Stroke}");
        Assert.NotEqual(stays ? painted : blank, Shown);
    }

    [Fact]
    public void The_question_comes_again_when_another_dialog_has_taken_its_place()
    {
        run.Play($"{Stroke}\npress B\nuntil screens~Dialog 9\nwait 12");
        run.Do(_ => DialogBoxController.EasyShow("Lost", "Close", null, DialogBoxController.AndroidBackButtonAssign.None));
        run.Play("wait 15\npress A\nwait 30\nexpect screens~Dialog\ntap Accept\nuntil screens!~ZibPaint 30");
    }

    [Fact]
    public void Turned_round_the_mascot_takes_the_same_stroke_on_other_wool()
    {
        var blank = Shown;
        run.Play("tap Mode\nwait 3\ndrag 480 400 800 400 10\nwait 10");
        Assert.Equal(blank, Shown);
        run.Play($"tap Mode\nwait 3\n{Stroke}");
        var back = Shown;
        run.Play($"tap Mode\nwait 3\ndrag 480 400 800 400 10\nwait 10\ntap Mode\nwait 3\ntap Wash\n{Stroke}");
        Assert.NotEqual(blank, back);
        Assert.Equal(back, Shown);
    }

    [Fact]
    public void A_frame_of_painting_allocates_nothing()
    {
        var blank = Shown;
        run.Client.Input.Post(new(WindowEventKind.KeyDown) { Key = Key.Space });
        run.Play("wait 60");
        var least = Enumerable.Range(0, 10).Min(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            run.Client.StepFrame(draw: false);
            run.Client.StepFrame(draw: false);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.NotEqual(blank, Shown);
        Assert.Equal(0, least);
    }

    [Fact]
    public void Back_counts_from_the_fifth_update_on_and_asks_nothing_of_who_has_not_painted()
    {
        var screen = run.Find<ZibPaintController>();
        var answers = run.Ask(() =>
        {
            screen.OpenUI((ZibPaintController.Command)(-1));
            PadController.Instance!.ForceButtonPress(PadStatusFlag.PAD_BUTTON_B);
            PadController.Instance.UpdateState();
            var param = new ZibPaintParam { se = -1 };
            return Enumerable.Range(0, 5).Select(_ =>
            {
                screen.UpdatePaint(ref param);
                return param.closeQuery;
            }).ToList();
        });
        Assert.Equal([0, 0, 0, 0, (int)ZibPaintController.CloseState.CloseWithoutSave], answers);
        Assert.Equal(ZibPaintController.Command.Cut, screen.currentCommand);
    }
}
