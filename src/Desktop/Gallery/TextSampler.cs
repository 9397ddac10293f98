/*
 * Fills four sheets with labels that try out text tags, font materials, scripts and alignment.
 * Build makes the kit and the table, then gives each sheet to one method, which changes the labels
 * that the kit returns. Tags name fonts and materials, so AddTags registers those in the world's
 * text library before it makes its label. Two small components, each on the object of its label,
 * animate text in every frame.
 */
using System.Text.Json.Nodes;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery;

/// <summary>
/// Everything that texts can do: tags, materials, languages, alignment, and one letter that fades while the rest stands still.
/// </summary>
public sealed class TextSampler : GalleryScene
{
    PaperKit kit = null!;

    public override string Name => "Text";

    public override void Build(World world)
    {
        kit = new PaperKit(world);
        var table = kit.AddTable(world);
        AddTags(world, kit.AddSheet(table, "Tags", 40, 40, 905, 480));
        AddMaterials(kit.AddSheet(table, "Materials", 975, 40, 905, 480));
        AddLanguages(world, kit.AddSheet(table, "Languages", 40, 555, 905, 480));
        AddPlaces(kit.AddSheet(table, "Places and fades", 975, 555, 905, 480));
    }

    void AddTags(World world, SceneObject sheet)
    {
        var library = TextLibrary.Of(world);
        // The font tag below asks for "Strong" and "Ember" by name, so both go into the library
        // before the text is set.
        library.Add(kit.Strong);
        var ember = new Material(TextMaterial.Shader) { Name = "Ember" };
        ember.SetColor(TextMaterial.FaceColor, new Color(0.85f, 0.35f, 0.22f));
        library.Add(ember);
        // The lines become one text, so a tag left open runs on: the centring lasts until the next
        // line's own alignment replaces it. Quoted and bare sprite names, and a tag that doesn't
        // exist, are there on purpose to be tried.
        var lines = new[]
        {
            "Plain, <b>bold</b>, <s>struck out</s>, and hidden: [<alpha=#00>words<alpha=#FF>]",
            "<size=70%>Small</size>, <size=130%>large</size> and <size=24>of one size</size>",
            "<color=#C65A42>Brick</color>, <color=#43918F>teal</color> and <color=#3D2B2980>half faded ink</color>",
            "<color=white><font=\"Strong\" material=\"Ember\">Another font</font></color> with a material of its own",
            "Press <sprite name=\"A\"> or <sprite name=B>, not <sprite color=#FFFFFF60 name=\"X\"> or <sprite=Y>",
            "<link=\"https://example.org\"><color=#5D6093>A link</color></link> and an unknown <tag>",
            "<align=\"center\">In the middle",
            "<align=\"right\">On the right",
        };
        // Eight lines share 370 units, about 46 each, so the spacing is drawn in.
        kit.AddLabel(sheet, string.Join('\n', lines), 32, 40, 80, 825, 370).LineSpacing = -8;
    }

    void AddMaterials(SceneObject sheet)
    {
        // Add places its label here and then moves on by 72: 80, 152, 224, 296, 368. The order of
        // the calls is thus the order on the sheet.
        var y = 80f;
        Add("Dilated face", 0.45f, 0f, default);
        // The outline has the colour of the kit's ink, so the face is made light to stand out
        // against it.
        Add("Outline", 0.4f, 0.35f, new Color(0.24f, 0.17f, 0.16f)).Color = new Color(0.98f, 0.95f, 0.86f);
        Add("Wide outline", 0.5f, 0.45f, new Color(0.2f, 0.45f, 0.45f)).Color = new Color(0.98f, 0.95f, 0.86f);
        var soft = Add("Soft underlay", 0.2f, 0f, default);
        Underlay(soft, 0.3f, -0.4f, dilate: 0.2f, softness: 0.6f);
        var hard = Add("Hard underlay with outline", 0.35f, 0.3f, new Color(0.4f, 0.16f, 0.05f));
        hard.Color = new Color(0.96f, 0.75f, 0.35f);
        Underlay(hard, 0.5f, -0.5f, dilate: 0f, softness: 0f);

        Label Add(string text, float dilate, float outline, Color outlineColor)
        {
            var label = kit.AddLabel(sheet, text, 48, 40, y, 825, 68);
            // The five labels share a font but not these values, so they are set on the label's
            // own material.
            label.OwnMaterial.SetFloat(TextMaterial.FaceDilate, dilate);
            label.OwnMaterial.SetFloat(TextMaterial.OutlineWidth, outline);
            label.OwnMaterial.SetColor(TextMaterial.OutlineColor, outlineColor);
            y += 72;
            return label;
        }

        // Here x and y are offsets of the underlay, not places on the sheet; being static, the
        // function can't touch the outer y.
        static void Underlay(Label label, float x, float y, float dilate, float softness)
        {
            var material = label.OwnMaterial;
            // The underlay's values come to nothing unless this keyword switches it on.
            material.SetKeyword(TextMaterial.UnderlayKeyword, true);
            material.SetColor(TextMaterial.UnderlayColor, new Color(0.24f, 0.17f, 0.16f, 0.7f));
            material.SetFloat(TextMaterial.UnderlayOffsetX, x);
            material.SetFloat(TextMaterial.UnderlayOffsetY, y);
            material.SetFloat(TextMaterial.UnderlayDilate, dilate);
            material.SetFloat(TextMaterial.UnderlaySoftness, softness);
        }
    }

