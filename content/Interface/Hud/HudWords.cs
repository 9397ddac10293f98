using System.Globalization;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using Velmor.Game.Hud;
using Velmor.Game.Text;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>Words that the HUD shows as pictures: bonus conditions and the names of bosses. They are those of the core's tables.</summary>
static class HudWords
{
    const int ConditionHeight = 52;
    const float ConditionFont = 32;
    const int BossHeight = 130;
    const float BossFont = 88;

    [Bundle("ui/bonusmission_tex.{language}")]
    static void DrawConditions(BundleMaker bundle)
    {
        const string Texts = "texts/HUD.txt";
        var sheet = new SpriteSheet();
        var heading = TextTable.Parse(Texts, bundle.ReadText(Texts)).Get((int)HUDText.Bonus_Text, bundle.Variant);
        sheet.AddWords("Bonus", heading, ConditionFont, ConditionHeight, Palette.Brick);
        foreach (var (id, words) in NamesOf(bundle, "bonuses"))
            sheet.AddWords($"Bonus{id}", words, ConditionFont, ConditionHeight, Palette.Ink);
        bundle.Add("BonusMissionAtlas", sheet.Make());
    }

    [Bundle("ui/bossname_tex.{language}")]
    static void DrawBosses(BundleMaker bundle)
    {
        const string Monsters = "Orvel/all/newbattle.cfd";
        var bosses = SourceLine.Parse(Monsters, bundle.ReadText(Monsters))
            .Where(monster => monster.Children.Exists(line => line.Text == "boss"))
            .Select(monster => int.Parse(monster.Text.Split(' ')[1], CultureInfo.InvariantCulture)).ToList();
        var names = NamesOf(bundle, "monsters");
        var sheet = new SpriteSheet();
        foreach (var boss in bosses)
        {
            sheet.AddWords($"{boss}", names[boss], BossFont, BossHeight, Palette.Glow, rim: 14);
            sheet.AddWords($"{boss}M", names[boss], BossFont, BossHeight, Mix(Palette.Mist, Palette.Snow, 0.45f), rim: 14);
        }
        var atlas = sheet.Make();
        bundle.Add("BossNames", new BossNamePictures { bossNameSprites = Table(""), bossNameMSprites = Table("M") });

        Sprite?[] Table(string set) => [.. Enumerable.Range(0, bosses.Max() + 1).Select(id => atlas.Find($"{id}{set}"))];
    }

    /// <summary>The band behind a boss's name: it thins out to both sides.</summary>
    [Bundle("ui/bossname_common_tex")]
    static void DrawBand(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Band", 1200, 190, 0, canvas =>
        {
            canvas.Fill(Box(110, 36, 1090, 154, 60), Palette.Ink, 0.82f, blur: 16);
            foreach (var y in (int[])[22, 168])
            {
                canvas.Inked(Shape($"M 40 {y} L 600 {y - 5} L 1160 {y} L 600 {y + 5} Z"), Palette.Gold, 1.5f);
                canvas.Inked(Shape($"M 580 {y} L 600 {y - 14} L 620 {y} L 600 {y + 14} Z"), Palette.Brick, 3);
            }
        });
        bundle.Add("Band", sheet.Make().Sprites["Band"]);
    }

    static Dictionary<int, string> NamesOf(BundleMaker bundle, string table)
    {
        var file = $"Orvel/{bundle.Variant}/c_system.cfd";
        return SourceLine.Parse(file, bundle.ReadText(file)).First(line => line.Text == table).Children
            .Select(row => row.Text.Split(';', StringSplitOptions.TrimEntries))
            .ToDictionary(row => int.Parse(row[0], CultureInfo.InvariantCulture), row => Typesetting.SetName(row[1]));
    }

    static void AddWords(this SpriteSheet sheet, string name, string words, float size, int height, Color32 color, float rim = 0)
    {
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), size);
        var letters = font.GetTextPath(words, new SKPoint(rim + 2, height / 2f + size * 0.36f));
        sheet.Add(name, (int)(font.MeasureText(words) + 2 * rim) + 5, height, 0, canvas =>
        {
            if (rim > 0) canvas.Stroke(letters, Palette.Ink, rim);
            canvas.Fill(letters, color);
        });
    }
}
