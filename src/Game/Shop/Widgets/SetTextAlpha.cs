using Velmor.Engine;

namespace Velmor.Game.Shop;

/// <summary>
/// One of five labels that lie on each other, each in its own colour. All get the same text, and each shows only the parts behind
/// its tag; the others keep their room, so that all five have one layout.
/// </summary>
public sealed class SetTextAlpha : Component
{
    public const string TAG_BLACK = "<black>";
    public const string TAG_EQUIPMENT = "<equip>";
    public const string TAG_PLUS = "<plus>";
    public const string TAG_MINUS = "<minus>";
    public const string TAG_SPECIAL = "<special>";
    public const string TAG_ALPHA_FF = "<alpha=#ff>";
    public const string TAG_ALPHA_00 = "<alpha=#00>";

    internal static readonly string[] Tags = [TAG_BLACK, TAG_EQUIPMENT, TAG_PLUS, TAG_MINUS, TAG_SPECIAL];

    string currentTag = TAG_BLACK;

    public void SetTag(string tagName) => currentTag = tagName;

    public void SetText(string str)
    {
        foreach (var tag in Tags) str = str.Replace(tag, tag == currentTag ? TAG_ALPHA_FF : TAG_ALPHA_00);
        Get<Label>()!.Text = str;
    }
}
