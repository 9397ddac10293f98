/*
 * Paints the tutorial pages as pictures of 640 by 320, each one a bundle entry of its own. Draw
 * sorts the scenes into day and night, and its local Add lays sky, hills and ground under each and
 * a frame over it. The scene methods paint just their figures, from back to front, in the pixels
 * of the whole picture. They take the figures from TutorialFigures and place them by the origin
 * each of those is drawn around.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;
using static Velmor.Content.Interface.TutorialFigures;

namespace Velmor.Content.Interface;

/// <summary>The picture on each page of the tutorials: a few figures in a small landscape.</summary>
static class TutorialPictures
{
    const int Width = 640;
    const int Height = 320;

    /// <summary>
    /// A place in this list stands for the same person in the scenes. Party, Prize and Code are
    /// laid out for four: a fifth in Party would stand at 125 + 4 * 130 = 645, beyond the picture's
    /// 640.
    /// </summary>
    static readonly Color32[] Coats = [Palette.Brick, Palette.Teal, Palette.Marigold, Palette.Plum];

    [Bundle("ui/tutorial_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        // These must be named methods, since Add takes the sprite's name from the method: Book
        // becomes the sprite "Book", and renaming a method renames its picture in the bundle.
        Action<SKCanvas>[] byDay = [Book, Wagon, Seats, Swap, Party, Room, Prize, Friends, Code, Gate, Arms];
        Action<SKCanvas>[] byNight = [Crystal, DarkGate, Week];
        foreach (var scene in byDay) Add(scene, Mix(Palette.Sky, Palette.Paper, 0.45f), Palette.Meadow);
        foreach (var scene in byNight) Add(scene, Palette.Dusk, Palette.Cave);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);

        void Add(Action<SKCanvas> scene, Color32 sky, Color32 land) => sheet.Add(scene.Method.Name, Width, Height, 0, canvas =>
        {
            var frame = Box(3, 3, Width - 3, Height - 3, 26);
            // The hills and the ground run from 0 to 640, past the rounded frame, and are held
            // inside it here.
            canvas.Within(frame, () =>
            {
                canvas.Fill(frame, sky);
                canvas.Fill(Shape("M 0 170 Q 110 90 250 170 Q 420 70 640 160 V 320 H 0 Z"), Mix(sky, land, 0.5f));
                canvas.Fill(Shape("M 0 220 Q 300 180 640 225 V 320 H 0 Z"), land);
                scene(canvas);
            });
            // Comes last and outside Within, so the line keeps its full thickness and covers the
            // edge where the landscape ends.
            canvas.Stroke(frame, Palette.Ink, Outline);
        });
    }

    static void Book(SKCanvas canvas)
    {
        canvas.Raised(Box(120, 64, 520, 284, 16), Palette.Brick);
        canvas.Inked(Shape("M 136 56 Q 240 30 320 66 V 262 Q 240 232 136 256 Z"), Palette.Paper);
        canvas.Inked(Shape("M 504 56 Q 400 30 320 66 V 262 Q 400 232 504 256 Z"), Palette.Paper);
        canvas.Place(158, 84, 0.7f, WagonOnWheels);
        canvas.Stroke(Shape("M 350 100 H 474 M 350 134 H 474 M 350 168 H 474 M 350 202 H 430"), Palette.ParchmentEdge, 9);
    }

    static void Wagon(SKCanvas canvas)
    {
        canvas.Place(90, 64, 1.25f, WagonOnWheels);
        canvas.Place(520, 284, 1.3f, Traveller(Coats[0]));
        // A negative scale turns the arrow about its origin, so it points to the left.
        canvas.Place(400, 180, -0.8f, Arrow);
    }

    static void Seats(SKCanvas canvas)
    {
        // Two rows of four: seat 3 stands at x = 125 + 3 * 130 = 515 in the upper row (y = 26),
        // seat 4 at x = 125 in the lower one (y = 166). Seats 0 to 2 are taken, seat 3 is lit as
        // the next to fill, and the rest are pale.
        for (var seat = 0; seat < 8; seat++)
        {
            var x = 125 + seat % 4 * 130;
            var y = 26 + seat / 4 * 140;
            canvas.Inked(Box(x - 54, y, x + 54, y + 126, 18), seat == 3 ? Palette.Glow : Palette.Cream);
            if (seat < 3) canvas.Place(x, y + 116, 0.72f, Traveller(Coats[seat]));
            else canvas.Stroke(Shape($"M {x - 20} {y + 63} h 40 m -20 -20 v 40"), seat == 3 ? Palette.Brick : Palette.Linen, 10);
        }
    }

    static void Swap(SKCanvas canvas)
    {
        canvas.Place(170, 280, 1.4f, Traveller(Coats[0]));
        canvas.Place(470, 280, 1.4f, Traveller(Coats[1]));
        canvas.Place(320, 130, 1, Arrow);
        canvas.Place(320, 210, -1, Arrow);
    }

    static void Party(SKCanvas canvas)
    {
        // Every second traveller stands 18 lower, which loosens the row: the feet are at 270, 288,
        // 270 and 288.
        foreach (var (seat, coat) in Coats.Index()) canvas.Place(125 + seat * 130, 270 + seat % 2 * 18, 1.3f, Traveller(coat));
    }

    static void Room(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 270 280 L 430 44 L 590 280 Z"), Palette.Cream);
        canvas.Inked(Shape("M 360 280 Q 410 210 430 110 Q 450 210 500 280 Z"), Palette.Bark);
        canvas.Place(430, 286, 0.85f, Traveller(Coats[0]));
        canvas.Place(100, 286, 1.1f, Traveller(Coats[1]));
        canvas.Place(220, 200, 0.8f, Arrow);
    }

    static void Prize(SKCanvas canvas)
    {
        foreach (var (rank, coat) in Coats.Index())
        {
            var x = 250 + rank * 104;
            // Each rank stands 26 lower than the one before, at 190, 216, 242 and 268, while the
            // blocks all end at 300. The same number is the top of the block and the ground under
            // the traveller's feet.
            var top = 190 + rank * 26;
            canvas.Raised(Box(x - 50, top, x + 50, 300, 8), rank == 0 ? Palette.Gold : Palette.Stone);
            canvas.Place(x, top, 0.95f, Traveller(coat));
        }
        canvas.Place(104, 140, 1.1f, Gem(Palette.Ember));
    }

    static void Friends(SKCanvas canvas)
    {
        canvas.Place(190, 284, 1.4f, Traveller(Coats[2]));
        canvas.Place(450, 284, 1.4f, Traveller(Coats[3]));
        canvas.Raised(Shape("M 320 176 C 230 116 280 44 320 90 C 360 44 410 116 320 176 Z"), Palette.Rose);
    }

    static void Code(SKCanvas canvas)
    {
        canvas.Place(110, 284, 1.3f, Traveller(Coats[1]));
        canvas.Place(530, 284, 1.3f, Traveller(Coats[0]));
        canvas.Inked(Box(215, 80, 425, 170, 16), Palette.Paper);
        // The four signs run from 238 to 3 * 44 + 270 = 402, so their middle is 320, as is that of
        // the paper behind them.
        for (var sign = 0; sign < 4; sign++) canvas.Inked(Box(238 + sign * 44, 106, 270 + sign * 44, 144, 8), Coats[sign], 3);
        canvas.Place(320, 226, 0.8f, Arrow);
    }

    static void Gate(SKCanvas canvas)
    {
        canvas.Place(440, 270, 1, Cave(Palette.Stone, Palette.Gold));
        canvas.Place(110, 288, 1.15f, Traveller(Coats[0]));
        canvas.Place(222, 220, 0.7f, Arrow);
    }

    static void Arms(SKCanvas canvas)
    {
        // The boxes are 152 wide and high with corners of 76, which makes them circles.
        foreach (var x in (int[])[130, 320, 510])
            canvas.Raised(Box(x - 76, 84, x + 76, 236, 76), x == 320 ? Palette.Glow : Palette.Cream);
        canvas.Inked(Shape("M 130 114 Q 150 128 170 126 Q 172 184 130 204 Q 88 184 90 126 Q 110 128 130 114 Z"), Palette.Teal);
        canvas.Inked(Shape("M 320 96 L 334 114 V 178 H 306 V 114 Z"), Palette.Snow);
        canvas.Inked(Box(313, 184, 327, 218, 6), Palette.Leather);
        // Painted after the blade and the grip, because it hides the gap between them, from 178 to
        // 184.
        canvas.Inked(Box(290, 174, 350, 189, 7), Palette.Marigold);
        var flame = Shape("M 512 106 Q 516 134 538 150 C 562 186 530 206 510 206 C 480 206 462 176 488 144 L 496 160 Q 494 126 512 106 Z");
        canvas.Inked(flame, Palette.Ember);
    }

    static void Crystal(SKCanvas canvas)
    {
        canvas.Fill(Shape("M 90 262 A 230 215 0 0 1 550 262 A 230 44 0 0 1 90 262 Z"), Palette.Crystal, 0.45f, blur: 8);
        canvas.Raised(Shape("M 278 210 H 362 Q 358 246 330 252 L 346 278 H 294 L 310 252 Q 282 246 278 210 Z"), Palette.Gold, 5);
        // The gem's lower tip reaches 150 + 66 * 0.95 = 212.7, just past the top of the stand at
        // 210, so it has to be painted after the stand.
        canvas.Place(320, 150, 0.95f, Gem(Palette.Crystal));
        canvas.Place(200, 280, 1, Traveller(Coats[0]));
        canvas.Place(440, 280, 1, Traveller(Coats[2]));
    }

    static void DarkGate(SKCanvas canvas)
    {
        canvas.Place(340, 290, 1.2f, Cave(Palette.Plum, Palette.Ember));
        canvas.Place(90, 296, 0.95f, Traveller(Coats[0]));
    }

    static void Week(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 320 30 A 44 44 0 1 0 360 92 A 36 36 0 0 1 320 30 Z"), Palette.Glow);
        for (var day = 0; day < 7; day++)
        {
            var x = 68 + day * 84;
            // True for days 1 and 4, counted from 0. Those two get the bright card and a gem.
            var isOpen = day % 3 == 1;
            canvas.Inked(Box(x - 37, 150, x + 37, 254, 12), isOpen ? Palette.Glow : Palette.Ash);
            canvas.Inked(Box(x - 37, 150, x + 37, 176, 10), isOpen ? Palette.Brick : Palette.Slate);
            if (isOpen) canvas.Place(x, 215, 0.42f, Gem(Palette.Ember));
        }
    }
}
