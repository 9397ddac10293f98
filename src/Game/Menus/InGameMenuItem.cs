namespace Velmor.Game.Menus;

/// <summary>An entry of a plain list of items; id -1 is an empty one.</summary>
public sealed class InGameMenuItem(int id, int count, string name, MenuData.ItemType type)
{
    public int id = id;
    public int count = count;
    public string name = name;
    public MenuData.ItemType type = type;

    public override string ToString() => $"name: {name} | type: {type} | count: {count}";
}
