using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Pastimes;

/// <summary>Another script takes over, and nobody closes what the last one has opened.</summary>
public sealed class BreakOffTests : IDisposable
{
    readonly GameRun run = new();

    public BreakOffTests() => run.Play("start games_0\nwait 40");

    public void Dispose() => run.Dispose();

    [Fact]
    public void The_pad_comes_back_from_looks_that_were_still_loading()
    {
        run.Do(_ => MonomaneProxy.OpenMonomane(1));
        TakeOver();
        Assert.False(run.Ask(() => PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.Menu)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Painting_ends_also_while_it_asks(bool isAsking)
    {
        run.Do(_ => ZibPaintLoader.Instance!.LoadZibPaintUI());
        run.Play("wait 20");
        run.Do(_ => ZibPaintController.Instance!.OpenUI(ZibPaintController.Command.Cut));
        if (isAsking) run.Do(_ => ZibPaintController.Instance!.QueryCloseWithoutSave());
        run.Play("until screens~ZibPaint 30");
        TakeOver();
        run.Play("expect screens!~ZibPaint\nexpect screens!~Dialog");
    }

    void TakeOver()
    {
        run.Do(_ => OrvelEngine.Instance!.ChangeScript("port_0", isNewGame: 0, stageId: 0));
        run.Play("until script=port_0 300\nuntil loading=false 300\nwait 30\nexpect focus=null");
    }
}
