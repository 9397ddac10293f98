using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.MultiplayerUi;

/// <summary>Counts something in a row of equal signs, which their parent lays out.</summary>
static class Marks
{
    /// <summary>Shows this many of the marks; missing ones are copied from the first.</summary>
    public static void Show(List<Image> marks, int count)
    {
        var first = marks[0].Owner;
        while (marks.Count < count) marks.Add(Current.World.Copy(first, first.Parent).Get<Image>()!);
        foreach (var (index, mark) in marks.Index()) mark.Owner.Active = index < count;
    }
}
