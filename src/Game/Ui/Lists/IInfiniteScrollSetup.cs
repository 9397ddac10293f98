namespace Velmor.Game.Ui;

/// <summary>A component beside an <see cref="InfiniteScroll"/> that fills its rows when they are laid out.</summary>
public interface IInfiniteScrollSetup
{
    /// <summary>All rows are laid out.</summary>
    void OnPostSetupItems();

    void OnPostSetupItems(int initialItemIndex, ScrollItemBase obj);

    /// <summary>The row is to show the entry of this index.</summary>
    void OnUpdateItem(int itemCount, ScrollItemBase obj);
}
