/*
 * Shows a name, a count and an icon that Set picks by kind and sub-kind, and remembers both so
 * that IsSameKind can compare two rows.
 */
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.Menus;

/// <summary>A row for trying out the look of a list, without any item behind it.</summary>
public sealed class ItemBar : Component
{
    [Setting] public Label itemName = null!;
    [Setting] public Label number = null!;
    [Setting] public Image icon = null!;

    /// <summary>By sub-kind, like the other two.</summary>
    [Setting] public Sprite[] equipmentIcons = [];

    [Setting] public Sprite[] artifactIcons = [];
    [Setting] public Sprite[] chatIcons = [];

    /// <summary>
    /// The numbers have gaps, and a value between them gets no icon.
    /// </summary>
    public enum ItemKind
    {
        Equipment = 0,
        Artifact = 6,
        Chat = 7,
    }

    public ItemKind Kind { get; private set; }

    public int SubKind { get; private set; }

    public void Set(ItemKind kind, int subKind, string name, int count)
    {
        Kind = kind;
        SubKind = subKind;
        itemName.SetLiteralText(name);
        number.SetCharNonAlloc(count);
        // A sub-kind outside its array gives null instead of failing, as does a kind without an
        // array. The image is then switched off.
        icon.Sprite = (kind switch
        {
            ItemKind.Equipment => equipmentIcons,
            ItemKind.Artifact => artifactIcons,
            ItemKind.Chat => chatIcons,
            _ => [],
        }).ElementAtOrDefault(subKind);
        icon.Enabled = icon.Sprite is not null;
    }

    /// <summary>
    /// Name and count don't matter here.
    /// </summary>
    public bool IsSameKind(ItemBar other) => Kind == other.Kind && SubKind == other.SubKind;
}
