using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;

namespace Velmor.Content.Interface;

/// <summary>The keys that stand in for the buttons of a pad while the player uses none.</summary>
static class KeyCaps
{
    const int Size = 64;

    /// <summary>Each key as the game binds it, with the pictures of the button that it stands for.</summary>
    static readonly (Action<SKCanvas> Key, string[] Pictures)[] Keys =
    [
        (Enter, ["A", "GREEN_A", "CIRCLE_GRAY", "padicon_0", "padicon_4", "padicon_8"]),
        (Cap("X"), ["B", "RED_B", "CROSS_GRAY", "padicon_1", "padicon_5", "padicon_9"]),
        (Cap("C"), ["X", "padicon_7", "padicon_10"]),
        (Cap("V"), ["Y", "padicon_6", "padicon_11"]),
        (Cap("Q"), ["L", "padicon_12"]),
        (Cap("E"), ["R", "padicon_13"]),
        (Cap("P"), ["PLUS_OR_OPTION", "padicon_15"]),
        (Four("WASD"), ["STICK_L", "padicon_16"]),
        (Four("IJKL"), ["padicon_17"]),
        (Four("▲◀▼▶"), ["ARROW", "padicon_18"]),
    ];

    /// <summary>The keys that take over while the letters type.</summary>
    static readonly Dictionary<string, Action<SKCanvas>> TypingKeys = new()
    {
        ["B"] = Cap("Esc", size: 24),
        ["Y"] = Backspace,
        ["L"] = Cap("PgUp", size: 17),
        ["R"] = Cap("PgDn", size: 17),
        ["STICK_L"] = Four("▲◀▼▶"),
    };

    /// <summary>Gives each button on a sheet its key.</summary>
    public static SpriteSheet WithKeyCaps(this SpriteSheet sheet)
    {
        foreach (var (key, pictures) in Keys)
            foreach (var picture in pictures.Where(sheet.Has))
            {
                sheet.AddKeyCap(picture, Size, Size, key);
                if (TypingKeys.TryGetValue(pictures[0], out var typingKey)) sheet.AddTypingKeyCap(picture, Size, Size, typingKey);
            }
        return sheet;
    }

    /// <summary>The key that stands in for a picture of a pad.</summary>
    public static Action<SKCanvas> For(string picture) => Keys.First(key => key.Pictures.Contains(picture)).Key;

    /// <summary>The same while text is typed.</summary>
    public static Action<SKCanvas> WhileTyping(string picture) =>
        TypingKeys.GetValueOrDefault(Keys.First(key => key.Pictures.Contains(picture)).Pictures[0]) ?? For(picture);

    static Action<SKCanvas> Cap(string letter, float size = 36) => canvas =>
    {
        Blank(canvas, new SKRect(4, 4, 60, 60), 4);
        Letter(canvas, letter, 32, 29, size);
    };

    static void Enter(SKCanvas canvas)
    {
        Blank(canvas, new SKRect(4, 4, 60, 60), 4);
        using var ink = Drawing.Line(Palette.Ink, 5);
        using var arrow = new SKPath();
        arrow.AddPoly([new(45, 17), new(45, 32), new(19, 32)], close: false);
        arrow.AddPoly([new(27, 24), new(19, 32), new(27, 40)], close: false);
        canvas.DrawPath(arrow, ink);
    }

    static void Backspace(SKCanvas canvas)
    {
        Blank(canvas, new SKRect(4, 4, 60, 60), 4);
        using var ink = Drawing.Line(Palette.Ink, 5);
        using var arrow = new SKPath();
        arrow.AddPoly([new(48, 28), new(16, 28)], close: false);
        arrow.AddPoly([new(25, 19), new(16, 28), new(25, 37)], close: false);
        canvas.DrawPath(arrow, ink);
    }

    /// <summary>One key above three.</summary>
    static Action<SKCanvas> Four(string letters) => canvas =>
    {
        SKPoint[] places = [new(22, 7), new(1.5f, 32), new(22, 32), new(42.5f, 32)];
        foreach (var (at, letter) in places.Zip(letters))
        {
            Blank(canvas, SKRect.Create(at.X, at.Y, 20, 25), 2);
            Letter(canvas, $"{letter}", at.X + 10, at.Y + 11, 15);
        }
    };

    static void Blank(SKCanvas canvas, SKRect box, float line)
    {
        using var side = Drawing.Fill(Palette.ParchmentEdge);
        using var top = Drawing.Fill(Palette.Snow);
        using var rim = Drawing.Line(Palette.Ink, line);
        var radius = box.Width / 5;
        canvas.DrawRoundRect(box, radius, radius, side);
        canvas.DrawRoundRect(new SKRect(box.Left, box.Top, box.Right, box.Bottom - box.Height / 6), radius, radius, top);
        canvas.DrawRoundRect(box, radius, radius, rim);
    }

    static void Letter(SKCanvas canvas, string letter, float x, float y, float size)
    {
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), size);
        using var ink = Drawing.Fill(Palette.Ink);
        canvas.DrawText(letter, x, y + size * 0.35f, SKTextAlign.Center, font, ink);
    }
}
