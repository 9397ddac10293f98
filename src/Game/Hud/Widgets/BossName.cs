/*
 * Loads a boss's name picture for the current text language and fades it in and out. Show starts
 * the routine LoadAndShow, which waits for the asset and hands the picture to Play. Play runs the
 * fades and switches the object off at the end.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Hud;

/// <summary>The banner that names a boss as it enters.</summary>
public sealed class BossName : Component
{
    [Setting] CanvasGroup canvasGroup = null!;
    [Setting] Image bossNameImage = null!;
    [Setting] float fadeInTime;
    [Setting] float waitTime;
    [Setting] float fadeOutTime;

    Routine? load;
    Tween? showing;

    /// <summary>Begins anew while it is shown. A boss without a picture is logged and changes nothing.</summary>
    public void Show(int bossId, bool isModification)
    {
        // Stops a load still under way, so an older request can't finish late and replace this
        // one.
        World.Routines.Stop(load);
        load = YieldoManager.RegisterYieldo(Owner, LoadAndShow(bossId, isModification), YieldoManager.DisposeMask.OnBreakPlaying);
    }

    IEnumerator LoadAndShow(int bossId, bool isModification)
    {
        var language = ApplicationController.Instance!.GetTextLanguage().AsString();
        var names = AssetBundleManager.LoadAssetAsync($"ui/bossname_tex.{language}", "BossNames", typeof(BossNamePictures));
        yield return names;
        var pictures = names.GetAsset<BossNamePictures>();
        var table = isModification ? pictures?.bossNameMSprites : pictures?.bossNameSprites;
        // Missing pictures, a number outside the table and an empty slot all give null here.
        if (table?.ElementAtOrDefault(bossId) is { } picture) Play(picture);
        else World.Log.Warning($"There is no picture for the name of boss {bossId}.");
    }

    void Play(Sprite picture)
    {
        // Left running, the earlier sequence would switch the object off in the middle of this
        // showing.
        showing?.Kill();
        bossNameImage.Sprite = picture;
        bossNameImage.SetNativeSize();
        Owner.Active = true;
        canvasGroup.Alpha = 0;
        showing = Owner.Sequence()
            .Append(canvasGroup.FadeTo(1, fadeInTime))
            .Wait(waitTime)
            .Append(canvasGroup.FadeTo(0, fadeOutTime))
            .Then(() => Owner.Active = false);
    }
}
