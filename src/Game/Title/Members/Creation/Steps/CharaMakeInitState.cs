using System.Collections;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Title;

/// <summary>The screen fades in, and the clips of all tribes are loaded meanwhile.</summary>
public sealed class CharaMakeInitState : MemberScreenState<CharaMakeController>
{
    const float duration = 1;

    static readonly string[] animModels =
        ["c100_anim", "c200_anim", "c300_anim", "c400_anim", "c500_anim", "c600_anim", "c700_anim", "c800_anim"];

    /// <summary>All that stands around the pages.</summary>
    [Setting] CanvasGroup[] canvasGroups = [];

    public override void OnStateEnter()
    {
        PadController.Instance?.DeactivateInput();
        ctr.Begin();
        ctr.ChangeRaceIconBg(-1);
        StartRoutine(LoadAnimationClipBundle());
        ctr.NextStep = CharaMakeStateRunner.Step.RACE;
        StartRoutine(ShowAnime());
    }

    IEnumerator ShowAnime()
    {
        var fades = Owner.Sequence();
        foreach (var group in canvasGroups)
        {
            group.Alpha = 0;
            fades.Insert(0, group.FadeTo(1, duration));
        }
        ctr.MoonIconBgShow();
        ctr.LabelAnimeCtr.Show(GameTextManager.GetText(GoAdventureText.CharaMake_Title), callback: null);
        yield return Wait.FrameEnd;
        ctr.UiGradient.Enabled = true;
        yield return fades;
        ctr.ChangeNextState();
    }

    IEnumerator LoadAnimationClipBundle()
    {
        foreach (var bundle in animModels)
            yield return AssetBundleManager.LoadAssetAsync(bundle, "", typeof(AnimationClip), CharacterFactory.kPlayerRegistryKey);
        World.Log.Info("LoadAnimationClipBundle End");
    }
}