    void AddLanguages(World world, SceneObject sheet)
    {
        kit.AddLabel(sheet, "ÀÉÎÕÜ àéîõü Çç Ññ ß Œœ Ææ Ÿÿ Šš Žž Řř Ğğ Łł ¿¡ «» “”", 30, 40, 80, 825, 44);
        kit.AddLabel(sheet, "ＡＢＣ１２３！？　ｱｲｳﾊﾞﾋﾟ　ァィヴガ゛゜　★☆♪●→", 30, 40, 128, 825, 44);
        // The story holds one text for each language key. A missing file or broken JSON throws
        // here and stops the build.
        var tale = JsonNode.Parse(world.Get<Bundles>().Load("gallery").Load<DataFile>("mill")!.Text)!;
        var x = 40f;
        foreach (var language in new[] { "jp", "us", "fr" })
        {
            // Texts of different length should begin on one line, so the kit's middle alignment is
            // replaced. Columns of 262 at steps of 282 leave gaps of 20.
            kit.AddLabel(sheet, (string)tale[language]!, 24, x, 184, 262, 262).VerticalAlign = VerticalAlign.Top;
            x += 282;
        }
    }

    void AddPlaces(SceneObject sheet)
    {
        foreach (var (align, x) in new[] { (HorizontalAlign.Left, 40f), (HorizontalAlign.Center, 322f), (HorizontalAlign.Right, 604f) })
        {
            var slip = kit.AddImage(sheet, $"{align}", "Slip", x, 90, 260, 130);
            var label = kit.AddLabel(slip.Owner, $"{align}\nand {(VerticalAlign)(int)align}", 26);
            label.Align = align;
            // The vertical alignment is the one with the same number as the horizontal, so
            // reordering either enumeration would change these pairs and their captions.
            label.VerticalAlign = (VerticalAlign)(int)align;
            label.Rect.Fill(16, 12, 16, 12);
        }
        kit.AddLabel(sheet, "Letters apart", 30, 40, 236, 400, 48).CharacterSpacing = 20;
        var cut = kit.AddLabel(sheet, "A line that is far too long for its place", 30, 465, 236, 400, 48);
        // Unwrapped, the sentence overruns its 400 units, which is what brings out the ellipsis.
        cut.Wraps = false;
        cut.Overflow = TextOverflow.Ellipsis;
        kit.AddLabel(sheet, "One letter fades, the others stand still.", 36, 40, 300, 825, 60).Owner.Add<FadingLetter>();
        kit.AddLabel(sheet, "Letters appear one after the other.", 36, 40, 364, 825, 60).Owner.Add<Typing>();
    }

    sealed class FadingLetter : Component
    {
        /// <summary>
        /// Counted from zero with the space, 4 is the "l" of "letter". The alpha runs from 0 to
        /// 254, so the cast to a byte can't overflow.
        /// </summary>
        protected override void OnFrame() => Get<Label>()!.SetAlpha(4, (byte)(127 + 127 * MathF.Sin((float)World.Clock.Now * 3)));
    }

    sealed class Typing : Component
    {
        /// <summary>
        /// One more letter every two frames, from 0 to 59, then over again after 120 frames. The
        /// sentence has 35 characters, so it stands complete for the last 50 of them.
        /// </summary>
        protected override void OnFrame() => Get<Label>()!.MaxVisible = World.Clock.Frame / 2 % 60;
    }
}
