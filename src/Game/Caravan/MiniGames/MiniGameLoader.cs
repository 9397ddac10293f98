/*
 * Opens both mini-game screens through routines that load a screen if it isn't there yet, then
 * show it. The race is polled: the same call first asks for the selector and later returns the
 * choice. The jumping game instead returns the number of a registered operation, and is hidden by
 * a separate call.
 */
using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Caravan;

/// <summary>Brings the screens of the race and of the jumping game at their first use, and keeps them for later rounds.</summary>
public sealed class MiniGameLoader : SingletonSkrib<MiniGameLoader>
{
    public const int NoAnswerYet = -2;

    const string varlinJumpUiTexVariant = "ui/varlinjump_tex";
    const string CallsAtlas = "Calls";

    static readonly ScreenSource RaceSource = ScreenSource.Usual("ui/cowrace", "CowRaceSelector");
    static readonly ScreenSource JumpSource = new("ui/varlinjump", "VarlinJumpUI", "ui/varlinjump_common_tex");

    /// <summary>
    /// Null before the first opening, which counts as not loading.
    /// </summary>
    Routine? raceOpening;

    public CowRace? cowRaceSelectionUI { get => field.OrNull(); private set; }

    SceneObject? varlinJumpNodrel { get => field.OrNull(); set; }

    bool cowRaceSelectionUILoading => raceOpening is { IsDone: false };

    /// <summary>Shows the selector, or asks it for its answer.</summary>
    public int OpenCowRaceUI(LoadCowRaceDataParam param)
    {
        // Comes before the look at show, so a request to open during loading doesn't start a
        // second routine.
        if (cowRaceSelectionUILoading) return NoAnswerYet;
        // While the selector is open this gives -2; after a click on the fourth runner 3, after
        // backing out -1. A screen that couldn't be loaded also gives -1, so polling ends.
        if (param.show == 0) return IsCowRaceUIInUse() ? NoAnswerYet : cowRaceSelectionUI?.GetChoice() ?? CowRace.NoChoice;
        raceOpening = StartYieldo(OpenCowRaceUICo(param), YieldoManager.DisposeMask.OnBreakPlaying);
        return NoAnswerYet;
    }

    public bool IsCowRaceUIInUse() => cowRaceSelectionUI is { Owner.Active: true };

    public long OpenVarlinJumpUI() => OrvelAsyncTaskController.RegisterOperation(OpenVarlinJumpUICo());

    public void CloseVarlinJumpUI() => varlinJumpNodrel?.Active = false;

    IEnumerator OpenCowRaceUICo(LoadCowRaceDataParam param)
    {
        if (cowRaceSelectionUI is null) yield return RaceSource.Bring(parent: null, copy => cowRaceSelectionUI = copy?.Get<CowRace>());
        cowRaceSelectionUI?.Owner.Active = true;
        cowRaceSelectionUI?.SetOdds(param.odds);
    }

    // The words on its buttons are drawn for each language.
    IEnumerator OpenVarlinJumpUICo()
    {
        // Read at each opening, so the kept screen follows a change of language.
        var language = ApplicationController.Instance!.GetTextLanguage().AsString();
        var calls = AssetBundleManager.LoadAssetAsync($"{varlinJumpUiTexVariant}.{language}", CallsAtlas, typeof(SpriteAtlas));
        yield return calls;
        if (varlinJumpNodrel is null) yield return JumpSource.Bring(parent: null, copy => varlinJumpNodrel = copy);
        varlinJumpNodrel?.Active = true;
        // Runs after the atlas load has been waited for; ShowCalls also accepts null.
        varlinJumpNodrel?.Get<VarlinJump>()?.ShowCalls(calls.GetAsset<SpriteAtlas>());
    }
}
