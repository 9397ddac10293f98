namespace Velmor.Boundary.Core;

/// <summary>Entries of a member's array of items that don't count the item of their number.</summary>
public static class ItemEntry
{
    /// <summary>An artifact that the member owns is repeated this far behind its own entry.</summary>
    public const int ArtifactCopy = 661;

    /// <summary>From here to <see cref="LastFound"/> lie the artifacts that were found in a stage, until its end.</summary>
    public const int FirstFound = 1096;

    /// <summary>The array ends here.</summary>
    public const int LastFound = 1099;
}
