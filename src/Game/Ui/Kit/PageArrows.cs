/*
 * Gives PageTurner a page count set from outside and a label; the base class does the turning.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>"2 / 5" between two arrows.</summary>
public sealed class PageArrows : PageTurner
{
    [Setting] Label number = null!;
    [Setting] int count = 1;

    public override int Count => count;

    public void SetCount(int pages)
    {
        count = Math.Max(pages, 1);
        // Pulls the page into the new range and redraws: "5 / 5" cut to three pages becomes "3 /
        // 3", without raising Changed.
        SetPage(Page);
    }

    protected override void Show() => number.Text = $"{Page + 1} / {count}";
}
