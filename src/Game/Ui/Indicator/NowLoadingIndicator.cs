using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The picture that stands while a script loads. It shows while its object is active, and the cameras draw nothing then.</summary>
public sealed class NowLoadingIndicator : SingletonSkrib<NowLoadingIndicator>
{
    /// <summary>The film of this script has begun behind the picture.</summary>
    const string FestivalScript = "festa_0";

    /// <summary>A filled image; its parent is the whole bar.</summary>
    [Setting] Image? progressBar;

    int nowProgressCount;
    int maxProgressCount;

    /// <summary>Shows the picture without a bar.</summary>
    public void Display() => Show(steps: 0, withBar: false);

    /// <summary>Shows the picture with a bar of this many steps, unless it shows already.</summary>
    public void Display(int progressNum)
    {
        if (!Owner.Active) Show(progressNum, withBar: true);
    }

    public void SetProgressCount(int count)
    {
        nowProgressCount = count;
        progressBar?.FillAmount = maxProgressCount > 0 ? (float)count / maxProgressCount : 0;
    }

    /// <summary>True once the last step is reached.</summary>
    public bool IncProgressCount()
    {
        SetProgressCount(nowProgressCount + 1);
        return nowProgressCount >= maxProgressCount;
    }

    public void Hide()
    {
        if (OrvelEngine.Instance?.GetCurrentScriptName() == FestivalScript) UIController.toggleHUD?.DisplayMovieSkipButton(true);
        Owner.Active = false;
        maxProgressCount = 0;
        SetProgressCount(0);
    }

    protected override void OnCreated()
    {
        if (CheckInstance()) Owner.Active = false;
    }

    protected override void OnEnabled() => SceneLoader.PushCameraCullingMask();

    protected override void OnDisabled() => SceneLoader.PopCameraCullingMask();

    void Show(int steps, bool withBar)
    {
        if (Owner.Children is [var picture, ..]) picture.Active = true;
        Owner.Active = true;
        maxProgressCount = steps;
        SetProgressCount(0);
        progressBar?.Owner.Parent?.Active = withBar;
    }
}
