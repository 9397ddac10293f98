/*
 * Builds a world in which effects can run without the rest of the game, with a window and a device
 * only when a test draws. A test makes a record, passes it to Create and then changes the record's
 * fields between calls of Frames, as the core would. Errors from the log and the effect runtime
 * are gathered and fail the test on Dispose.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Morx;

namespace Velmor.Scenarios;

/// <summary>A world with the packed effects and nothing else; the test plays the core's part.</summary>
sealed unsafe class EffectStage : IDisposable
{
    const int PictureSize = 64;

    readonly Run run = new();
    readonly Run.Scope scope;

    public EffectStage(bool isDrawn = false, bool hasRuntime = true)
    {
        scope = run.MakeCurrent();
        run.Put(World);
        World.Log.Written += (level, text) => { if (level == LogLevel.Error) Errors.Add(text); };
        World.Add(new Bundles(World, new Options().ContentFolder));
        if (isDrawn)
        {
            var window = World.Add(new SdlWindow("test", new(PictureSize, PictureSize), new(PictureSize, PictureSize), isWatched: false));
            World.Add(new DrawingSystem(World, window, new OpenGlDevice(window, World.Log)) { QualityLevel = 4 });
        }
        // Without drawing, the runtime gets no finder for drawing functions. Without a runtime,
        // effects can still be asked for, but they don't play.
        if (hasRuntime) MorxLibrary.Install(isDrawn ? SdlWindow.FindDrawingFunction : null, Errors.Add);
        World.AddObject("Controller").Add<MasterDataManager>().scriptablePreloadMonEffectData = new();
    }

    public World World { get; } = new(new FrameTime(), FrameTable.Order, framesWaitForWork: true);

    public List<string> Errors { get; } = [];

    public List<MorxInstance> All => MorxInstance.ListData.ThisList;

    /// <summary>A record of the core that stays where it is.</summary>
    public static ProgMngSt[] Record(int data, int number)
    {
        // Pinned, because effects go on reading the record by its address after View has returned.
        // Pinning doesn't keep the array alive: the test must hold on to it as long as an effect
        // uses it.
        var record = GC.AllocateArray<ProgMngSt>(1, pinned: true);
        record[0] = new() { m_pdtID = (short)data, m_fpno = (short)number, isDraw = 1, itemScl = Vector3.One };
        return record;
    }

    public static EffectProxy.progMngSt View(ProgMngSt[] record)
    {
        var view = new EffectProxy.progMngSt();
        // The fixed block ends on return; the address stays good only because Record has pinned
        // the array.
        fixed (ProgMngSt* at = record) view.ParseFrom((nint)at);
        return view;
    }

    /// <summary>Asks for an effect, and waits until it has been placed.</summary>
    public MorxInstance Create(string name, ProgMngSt[]? record = null, Transform? bind = null)
    {
        MorxInstance? made = null;
        // The record is attached inside the callback, so the effect has it before Create returns.
        MorxInstance.CreateEffectAsync(name, Vector3.Zero, Vector3.Zero, bind, effect =>
        {
            made = effect;
            if (record is not null) effect!.progMngStList.Add(View(record));
        }, preload: false);
        // An effect that is ready at once costs no frame, which tests of reuse rely on. Ten frames
        // without an answer count as a missing effect.
        for (var frame = 0; frame < 10 && made is null; frame++) Frames(1);
        return made ?? throw new InvalidOperationException($"There is no effect {name}");
    }

    public void Frames(int count)
    {
        for (var frame = 0; frame < count; frame++) World.StepFrame(draw: false);
    }

    public void Dispose()
    {
        World.Dispose();
        run.Dispose();
        scope.Dispose();
        // Checked last, so that errors raised while closing count too and a failure here leaves
        // nothing open.
        Assert.Empty(Errors);
    }
}
