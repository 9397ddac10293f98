using System.Collections;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>Lets a row be laid out once after its pictures have changed; then they keep their places.</summary>
public sealed class BonusMissionLayout : Component
{
    [Setting] HorizontalLayout layout = null!;

    bool toSetLayout;

    /// <summary>A row that is not active is laid out when it next is.</summary>
    public void SetLayout()
    {
        toSetLayout = true;
        if (IsRunning) OnEnabled();
    }

    protected override void OnEnabled()
    {
        if (!toSetLayout) return;
        StopRoutines();
        StartRoutine(LayOut());
    }

    IEnumerator LayOut()
    {
        layout.Enabled = true;
        layout.MarkLayout();
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        layout.Enabled = false;
        toSetLayout = false;
    }
}
