using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui.ObjectUI;

/// <summary>
/// A scroll view whose content holds one child for each page, as large as the view. It comes to rest on whole pages, and a
/// fast swipe turns one. Content and pages hang by their middles.
/// </summary>
public sealed class SnapScrollRect : ScrollView, IPointerDown, IPointerUp
{
    /// <summary>A swipe of more units a second turns a page.</summary>
    const float lerpPageVelocity = 500;

    const float HorizontalFit = 30;
    const float VerticalFit = 10;

    readonly List<Vector2> pagePositions = [];
    readonly List<Image> pageSelectionImages = [];

    /// <summary>The page that <see cref="ScrollReset"/> shows.</summary>
    [Setting] public int StartingPage;

    /// <summary>The part of the remaining way that a glide covers in a second.</summary>
    [Setting] public float DecelerationRate = 50;

    /// <summary>After the last page comes the first.</summary>
    [Setting] public bool IsInfinityScroll;

    [Setting] SceneObject? prevObj;
    [Setting] SceneObject? nextObj;
    [Setting] Sprite? unselectedPage;
    [Setting] Sprite? selectedPage;

    /// <summary>The parent of one image for each page.</summary>
    [Setting] Transform? pageSelectionIcons;

    bool lerp;
    Vector2 lerpTo;
    bool dragging;
    bool isDragDisable;

    public int CurrentPage { get; private set; }

    public SceneObject? PrevObj { get => prevObj; set => prevObj = value; }

    public SceneObject? NextObj { get => nextObj; set => nextObj = value; }

    /// <summary>Told the page whenever a glide to one begins.</summary>
    public Action<int>? ActionLerpToPage { get; set; }

    int PageCount => pagePositions.Count;

    /// <summary>From one page to the next.</summary>
    Vector2 PageStep => Horizontal ? new(Rect.Size.X, 0) : new(0, -Rect.Size.Y);

    /// <summary>Lays the pages out anew and shows the starting page.</summary>
    public void ScrollReset()
    {
        if (IsInfinityScroll) Movement = ScrollMovement.Unrestricted;
        lerp = false;
        SetPagePositions();
        // In a circle the starting page needs its neighbours, also when it is the page that was shown before.
        CurrentPage = 0;
        SetPage(StartingPage);
        InitPageSelection();
        SetPageSelection(CurrentPage);
    }

    /// <summary>Jumps to a page.</summary>
    public void SetPage(int page)
    {
        if (PageCount == 0) return;
        page = Clamp(page);
        lerpTo = pagePositions[page];
        Content!.AnchoredPosition = lerpTo;
        ChangePage(page);
    }

    /// <summary>Glides to a page.</summary>
    public void LerpToPage(int page)
    {
        if (PageCount == 0) return;
        page = Clamp(page);
        lerpTo = pagePositions[page];
        lerp = true;
        ActionLerpToPage?.Invoke(page);
    }

    public void NextScreen() => LerpToPage(Neighbour(1));

    public void PreviousScreen() => LerpToPage(Neighbour(-1));

    public int GetNearestPage()
    {
        var position = Content!.AnchoredPosition;
        var nearest = 0;
        for (var page = 1; page < PageCount; page++)
            if (Vector2.Distance(position, pagePositions[page]) < Vector2.Distance(position, pagePositions[nearest])) nearest = page;
        return nearest;
    }

    public void DisableArrow()
    {
        prevObj.OrNull()?.Active = false;
        nextObj.OrNull()?.Active = false;
    }

    public void OnPointerDown(PointerEvent e) => Grab();

    public void OnPointerUp(PointerEvent e)
    {
        if (!dragging) lerp = true;
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        isDragDisable = false;
        Grab();
    }

