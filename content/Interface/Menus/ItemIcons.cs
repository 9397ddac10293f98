/*
 * Draws one sprite for each value of MenuData.IconType and puts them into the ui/itemicons bundle,
 * with the atlas and a set that lists them in the order of the enum. Draw scales the canvas, and
 * PictureOf picks the method that paints the icon. Those methods work in a square of 64 units and
 * build a picture from back to front with Part, which fills and outlines, Mark, which only draws a
 * line, and Fill for areas without an outline. Some change the canvas by turning or scaling it and
 * do not restore it, so the order of calls matters.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using Velmor.Game.Menus;
using static Velmor.Content.Interface.Pen;
using static Velmor.Game.Menus.MenuData.IconType;

namespace Velmor.Content.Interface;

/// <summary>The pictures of items and of moods. Each is drawn in a square of 64 units.</summary>
static class ItemIcons
{
    const int Pixels = 96;
    /// <summary>
    /// A float, so that Pixels / Units gives 1.5; with two whole numbers the division would give 1
    /// and the pictures would fill only part of the sprite.
    /// </summary>
    const float Units = 64;
    /// <summary>
    /// In units, so an outline is 3 x 1.5 = 4.5 pixels wide, and thinner where a picture is scaled
    /// down again.
    /// </summary>
    const float Line = 3;

    [Bundle("ui/itemicons")]
    static void Draw(BundleMaker bundle)
    {
        // The values come sorted by number. This one array feeds both the sheet and the set at the
        // end, which keeps the two in agreement.
        var icons = Enum.GetValues<MenuData.IconType>();
        var sheet = new SpriteSheet();
        foreach (var icon in icons)
        {
            // The enum's name, such as ICON_SWORD, is the sprite's name, and the set finds the
            // sprite by it again. Renaming a value renames its sprite.
            sheet.Add($"{icon}", Pixels, Pixels, 0, canvas =>
            {
                // The scale has to come first, as it affects only what is drawn after it.
                canvas.Scale(Pixels / Units);
                PictureOf(icon)(canvas);
            });
        }
        var atlas = sheet.Make();
        bundle.Add("Atlas", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
        // Sprites stand in the order of the sorted values, so a value can serve as an index only
        // while the enum counts from 0 without gaps. Find should not come back empty here, since
        // each of these names was put on the sheet above.
        bundle.Add("Icons", new ItemIconSet { sprites = [.. icons.Select(icon => atlas.Find($"{icon}")!)] });
    }

    /// <summary>
    /// Gives back the method that paints an icon, without painting yet. Medals, stones, moods and
    /// packets share a method and are wrapped in a lambda that supplies colour and sign. As Draw
    /// goes through the whole enum, a new value without an arm here throws as soon as its picture
    /// is drawn.
    /// </summary>
    static Action<SKCanvas> PictureOf(MenuData.IconType icon) => icon switch
    {
        ICON_SWORD => Sword,
        ICON_SPEAR => Spear,
        ICON_HAMMER => Hammer,
        ICON_RAKET => Racket,
        ICON_ARMOR => Armour,
        ICON_SHIELD => Shield,
        ICON_GAUNTLET => Gauntlet,
        ICON_HELMET => Helmet,
        ICON_BELT => Belt,
        ICON_SEED => Seed,
        ICON_ACCESSORY => Ring,
        ICON_ARTI_W => c => Medal(c, Palette.Brick, Sword),
        ICON_ARTI_A => c => Medal(c, Palette.Dusk, Shield),
        ICON_ARTI_P => c => Medal(c, Palette.Fern, Pouch),
        ICON_ARTI_L => c => Medal(c, Palette.Cream, Heart),
        ICON_ARTI_M => c => Medal(c, Palette.Plum, Ring),
        ICON_BLACK_STONE => c => Stone(c, Palette.Dusk, Palette.Mist),
        ICON_WHITE_STONE => c => Stone(c, Palette.Frost, Palette.Snow),
        ICON_ORE => Ore,
        ICON_DRINK => Bottle,
        ICON_APPLE => Apple,
        ICON_CHERRY => Cherries,
        ICON_GRAPE => Grapes,
        ICON_CARROT => Carrot,
        ICON_POTATO => Potato,
        ICON_CORN => Corn,
        ICON_MEAT => Meat,
        ICON_FISH => Fish,
        ICON_PHOENIX => Feather,
        ICON_JOY => c => Mood(c, Palette.Gold, "M 17 28 Q 22 19 27 28 M 37 28 Q 42 19 47 28 M 20 37 H 44 Q 42 50 32 50 Q 22 50 20 37"),
        ICON_SMILE => c => Mood(c, Palette.Meadow, "M 23 23 V 29 M 41 23 V 29 M 21 39 Q 32 50 43 39"),
        ICON_CALMNESS => c => Mood(c, Palette.Linen, "M 23 24 V 30 M 41 24 V 30 M 24 43 H 40"),
        ICON_CRY => c => Mood(c, Palette.Sky, "M 17 28 L 27 24 M 47 28 L 37 24 M 23 46 Q 32 37 41 46 M 18 34 V 39"),
        ICON_ANGRY => c => Mood(c, Palette.Rose, "M 17 21 L 28 27 M 47 21 L 36 27 M 23 30 V 32 M 41 30 V 32 M 22 47 Q 32 37 42 47"),
        ICON_RECIPE => Scroll,
        ICON_WHEAT => Wheat,
        ICON_WHEAT_FLOUR => Flour,
        ICON_BREAD => Bread,
        ICON_POUCH => Pouch,
        ICON_EMPTY_POUCH => EmptyPouch,
        ICON_SEED_APPLE => c => Packet(c, Apple),
        ICON_SEED_CHERRY => c => Packet(c, Cherries),
        ICON_SEED_GRAPE => c => Packet(c, Grapes),
        ICON_SEED_CARROT => c => Packet(c, Carrot),
        ICON_SEED_POTATO => c => Packet(c, Potato),
        ICON_SEED_CORN => c => Packet(c, Corn),
        _ => throw new ArgumentOutOfRangeException(nameof(icon)),
    };

    static void Sword(SKCanvas c)
    {
        // Turned about the middle, the tip at y = -5 lands near 58, 6 and so within the square.
        // Tilt must precede the parts, or they would stay upright.
        Tilt(c);
        c.Part(Box(28, 48, 36, 66, 3), Palette.Leather);
        c.Part("M 32 -5 L 40 6 L 38 45 H 26 L 24 6 Z", Palette.Snow);
        c.Mark("M 32 7 V 40", Palette.Iron);
        // The guard comes last and spans 44 to 51, which hides where the blade ends at 45 and the
        // grip begins at 48.
        c.Part(Box(18, 44, 46, 51, 3), Palette.Gold);
    }

    static void Spear(SKCanvas c)
    {
        Tilt(c);
        c.Part(Box(29, 18, 35, 70, 3), Palette.Earth);
        // The head's tip is 39 units from the middle and the shaft's end 38. Upright, both would
        // leave the square; on the diagonal they fit.
        c.Part("M 32 -7 Q 46 12 35 23 H 29 Q 18 12 32 -7 Z", Palette.Snow);
        c.Part(Box(25, 23, 39, 30, 3), Palette.Brick);
    }

    static void Hammer(SKCanvas c)
    {
        Tilt(c);
        c.Part(Box(28, 20, 36, 67, 3), Palette.Earth);
        c.Part(Box(13, 7, 51, 29, 6), Palette.Iron);
        c.Part(Box(27, 5, 37, 31, 3), Palette.Gold);
    }

    static void Racket(SKCanvas c)
    {
        Tilt(c);
        c.Part(Box(28, 36, 36, 68, 3), Palette.Leather);
        c.Part(Oval(32, 20, 17, 21), Palette.Teal);
        // The smaller oval leaves a teal frame 6 units wide, and the strings drawn next stay
        // within it.
        c.Part(Oval(32, 20, 11, 15), Palette.Paper);
        c.Mark("M 28 8 V 32 M 36 8 V 32 M 23 15 H 41 M 23 25 H 41", Palette.FadedInk, 2);
    }

    static void Armour(SKCanvas c)
    {
        c.Part("M 22 8 Q 32 18 42 8 L 59 16 L 55 31 L 47 28 L 49 57 H 15 L 17 28 L 9 31 L 5 16 Z", Palette.Iron);
        c.Mark("M 32 19 V 40", Palette.Snow);
        c.Part(Box(15, 42, 49, 49, 1), Palette.Leather);
    }

    static void Shield(SKCanvas c)
    {
        c.Part("M 32 5 Q 44 12 55 11 Q 56 48 32 60 Q 8 48 9 11 Q 20 12 32 5 Z", Palette.Iron);
        // Fill instead of Part, so that the coloured field has no ink line of its own inside the
        // iron rim.
        c.Fill(Shape("M 32 13 Q 40 18 48 18 Q 47 42 32 52 Q 17 42 16 18 Q 24 18 32 13 Z"), Palette.Teal);
        c.Part(Oval(32, 30, 6, 6), Palette.Gold);
    }

    static void Gauntlet(SKCanvas c)
    {
        c.Part("M 22 44 L 9 30 Q 9 20 19 27 V 13 Q 34 1 50 13 V 36 L 45 44 Z", Palette.Earth);
        c.Mark("M 29 10 V 23 M 40 10 V 23", Palette.Ink, 2.5f);
        c.Part("M 20 42 H 47 L 51 59 H 16 Z", Palette.Iron);
    }

    static void Helmet(SKCanvas c)
    {
        // The plume goes first, and the helmet's top at 14 covers its foot at 16.
        c.Part("M 27 16 Q 26 1 45 5 Q 38 9 38 16 Z", Palette.Brick);
        c.Part("M 10 56 V 36 Q 10 14 32 14 Q 54 14 54 36 V 56 L 42 58 V 38 H 22 V 58 Z", Palette.Iron);
        c.Part("M 10 31 H 54 V 38 H 36 L 32 49 L 28 38 H 10 Z", Palette.Gold);
    }

    static void Belt(SKCanvas c)
    {
        c.Part("M 4 21 Q 32 27 60 21 V 39 Q 32 45 4 39 Z", Palette.Leather);
        c.Part(Box(20, 17, 44, 48, 6), Palette.Gold);
        // A dark box on the gold one makes the buckle look open.
        c.Part(Box(27, 25, 37, 40, 2), Palette.Bark);
    }

    static void Ring(SKCanvas c)
    {
        // The same oval is stroked twice. Ink of 12 under gold of 6 leaves 3 units of ink on both
        // sides of the band, the same as Line, which a filled Part could not give a hollow ring.
        c.Stroke(Oval(32, 41, 15, 15), Palette.Ink, 12);
        c.Stroke(Oval(32, 41, 15, 15), Palette.Gold, 6);
        c.Part("M 25 6 H 39 L 45 15 L 32 29 L 19 15 Z", Palette.Crystal);
    }

    static void Heart(SKCanvas c) => c.Part("M 32 57 C -10 28 14 -4 32 18 C 50 -4 74 28 32 57 Z", Palette.Brick);

    /// <summary>
    /// Puts another icon's picture on a coloured disc with a gold rim. The sign can be any method
    /// here that draws in the 64 units.
    /// </summary>
    static void Medal(SKCanvas c, Color32 ground, Action<SKCanvas> sign)
    {
        c.Part(Oval(32, 32, 29, 29), Palette.Gold);
        c.Fill(Oval(32, 32, 23, 23), ground);
        // Shrinks about the middle, so that 0 to 64 becomes about 12 to 52, on a ground that
        // reaches from 9 to 55. The discs must be drawn before this, and the sign last, because
        // nothing sets the canvas back. A sign that tilts itself turns about the same middle.
        c.Scale(0.62f, 0.62f, 32, 32);
        sign(c);
    }

    static void Stone(SKCanvas c, Color32 dark, Color32 light)
    {
        c.Part("M 32 4 L 51 20 V 44 L 32 60 L 13 44 V 20 Z", dark);
        // The light facet has no outline; the ink belongs to the dark body alone.
        c.Fill(Shape("M 32 14 L 42 24 V 39 L 32 49 L 22 39 V 24 Z"), light);
        c.Mark("M 27 27 L 32 22", Palette.Snow);
    }

    static void Ore(SKCanvas c)
    {
        c.Part("M 5 46 L 13 22 L 30 11 L 49 18 L 59 44 L 45 55 H 17 Z", Palette.Slate);
        c.Fill(Shape("M 17 24 L 30 15 L 46 21 L 34 31 Z"), Palette.Iron);
        c.Fill(Shape("M 17 38 L 24 35 L 27 43 L 20 46 Z M 40 39 L 47 34 L 51 42 L 44 47 Z"), Palette.Gold);
    }

    static void Bottle(SKCanvas c)
    {
        c.Part("M 26 12 H 38 V 24 Q 52 30 52 43 Q 52 59 32 59 Q 12 59 12 43 Q 12 30 26 24 Z", Palette.Snow);
        // The water lies over the glass but inside its outline, and the cork, drawn last, covers
        // the open end of the neck.
        c.Fill(Shape("M 16 38 H 48 Q 52 56 32 56 Q 12 56 16 38 Z"), Palette.Water);
        c.Part(Box(24, 5, 40, 14, 3), Palette.Earth);
    }

    static void Seed(SKCanvas c)
    {
        c.Part("M 32 22 Q 30 4 51 6 Q 50 20 32 22 Z", Palette.Leaf);
        c.Part("M 32 19 Q 52 36 46 50 Q 32 66 18 50 Q 12 36 32 19 Z", Palette.Earth);
        c.Mark("M 28 34 Q 23 43 27 50", Palette.Sand);
    }

    static void Apple(SKCanvas c)
    {
        c.Part("M 32 20 C 62 4 64 56 39 58 Q 32 55 25 58 C 0 56 2 4 32 20 Z", Palette.Brick);
        c.Mark("M 32 22 Q 31 12 27 7", Palette.Ink, 4);
        c.Part("M 33 14 Q 38 2 51 6 Q 46 17 33 14 Z", Palette.Leaf);
        c.Mark("M 20 27 Q 16 31 17 37", Palette.Rose);
    }

    static void Cherries(SKCanvas c)
    {
        // The stalks end at y = 38, below the tops of the cherries at 33 and 35, so the fruit
        // drawn after them hides the ends.
        c.Mark("M 19 38 Q 23 18 37 7 Q 37 24 45 38", Palette.Ink);
        c.Part("M 37 8 Q 50 2 58 14 Q 45 20 37 8 Z", Palette.Leaf);
        c.Part(Oval(18, 45, 12, 12), Palette.Brick);
        c.Part(Oval(45, 47, 12, 12), Palette.Brick);
        c.Mark("M 13 42 L 15 40 M 40 44 L 42 42", Palette.Snow);
    }

    static void Grapes(SKCanvas c)
    {
        c.Part("M 31 16 Q 34 0 52 6 Q 46 18 31 16 Z", Palette.Leaf);
        // The list runs from the lowest grape upwards, so upper ones overlap those below.
        // Neighbours in a row, such as 24 and 40, are 16 apart and 18 wide, and so overlap by 2.
        foreach (var (x, y) in new[] { (32, 52), (24, 39), (40, 39), (16, 25), (48, 25), (32, 24) }) c.Part(Oval(x, y, 9, 9), Palette.Plum);
    }

    static void Carrot(SKCanvas c)
    {
        Tilt(c);
        c.Part("M 29 17 L 20 1 L 29 4 L 32 -5 L 36 4 L 45 1 L 35 17 Z", Palette.Leaf);
        c.Part("M 20 22 Q 32 8 44 22 Q 42 46 32 68 Q 22 46 20 22 Z", Palette.Ember);
        c.Mark("M 23 29 H 31 M 39 39 H 33", Palette.Ink, 2.5f);
    }

    static void Potato(SKCanvas c)
    {
        c.Part("M 7 40 Q 6 24 24 19 Q 44 5 55 19 Q 63 36 45 46 Q 14 64 7 40 Z", Palette.Honey);
        c.Mark("M 19 37 H 21 M 34 27 H 36 M 35 41 H 37 M 46 25 H 47", Palette.Bark);
    }

    static void Corn(SKCanvas c)
    {
        Tilt(c);
        c.Part(Box(21, -2, 43, 54, 11), Palette.Spark);
        c.Mark("M 32 2 V 44 M 24 10 H 40 M 24 19 H 40 M 24 28 H 40", Palette.Marigold, 2);
        // The husk comes after the cob and its rows of grain, as it has to wrap around the lower
        // end.
        c.Part("M 32 65 Q 12 56 15 28 Q 28 34 32 48 Q 36 34 49 28 Q 52 56 32 65 Z", Palette.Leaf);
    }

    static void Meat(SKCanvas c)
    {
        Tilt(c);
        c.Part("M 28 38 H 36 V 54 C 48 60 38 71 32 64 C 26 71 16 60 28 54 Z", Palette.Snow);
        // The meat reaches down to 43 and covers the upper end of the bone, which begins at 38.
        c.Part("M 32 2 C 56 2 54 32 38 43 H 26 C 10 32 8 2 32 2 Z", Palette.Umber);
        c.Mark("M 23 21 Q 22 11 31 9", Palette.Honey);
    }

    static void Fish(SKCanvas c)
    {
        c.Part("M 42 32 L 60 17 Q 55 32 60 47 Z", Palette.Teal);
        // The body reaches 48 and the tail starts at 42, so the body hides the joint.
        c.Part("M 4 32 Q 24 2 48 32 Q 24 62 4 32 Z", Palette.Sky);
        c.Mark("M 15 29 H 16 M 23 24 Q 28 32 23 40", Palette.Ink);
    }

    static void Feather(SKCanvas c)
    {
        c.Part("M 14 50 Q 10 12 58 5 Q 57 20 47 27 L 52 29 Q 42 50 14 50 Z", Palette.Ember);
        c.Fill(Shape("M 19 45 Q 20 22 46 14 Q 40 40 19 45 Z"), Palette.Spark);
        c.Mark("M 6 59 L 36 26", Palette.Ink);
    }

    /// <summary>
    /// The moods share this round face and differ only in its colour and in the features, a single
    /// path for eyes, mouth and tears. The path has to stay within the face, which spans 5 to 59.
    /// </summary>
    static void Mood(SKCanvas c, Color32 skin, string features)
    {
        c.Part(Oval(32, 32, 27, 27), skin);
        c.Mark(features, Palette.Ink, 3.5f);
    }

    static void Scroll(SKCanvas c)
    {
        c.Part(Box(14, 10, 50, 54, 1), Palette.Paper);
        c.Mark("M 21 24 H 43 M 21 32 H 43 M 21 40 H 34", Palette.FadedInk, 2.5f);
        // The two rolls follow the page and hide its cut ends at 10 and 54.
        c.Part(Box(9, 6, 55, 16, 5), Palette.Linen);
        c.Part(Box(9, 48, 55, 58, 5), Palette.Linen);
    }

    static void Wheat(SKCanvas c)
    {
        Tilt(c);
        c.Mark("M 32 20 V 68", Palette.Ink, 4);
        c.Part(Oval(32, 7, 5, 10), Palette.Straw);
        // Each pair of grains starts at y on the stalk and has its tips 16 higher. With steps of
        // 12, a lower pair overlaps the one above by 4, which needs the order from top to bottom.
        foreach (var y in new[] { 26, 38, 50 })
            c.Part($"M 32 {y} q -15 -1 -13 -16 q 12 3 13 16 q 1 -13 13 -16 q 2 15 -13 16 Z", Palette.Straw);
    }

    static void Flour(SKCanvas c)
    {
        c.Part("M 14 25 Q 32 -10 50 25 Z", Palette.Snow);
        c.Part("M 14 28 H 50 Q 60 59 46 59 H 18 Q 4 59 14 28 Z", Palette.Linen);
        // The band from 22 to 32 covers the gap between the flour's edge at 25 and the sack's at
        // 28.
        c.Part(Box(10, 22, 54, 32, 5), Palette.Earth);
        c.Mark("M 32 39 V 53 M 26 40 L 32 46 L 38 40", Palette.Leather);
    }

    static void Bread(SKCanvas c)
    {
        c.Part("M 5 42 Q 5 14 32 14 Q 59 14 59 42 Q 59 52 32 52 Q 5 52 5 42 Z", Palette.Fox);
        c.Mark("M 22 23 L 18 34 M 34 21 L 30 34 M 46 24 L 42 34", Palette.Cream, 4);
    }

    static void Pouch(SKCanvas c)
    {
        c.Part("M 26 21 L 19 7 Q 32 12 45 7 L 38 21 Z", Palette.Linen);
        c.Part("M 25 21 H 39 C 62 38 60 59 32 59 C 4 59 2 38 25 21 Z", Palette.Earth);
        // The tie hides the line at 21 where neck and bag meet.
        c.Part(Box(22, 18, 42, 25, 3), Palette.Brick);
    }

    static void EmptyPouch(SKCanvas c)
    {
        c.Part("M 20 28 H 44 Q 44 42 57 50 Q 56 58 32 57 Q 8 58 7 50 Q 20 42 20 28 Z", Palette.Ash);
        c.Part(Oval(32, 27, 15, 7), Palette.Bark);
    }

    /// <summary>
    /// Shows a plant's own icon on a seed packet, so a change to Apple, for instance, also changes
    /// its seeds.
    /// </summary>
    static void Packet(SKCanvas c, Action<SKCanvas> plant)
    {
        c.Part(Box(10, 5, 54, 59, 4), Palette.Paper);
        c.Part("M 10 9 Q 10 5 14 5 H 50 Q 54 5 54 9 V 16 H 10 Z", Palette.Grass);
        // The fixed point 32, 45 lies below the middle: heights from 0 to 64 become about 20 to
        // 55, clear of the green band that ends at 16. As in Medal, this comes after the packet
        // itself and before the plant.
        c.Scale(0.55f, 0.55f, 32, 45);
        plant(c);
    }

    /// <summary>What is long lies along the diagonal, where there is most room.</summary>
    static void Tilt(SKCanvas c) => c.RotateDegrees(45, 32, 32);

    /// <summary>
    /// Takes the middle and half of each measure: Oval(32, 41, 15, 15) spans 17 to 47 across and 26
    /// to 56 down.
    /// </summary>
    static SKPath Oval(float x, float y, float halfWidth, float halfHeight)
    {
        var path = new SKPath();
        path.AddOval(new SKRect(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight));
        return path;
    }

    /// <summary>
    /// The outline is fixed at Line, so shapes made through Part match; use Inked directly for
    /// another width.
    /// </summary>
    static void Part(this SKCanvas c, SKPath shape, Color32 color) => c.Inked(shape, color, Line);

    /// <summary>
    /// Reads the path text and hands it to the overload above, so both kinds of shape get the same
    /// outline.
    /// </summary>
    static void Part(this SKCanvas c, string shape, Color32 color) => c.Part(Shape(shape), color);

    /// <summary>
    /// Strokes without filling, so an open path stays a line. Finer details pass a smaller width,
    /// such as 2 for the racket's strings.
    /// </summary>
    static void Mark(this SKCanvas c, string line, Color32 color, float width = Line) => c.Stroke(Shape(line), color, width);
}
