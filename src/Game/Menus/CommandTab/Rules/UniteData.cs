namespace Velmor.Game.Menus;

/// <summary>The recipes that take in the neighbour before and the one behind; -1 where there is none.</summary>
/// <param name="Start">The first slot of the backward combination if there is one, else that of the forward one.</param>
public readonly record struct UniteData(int Start, int Backward, int Forward)
{
    /// <summary>Null when the player has to choose.</summary>
    public int? OnlyRecipe => Backward == CombinationRules.None ? Forward : Forward == CombinationRules.None ? Backward : null;
}