    public override void OnDrag(PointerEvent e)
    {
        if (isDragDisable) return;
        base.OnDrag(e);
        if (dragging) ChangePage(GetNearestPage());
        dragging = true;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        if (isDragDisable) return;
        base.OnEndDrag(e);
        dragging = false;
        ChangePage(GetNearestPage());
        LerpToPage(CurrentPage);
        if (!Horizontal || MathF.Abs(Velocity.X) <= lerpPageVelocity) return;
        // A swipe that leads back towards the nearest page turns none.
        var swipe = MathF.Sign(Velocity.X);
        if (MathF.Sign(Content!.AnchoredPosition.X - lerpTo.X) == swipe) ChangePage(Neighbour(-swipe));
        LerpToPage(CurrentPage);
    }

    /// <summary>The wheel turns whole pages.</summary>
    public override void OnScroll(PointerEvent e) => LerpToPage(Neighbour(MathF.Sign(e.Scroll.X - e.Scroll.Y)));

    protected override void OnCreated()
    {
        base.OnCreated();
        DisableArrow();
        ScrollReset();
    }

    protected override void OnFrame()
    {
        if (lerp) UpdateLerp();
        if (prevObj is null) return;
        prevObj.Active = CurrentPage > 0;
        nextObj?.Active = CurrentPage < PageCount - 1;
    }

    protected override void OnSuspended(bool suspended)
    {
        if (!suspended && dragging) OnEndDrag(new PointerEvent(World.Get<UserInterface>().Events));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        DisableArrow();
        SetPage(CurrentPage);
        isDragDisable = true;
    }

    int Clamp(int page) => Math.Max(Math.Min(page, PageCount - 1), 0);

    int Neighbour(int direction) =>
        IsInfinityScroll && PageCount > 0 ? (CurrentPage + direction + PageCount) % PageCount : Clamp(CurrentPage + direction);

    void Grab()
    {
        lerp = false;
        dragging = false;
        StopMovement();
    }

    void ChangePage(int page)
    {
        if (page == CurrentPage) return;
        CurrentPage = page;
        if (IsInfinityScroll) UpdatePagePosition();
        SetPageSelection(page);
    }

    void SetPagePositions()
    {
        pagePositions.Clear();
        if (Content is null) return;
        var count = Content.Owner.Children.Count;
        Content.Size = Rect.Size * (Horizontal ? new Vector2(count, 1) : new Vector2(1, count));
        for (var page = 0; page < count; page++)
        {
            var place = IsInfinityScroll && page == count - 1 ? -1 : page;
            pagePositions.Add(default);
            PlacePage(page, PageStep * (place - (count - 1) / 2f));
        }
    }

    /// <summary>Leaves the current page where it is, with the one before it on one side and all others on the other.</summary>
    void UpdatePagePosition()
    {
        var here = -pagePositions[CurrentPage];
        for (var ahead = 1; ahead < PageCount; ahead++)
            PlacePage((CurrentPage + ahead) % PageCount, here + PageStep * (ahead == PageCount - 1 ? -1 : ahead));
    }

    void PlacePage(int page, Vector2 position)
    {
        Content!.Owner.Children[page].GetOrAdd<UiRect>().AnchoredPosition = position;
        pagePositions[page] = -position;
    }

    void InitPageSelection()
    {
        pageSelectionImages.Clear();
        if (unselectedPage is null || selectedPage is null || pageSelectionIcons?.Owner.Children.Count != PageCount) return;
        pageSelectionImages.AddRange(pageSelectionIcons.Owner.Children.Select(icon => icon.GetOrAdd<Image>()));
    }

    void SetPageSelection(int page)
    {
        for (var i = 0; i < pageSelectionImages.Count; i++) pageSelectionImages[i].Sprite = i == page ? selectedPage : unselectedPage;
    }

    void UpdateLerp()
    {
        StopMovement();
        var position = Vector2.Lerp(Content!.AnchoredPosition, lerpTo, MathF.Min(DecelerationRate * Clock.Step, 1));
        lerp = Vector2.Distance(position, lerpTo) >= (Horizontal ? HorizontalFit : VerticalFit);
        Content.AnchoredPosition = lerp ? position : lerpTo;
        // After the move, not before it: a glide may take a single frame.
        ChangePage(GetNearestPage());
    }
}
