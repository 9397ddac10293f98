using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Menus;

/// <summary>Switches the tab of treasures between artifacts and looks.</summary>
public sealed class ChangeArtifactOrMonomane : Component
{
    [Setting] SceneObject artifact = null!;
    [Setting] SceneObject monomane = null!;
    [Setting] Button artifactTab = null!;
    [Setting] Button monomaneTab = null!;
    [Setting] Sprite chosenTab = null!;
    [Setting] Sprite otherTab = null!;

    /// <summary>The pictures of L and R, which stand in the menu's header until the tab has the input.</summary>
    [Setting] SceneObject[] guides = [];

    /// <summary>The tab has the input.</summary>
    public bool IsActive { get; private set; } = true;

    public bool ShowsArtifacts => artifact.Active;

    public void InitMenu(bool isActive)
    {
        IsActive = isActive;
        foreach (var guide in guides) guide.Active = isActive;
    }

    /// <summary>False when that view is shown already.</summary>
    public bool ChangeMode(bool isArtifact)
    {
        var (wanted, other) = isArtifact ? (artifact, monomane) : (monomane, artifact);
        if (wanted.Active) return false;
        other.Active = false;
        wanted.Active = true;
        artifactTab.Get<Image>()!.Sprite = isArtifact ? chosenTab : otherTab;
        monomaneTab.Get<Image>()!.Sprite = isArtifact ? otherTab : chosenTab;
        return true;
    }

    public void ChangeModeOnClick(bool isArtifact)
    {
        if (ChangeMode(isArtifact)) AudioManager.Instance?.PlaySE(SE.CURSOR);
    }

    protected override void OnStarted()
    {
        artifactTab.Clicked.Add(() => ChangeModeOnClick(true));
        monomaneTab.Clicked.Add(() => ChangeModeOnClick(false));
        ChangeMode(isArtifact: true);
    }

    protected override void OnFrame()
    {
        if (!IsActive || PadController.Instance is not { } pad) return;
        if (pad.IsButtonRepeat(PAD_TRIGGER_R)) ChangeModeOnClick(false);
        else if (pad.IsButtonRepeat(PAD_TRIGGER_L)) ChangeModeOnClick(true);
    }
}
