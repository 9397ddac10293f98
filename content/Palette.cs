/*
 * Holds the colours as fields that are parsed once, when the class is first used, and never change
 * afterwards. The drawing code reads them by name and blends its own shades from them with Mix, so
 * changing one value recolours every picture that uses it, blended shades included. The groups are
 * only for reading: interface pictures take colours from all of them.
 */
using Velmor.Engine;

namespace Velmor.Content;

/// <summary>All colours of the game. Models, places and pictures take theirs from here, so that everything is of one hand.</summary>
static class Palette
{
    // Interface
    public static readonly Color32 Parchment = Hex("F3E3C0");
    public static readonly Color32 Paper = Hex("FCF4E0");
    public static readonly Color32 ParchmentEdge = Hex("D9B98A");
    public static readonly Color32 Ink = Hex("3D2B29");
    public static readonly Color32 FadedInk = Hex("7A6052");

    // People
    public static readonly Color32 Peach = Hex("F6C9A2");
    public static readonly Color32 Honey = Hex("DDA273");
    public static readonly Color32 Umber = Hex("A96F4E");
    public static readonly Color32 Brook = Hex("8ECBB4");
    public static readonly Color32 Fox = Hex("D98A52");
    public static readonly Color32 Chestnut = Hex("7A4632");
    public static readonly Color32 Straw = Hex("E8BE62");
    public static readonly Color32 Ash = Hex("CFC3B4");
    public static readonly Color32 Coal = Hex("4A4048");

    // Cloth and leather
    public static readonly Color32 Brick = Hex("C65A42");
    public static readonly Color32 Marigold = Hex("EDA63C");
    public static readonly Color32 Rose = Hex("E0938C");
    public static readonly Color32 Plum = Hex("8A5679");
    /// <summary>
    /// Besides being painted as it is, this is what night views blend into the sky, the land and
    /// the leaves, so it sets the tone of them all.
    /// </summary>
    public static readonly Color32 Dusk = Hex("5D6093");
    public static readonly Color32 Sky = Hex("86BFD0");
    public static readonly Color32 Teal = Hex("43918F");
    public static readonly Color32 Fern = Hex("5B8C5A");
    public static readonly Color32 Cream = Hex("F8EBCF");
    public static readonly Color32 Linen = Hex("E0C8A0");
    public static readonly Color32 Leather = Hex("93603F");
    public static readonly Color32 Bark = Hex("6C4B3B");

    // Land
    public static readonly Color32 Meadow = Hex("B7CB6C");
    public static readonly Color32 Grass = Hex("93B85C");
    public static readonly Color32 Leaf = Hex("6DA254");
    public static readonly Color32 Pine = Hex("44755C");
    public static readonly Color32 Moss = Hex("859A52");
    public static readonly Color32 Sand = Hex("EAD5A2");
    public static readonly Color32 Earth = Hex("B98F66");
    public static readonly Color32 Cobble = Hex("D2BF9E");
    public static readonly Color32 Stone = Hex("BDB3A4");
    public static readonly Color32 Slate = Hex("7F8894");
    public static readonly Color32 Cave = Hex("6E6A80");
    /// <summary>
    /// Also serves as a mark: SaveSlotParts leaves out the tree where a sight's ground equals this
    /// colour. Giving another ground the same value would take its tree away as well.
    /// </summary>
    public static readonly Color32 Water = Hex("5FB2BA");
    public static readonly Color32 Deep = Hex("34748C");
    public static readonly Color32 Snow = Hex("F5F3EA");

    // Metal and magic
    public static readonly Color32 Iron = Hex("A3ABB4");
    public static readonly Color32 Gold = Hex("EBC25C");
    public static readonly Color32 Glow = Hex("FFECAE");
    public static readonly Color32 Ember = Hex("FF8E52");
    public static readonly Color32 Frost = Hex("B0E4F2");
    public static readonly Color32 Spark = Hex("F9E672");
    public static readonly Color32 Mist = Hex("9F8BBC");
    public static readonly Color32 Crystal = Hex("8FE2D2");

    /// <summary>
    /// A text that can't be parsed throws instead of giving some default colour. As the fields are
    /// set while the class is being initialised, the error reaches the caller as a
    /// TypeInitializationException at the first use of any colour, with the faulty text in the
    /// inner FormatException.
    /// </summary>
    static Color32 Hex(string text) => Color32.TryParse(text, out var color) ? color : throw new FormatException(text);
}
