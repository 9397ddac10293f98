/*
 * Builds the sheets, pictures, labels and buttons that the gallery's scenes are made of. The
 * constructor loads sprites and fonts once, and the methods then draw on them. AddSheet and
 * AddButton are put together from AddImage and AddLabel, which place their parts through
 * PlaceFromTop, so a change in those reaches nearly everything on the table. Callers may move or
 * restyle what they get back.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>Puts together the gallery's interface scenes from parchment, ink and texts.</summary>
sealed class PaperKit
{
    public static readonly Color Ink = new(0.24f, 0.17f, 0.16f);
    public static readonly Color FadedInk = new(0.48f, 0.38f, 0.32f);
    public static readonly Color Table = new(0.36f, 0.29f, 0.27f);

    readonly SpriteAtlas sprites;

    public PaperKit(World world)
    {
        var bundles = world.Get<Bundles>();
        sprites = Asset<SpriteAtlas>("ui/kit", "Kit");
        Keys = Asset<SpriteSet>("ui/kit", "Keys");
        Main = Asset<Font>("fonts", "Main");
        Strong = Asset<Font>("fonts", "Strong");

        // Throws as soon as an asset is missing and names it, so that the rest of the kit needn't
        // check for null.
        T Asset<T>(string bundle, string name) where T : Asset =>
            bundles.Load(bundle).Load<T>(name)
                ?? throw new InvalidOperationException($"The bundle {bundle} has no {typeof(T).Name} {name}");
    }

    public Font Main { get; }

    public Font Strong { get; }

    /// <summary>The pad's buttons, for texts.</summary>
    public SpriteSet Keys { get; }

    public Sprite this[string name] => sprites.Sprites[name];

    /// <summary>A canvas of 1920 x 1080 units with a dark table as its ground.</summary>
    public SceneObject AddTable(World world)
    {
        var canvas = world.AddObject("Canvas").Add<Canvas>().Owner;
        canvas.Add<CanvasScaler>();
        var ground = AddImage(canvas, "Ground", null);
        ground.Color = Table;
        // Replaces the zero size that AddImage gives when no measures are passed.
        ground.Rect.Fill();
        ground.Owner.Add<VerticalGradient>().Bottom = new(0.68f, 0.66f, 0.72f);
        return canvas;
    }

    /// <summary>A sheet of parchment with a heading. Places count from the table's upper left corner.</summary>
    public SceneObject AddSheet(SceneObject table, string heading, float x, float y, float width, float height)
    {
        var sheet = AddImage(table, heading, "Sheet");
        sheet.Type = ImageType.Sliced;
        PlaceFromTop(sheet.Rect, x, y, width, height);
        // Taking 72 from the width leaves a margin of 36 on both sides.
        var label = AddLabel(sheet.Owner, heading, 34, x: 36, y: 24, width: width - 72, height: 48);
        label.Font = Strong;
        label.Align = HorizontalAlign.Left;
        return sheet.Owner;
    }

    /// <summary>
    /// Without measures the picture has no size, and the caller must fill or hang it afterwards.
    /// </summary>
    public Image AddImage(SceneObject parent, string name, string? sprite, float x = 0, float y = 0, float width = 0, float height = 0)
    {
        var image = parent.AddChild(name).Add<Image>();
        if (sprite is not null) image.Sprite = this[sprite];
        // Without a sprite the left side is null, which counts as different from zero; the second
        // test keeps such plain pictures from being sliced.
        if (image.Sprite?.Border != Vector4.Zero && sprite is not null) image.Type = ImageType.Sliced;
        PlaceFromTop(image.Rect, x, y, width, height);
        return image;
    }

    public Label AddLabel(SceneObject parent, string text, float size, float x = 0, float y = 0, float width = 0, float height = 0)
    {
        var label = parent.AddChild("Text").Add<Label>();
        label.Font = Main;
        label.Sprites = Keys;
        label.FontSize = size;
        label.Color = Ink;
        label.VerticalAlign = VerticalAlign.Middle;
        // A touch on a button's words should reach the button beneath.
        label.TakesTouches = false;
        label.Text = text;
        PlaceFromTop(label.Rect, x, y, width, height);
        return label;
    }

    public Button AddButton(SceneObject parent, string text, float x, float y, float width)
    {
        var button = AddImage(parent, text, "Button", x, y, width, 72).Owner.Add<Button>();
        button.Sprites = new ControlSprites { Selected = this["ButtonChosen"] };
        var label = AddLabel(button.Owner, text, 30);
        label.Align = HorizontalAlign.Center;
        label.Font = Strong;
        // Keeping 8 of the 72 units free below lifts the words 4 above the middle.
        label.Rect.Fill(bottom: 8);
        return button;
    }

    /// <summary>
    /// Counts y downward although the interface counts upward, hence the minus: (40, 90) hangs the
    /// upper left corner at (40, -90) from the parent's. Pivot and anchor are overwritten, so set
    /// others after this call.
    /// </summary>
    public static void PlaceFromTop(UiRect rect, float x, float y, float width, float height)
    {
        rect.Pivot = new(0, 1);
        rect.Hang(new(0, 1), new(x, -y), new(width, height));
    }
}
