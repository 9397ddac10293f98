using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.Title;

/// <summary>The member vanishes, and the screen fades out.</summary>
public sealed class CharaMakeCloseState : MemberScreenState<CharaMakeController>
{
    const float duration = 1;

    [Setting] CanvasGroup modelCanvasGroup = null!;

    /// <summary>All else that stands around the pages.</summary>
    [Setting] CanvasGroup[] canvasGroups = [];

    public override void OnStateEnter() => StartRoutine(HideAnime());

    IEnumerator HideAnime()
    {
        HideGuide();
        modelCanvasGroup.Alpha = 0;
        ctr.MoonIconBgHide();
        var fades = Owner.Sequence();
        foreach (var group in canvasGroups) fades.Insert(0, group.FadeTo(0, duration));
        yield return fades;
        ctr.End();
    }
}
