/*
 * Shows commands on cards and slides them when the chosen command changes. The places in
 * commandOrder decide both what a card shows and where it lies. ChangeCommandList notices that
 * slotIndex has moved, shifts the places, refills the cards and starts Slide, which ends in Rest.
 * Meanwhile wait keeps the drag handlers from moving slotIndex again.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

// The five cards: what they show, and how they slide. At rest only the one in the middle is seen.
partial class CommandListController
{
    [Setting] List<CanvasGroup> cgList = [];
    [Setting] List<Label> cgListText = [];
    [Setting] SceneObject[] commandListObjects = [];
    [Setting] float slideDuration = 0.3f;

    /// <summary>Each card's place: 0 is the middle, -2 and 2 are out of sight.</summary>
    int[] commandOrder = [-2, -1, 0, 1, 2];

    /// <summary>
    /// The slotIndex for which the cards were last turned; a difference from it starts the next
    /// slide.
    /// </summary>
    int lastSlotIndex;

    /// <summary>The cards are sliding, and swipes don't count.</summary>
    bool wait;

    /// <summary>Puts a card from a template in the place of the first child; the one at place 1 is green.</summary>
    public void SetCommandSlot(int initialSlot, int pos, SceneObject parent)
    {
        if (parent.Children is [var old, ..]) old.Destroy();
        var card = World.Copy(commandListObjects[Wrap(initialSlot + pos, commandListObjects.Length)], parent);
        card.Active = true;
        if (pos != 1) return;
        var images = new List<Image>();
        card.Collect(images);
        foreach (var image in images) image.Color = new(0, 1, 0, 1);
    }

    protected override void OnStarted()
    {
        Rest();
        SetData();
    }

    /// <summary>
    /// Brings negative indices into range too: -1 of 5 gives 4. The count must not be 0, as it
    /// divides.
    /// </summary>
    static int Wrap(int index, int count) => (index % count + count) % count;

    /// <summary>A card that leaves the sight fades in half the time.</summary>
    static (Vector2 Position, float Scale, float Alpha, float FadeSpeed) PlaceOf(int order) => order switch
    {
        0 => (Vector2.Zero, 1, 1, 1),
        1 or -1 => (new Vector2(-60, -40) * order, 0.7f, 0.5f, 1),
        _ => (new Vector2(-40, -20) * Math.Sign(order), 0, 0, 2),
    };

    static void ShowCommand(int index, Image picture, Label text)
    {
        if (DummyCommandListData.Instance is not { } commands) return;
        commands.GetData(index, out var name, out var image);
        picture.Sprite = image;
        text.SetLiteralText(name);
    }

    void SetData()
    {
        if (DummyCommandListData.Instance is not { } commands) return;
        // Commands without a name are left out. With two left and slotIndex 0, the places -2 to 2
        // show entries 0, 1, 0, 1, 0.
        var named = Enumerable.Range(0, commands.GetListCount()).Where(index => commands.GetSlotName(index).Length > 0).ToList();
        for (var card = 0; card < cgList.Count && named.Count > 0; card++)
            ShowCommand(named[Wrap(slotIndex + commandOrder[card], named.Count)], cgList[card].Get<Image>()!, cgListText[card]);
    }

    void ChangeCommandList()
    {
        if (objectAdapter is null || slotIndex == lastSlotIndex) return;
        lastSlotIndex = slotIndex;
        // A left swipe has lowered slotIndex by one, so the card at place -1 must come to the
        // middle: the places -2, -1, 0, 1, 2 become -1, 0, 1, 2, -2. Just one card jumps, from one
        // hidden end to the other, where its change of command isn't seen.
        commandOrder = draggedDir == DraggedDirection.Left
            ? [.. commandOrder[1..], commandOrder[0]]
            : [commandOrder[^1], .. commandOrder[..^1]];
        SetData();
        wait = true;
        StartRoutine(Slide());
    }

    IEnumerator Slide()
    {
        // Read once, before anything moves, because each frame blends from these values and not
        // from the last frame's.
        var starts = cgList.ConvertAll(card => (card.Get<UiRect>()!.AnchoredPosition, card.Transform.LocalScale.X, card.Alpha));
        // A duration of 0 skips the loop, so nothing is divided by it.
        for (var time = 0f; time < slideDuration; time += Clock.Step * World.Clock.Scale)
        {
            var part = time / slideDuration;
            foreach (var (card, (position, scale, alpha)) in starts.Index())
            {
                var to = PlaceOf(commandOrder[card]);
                var faded = float.Lerp(alpha, to.Alpha, MathF.Min(part * to.FadeSpeed, 1));
                Put(cgList[card], Vector2.Lerp(position, to.Position, part), float.Lerp(scale, to.Scale, part), faded);
            }
            yield return null;
        }
        Rest();
    }

    /// <summary>
    /// OnDisabled calls this too when a slide is cut short, so that wait doesn't stay set. The
    /// neighbours, half visible at the end of a slide, vanish here.
    /// </summary>
    void Rest()
    {
        wait = false;
        foreach (var (card, order) in cgList.Zip(commandOrder))
            Put(card, PlaceOf(order).Position, PlaceOf(order).Scale, order == 0 ? 1 : 0);
    }

    static void Put(CanvasGroup card, Vector2 position, float scale, float alpha)
    {
        card.Get<UiRect>()!.AnchoredPosition = position;
        card.Transform.LocalScale = new(scale, scale, 1);
        card.Alpha = alpha;
    }
}
