namespace Velmor.Game.Title;

/// <summary>One option of the menu: the player's edit of it, and the value that the edit began with.</summary>
abstract class EditedOption
{
    public abstract bool IsChanged { get; }

    /// <summary>Takes the value in force, in place of the edit.</summary>
    public abstract void Read();

    /// <summary>Puts the edit in force.</summary>
    public abstract void Apply();
}

/// <inheritdoc/>
/// <param name="edit">Where the menu's pages change it.</param>
sealed class EditedOption<T>(EditedOption<T>.Place edit, Func<T> read, Action<T> apply) : EditedOption
{
    T? before;

    public delegate ref T Place();

    public override bool IsChanged => !EqualityComparer<T?>.Default.Equals(edit(), before);

    public override void Read() => edit() = before = read();

    public override void Apply() => apply(edit());
}
