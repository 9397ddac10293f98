using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Text;

/// <summary>Turns button tags such as "[A]" into pictures.</summary>
public sealed class TextConvertManager : SingletonSkribFast<TextConvertManager>
{
    const string Placeholder = "[REPLACE_CHAR]";

    static readonly (string First, string Second)[] SwappedForCross =
    [
        ("[A]", "[B]"),
        ("[GREEN_A]", "[RED_B]"),
        ("[CIRCLE_GRAY]", "[CROSS_GRAY]"),
    ];

    [Setting] SpriteSet mobileSpriteAsset = null!;

    [Setting] public EnterButtonAssign enterButtonAssign { get; set; }

    public static bool CheckExistTag(string str) => str.Contains('[');

    public SpriteSet GetPlatformSpriteAsset() => mobileSpriteAsset;

    public string TagConvert(string str) => TagConvert(str, enterButtonAssign);

    public static string TagConvert(string str, EnterButtonAssign enterButtonAssign)
    {
        if (enterButtonAssign == EnterButtonAssign.Cross)
            foreach (var (first, second) in SwappedForCross)
                str = str.Replace(first, Placeholder).Replace(second, first).Replace(Placeholder, second);
        return str.Replace("[", "<sprite name=").Replace(']', '>');
    }
}
