namespace Velmor.Game.Menus;

/// <summary>A combination that is offered.</summary>
public readonly record struct UniteHint(int Start, int Recipe)
{
    public int Size => MenuData.s_Unite[Recipe].cnt;

    public bool IsTriple => Size == CombinationRules.Triple;

    /// <summary>The size whose colour a slot bears: that of the last hint which takes it in, else its own.</summary>
    public static int SizeShown(int slot, int ownSize, List<UniteHint> hints) =>
        hints.Where(hint => new Combination(hint.Start, hint.Size).Holds(slot)).Select(hint => hint.Size).LastOrDefault(ownSize);
}
