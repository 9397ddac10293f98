/*
 * Copies the template once for each sample when it starts and fills the copy, not the template,
 * with the sample's kind and name, always with sub-kind 0 and the same count, so that rows of one
 * kind share an icon and differ by name.
 */
using Velmor.Engine;
using static Velmor.Game.Menus.ItemBar;

namespace Velmor.Game.Menus;

/// <summary>Fills its object with made-up rows, for trying out a layout.</summary>
public sealed class ItemListController : Component
{
    const int Count = 999;

    static readonly (ItemKind Kind, string Name)[] Samples =
    [
        (ItemKind.Equipment, "Sword"), (ItemKind.Equipment, "Spear"), (ItemKind.Equipment, "Hammer"), (ItemKind.Equipment, "Racket"),
        (ItemKind.Artifact, "Charm"), (ItemKind.Artifact, "Pocket"), (ItemKind.Artifact, "Pendant"), (ItemKind.Artifact, "Ring"),
        (ItemKind.Chat, "Hello"), (ItemKind.Chat, "Thanks"), (ItemKind.Chat, "Help"), (ItemKind.Chat, "Farewell"),
    ];

    [Setting] public ItemBar itemBar = null!;

    protected override void OnStarted()
    {
        foreach (var (kind, name) in Samples) World.Copy(itemBar.Owner, Owner).Get<ItemBar>()!.Set(kind, 0, name, Count);
    }
}
