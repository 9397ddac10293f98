using Velmor.Engine;
using Velmor.Game.Sound;

namespace Velmor.Game.Ui;

/// <summary>The pages of one tutorial. The buttons that stand on the groups of its arrows and of its close button are its own.</summary>
public sealed class TutorialWindow : Component, IPointerClick
{
    /// <summary>No press closes it for this many frames after it has opened.</summary>
    const int GuardFrames = 3;

    [Setting] public CanvasGroup CanvasGroup = null!;
    [Setting] CanvasGroup[] contentPages = [];
    [Setting] CanvasGroup closeButtonParent = null!;
    [Setting] CanvasGroup nextPageButton = null!;
    [Setting] CanvasGroup beforePageButton = null!;
    [Setting] SceneObject? cursorObj;
    [Setting] Image? leftButtonImage;
    [Setting] Image? rightButtonImage;

    int currentPage;
    int showedCount;
    Action? callback;

    /// <param name="callback">Closes the window.</param>
    public void Init(Action callback)
    {
        this.callback = callback;
        showedCount = 0;
        cursorObj?.Active = false;
        ShowShoulderButtons(false);
    }

    /// <param name="canClose">False shows the close button only from the last page on.</param>
    public void Show(bool canClose)
    {
        closeButtonParent.Alpha = canClose ? 1 : 0;
        ShowPage(0);
        TutorialController.Show(CanvasGroup, true);
        showedCount = 0;
    }

    public void TurnPage(bool isNext)
    {
        var target = currentPage + (isNext ? 1 : -1);
        if (target < 0 || target >= contentPages.Length) return;
        AudioManager.Instance?.PlaySE(SE.CURSOR);
        ShowPage(target);
    }

    /// <summary>Turns to the next page, unless the press is still the one that has opened the window.</summary>
    public void ReadOn()
    {
        if (showedCount > GuardFrames) TurnPage(isNext: true);
    }

    /// <summary>A click beside the buttons, on the page itself.</summary>
    public void OnPointerClick(PointerEvent e) => ReadOn();

    public bool IsFinishRead() => showedCount > GuardFrames && closeButtonParent.Alpha == 1;

    public void OnClickCloseButton()
    {
        if (IsFinishRead()) callback?.Invoke();
    }

    protected override void OnCreated()
    {
        closeButtonParent.Get<Button>()?.Clicked.Add(OnClickCloseButton);
        nextPageButton.Get<Button>()?.Clicked.Add(() => TurnPage(isNext: true));
        beforePageButton.Get<Button>()?.Clicked.Add(() => TurnPage(isNext: false));
    }

    protected override void OnFrame()
    {
        showedCount++;
        if (CanvasGroup.Alpha > 0) ShowShoulderButtons(World.Get<InputState>().LastDevice != InputDevice.Pointer);
    }

    static void ShowButton(Image? image, UICommonResourceLoader.Controller button, bool shown)
    {
        if (image is null) return;
        image.Sprite = UICommonResourceLoader.Instance.GetControllerSprite(button);
        image.Owner.Active = shown && image.Sprite is not null;
    }

    void ShowShoulderButtons(bool shown)
    {
        ShowButton(leftButtonImage, UICommonResourceLoader.Controller.L, shown);
        ShowButton(rightButtonImage, UICommonResourceLoader.Controller.R, shown);
    }

    void ShowPage(int page)
    {
        currentPage = page;
        for (var i = 0; i < contentPages.Length; i++) contentPages[i].Alpha = i == page ? 1 : 0;
        var isLast = page >= contentPages.Length - 1;
        beforePageButton.Alpha = page > 0 ? 1 : 0;
        nextPageButton.Alpha = isLast ? 0 : 1;
        if (isLast) closeButtonParent.Alpha = 1;
    }
}
