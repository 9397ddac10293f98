namespace Velmor.Engine;

/// <summary>
/// The properties of materials for texts. Widths and dilations are parts of the distance that a font's letters can grow:
/// about a tenth of their size.
/// </summary>
public static class TextMaterial
{
    public const string Shader = "UI/Text";

    /// <summary>Switches the outline off, whatever its width.</summary>
    public const string NoOutlineKeyword = "OUTLINE_OFF";

    /// <summary>Switches the underlay on: a soft or hard shadow below the letters.</summary>
    public const string UnderlayKeyword = "UNDERLAY_ON";

    public static readonly int FaceColor = ShaderProperty.Id("_FaceColor");

    /// <summary>From -1 for thinner to 1 for bolder letters.</summary>
    public static readonly int FaceDilate = ShaderProperty.Id("_FaceDilate");

    public static readonly int OutlineColor = ShaderProperty.Id("_OutlineColor");

    /// <summary>From 0 to 1; half of the outline lies inside the letter's edge.</summary>
    public static readonly int OutlineWidth = ShaderProperty.Id("_OutlineWidth");

    public static readonly int UnderlayColor = ShaderProperty.Id("_UnderlayColor");

    public static readonly int UnderlayDilate = ShaderProperty.Id("_UnderlayDilate");

    /// <summary>From -1 to 1, to the right.</summary>
    public static readonly int UnderlayOffsetX = ShaderProperty.Id("_UnderlayOffsetX");

    /// <summary>From -1 to 1, upwards.</summary>
    public static readonly int UnderlayOffsetY = ShaderProperty.Id("_UnderlayOffsetY");

    /// <summary>From 0 for a hard edge to 1.</summary>
    public static readonly int UnderlaySoftness = ShaderProperty.Id("_UnderlaySoftness");
}
