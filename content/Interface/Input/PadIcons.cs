using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The buttons of pads, as texts and prompts show them.</summary>
static class PadIcons
{
    const int Size = 64;

    static readonly (string Name, Action<SKCanvas> Draw)[] MessageIcons =
    [
        ("A", Button("A", Palette.Fern)),
        ("B", Button("B", Palette.Brick)),
        ("X", Button("X", Palette.Dusk)),
        ("Y", Button("Y", Palette.Marigold)),
        ("L", Shoulder("L")),
        ("R", Shoulder("R")),
        ("MINUS_OR_TOUCHPAD", Sign(Palette.FadedInk, Minus)),
        ("PLUS_OR_OPTION", Sign(Palette.FadedInk, Plus)),
        ("ARROW", Arrows),
        ("STICK_L", Stick("L")),
        ("GREEN_A", Button("A", Palette.Fern)),
        ("RED_B", Button("B", Palette.Brick)),
        ("CIRCLE_GRAY", Sign(Palette.Slate, Circle)),
        ("CROSS_GRAY", Sign(Palette.Slate, Cross)),
        ("タップ", c => Finger(c, waves: true)),
        ("手", HudPictures.Lifting),
        ("スワイプ", Swipe),
        ("右ボタン", canvas => Mouse(canvas, new SKRect(34, 5, 49, 26))),
        ("ホイール", canvas => Mouse(canvas, new SKRect(26, 9, 38, 25))),
        ("メニュー", Menu),
        ("パッド", Pad),
        ("！", Alert),
        ("チャット", Chat),
        ("ジブ", Mascot),
        ("戻る", canvas => canvas.Place(4, 4, 1, Kit.Return)),
    ];

    /// <summary>What mouse and finger do in the place of a button. Nothing stands for L and R.</summary>
    static readonly (string Button, string Sign)[] TouchSigns =
        [("A", "タップ"), ("B", "手"), ("X", "ジブ"), ("Y", "メニュー"), ("ARROW", "スワイプ"), ("STICK_L", "スワイプ")];

    [Bundle("ui/uicommonresource_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        Action<SKCanvas>[] icons =
        [
            Button("A", Palette.Fern), Button("B", Palette.Brick), Shoulder("ZL"), Shoulder("ZR"),
            Sign(Palette.Slate, Circle), Sign(Palette.Slate, Cross), Sign(Palette.Slate, Triangle), Sign(Palette.Slate, Square),
            Button("A", Palette.Slate), Button("B", Palette.Slate), Button("X", Palette.Slate), Button("Y", Palette.Slate),
            Shoulder("L"), Shoulder("R"), Sign(Palette.FadedInk, Minus), Sign(Palette.FadedInk, Plus),
            Stick("L"), Stick("R"), Arrows,
        ];
        for (var i = 0; i < icons.Length; i++) sheet.Add($"padicon_{i}", Size, Size, 0, icons[i]);
        bundle.Add("PadIcons", sheet.WithKeyCaps().Make());
    }

    /// <summary>Pictures that stand in the texts of messages.</summary>
    [Bundle("ui/messageicons")]
    static void DrawMessageIcons(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (name, draw) in MessageIcons) sheet.Add(name, Size, Size, 0, draw);
        foreach (var (button, sign) in TouchSigns) sheet.SetTouchSign(button, sign);
        var atlas = sheet.WithKeyCaps().Make();
        bundle.Add("MessageIcons", atlas);
        bundle.Add("Buttons", new SpriteSet { Atlas = atlas });
    }

    /// <summary>One of the pictures that stand in messages.</summary>
    public static Action<SKCanvas> Named(string name) => MessageIcons.First(icon => icon.Name == name).Draw;

    public static Action<SKCanvas> Button(string letter, Color32 color) => Sign(color, canvas => Letter(canvas, letter, 38));

    static Action<SKCanvas> Sign(Color32 color, Action<SKCanvas> sign) => canvas =>
    {
        using var lip = Drawing.Fill(Darker(color));
        using var face = Drawing.Fill(color);
        using var rim = Drawing.Line(Palette.Ink, 4);
        canvas.DrawCircle(32, 33, 28, lip);
        canvas.DrawCircle(32, 30, 27, face);
        sign(canvas);
        canvas.DrawCircle(32, 32, 29, rim);
    };

    public static Action<SKCanvas> Shoulder(string letters) => canvas =>
    {
        using var lip = Drawing.Fill(Darker(Palette.FadedInk));
        using var face = Drawing.Fill(Palette.FadedInk);
        using var rim = Drawing.Line(Palette.Ink, 4);
        canvas.DrawRoundRect(3, 14, 58, 38, 15, 15, lip);
        canvas.DrawRoundRect(3, 12, 58, 34, 15, 15, face);
        Letter(canvas, letters, letters.Length > 1 ? 27 : 32);
        canvas.DrawRoundRect(3, 12, 58, 40, 15, 15, rim);
    };

    static Action<SKCanvas> Stick(string letter) => canvas =>
    {
        using var ring = Drawing.Fill(Palette.ParchmentEdge);
        using var rim = Drawing.Line(Palette.Ink, 4);
        canvas.DrawCircle(32, 32, 29, ring);
        canvas.DrawCircle(32, 32, 29, rim);
        canvas.Save();
        canvas.Translate(9, 9);
        canvas.Scale(0.72f);
        Button(letter, Palette.FadedInk)(canvas);
        canvas.Restore();
    };

    static void Arrows(SKCanvas canvas)
    {
        using var face = Drawing.Fill(Palette.FadedInk);
        using var rim = Drawing.Line(Palette.Ink, 4);
        using var cross = new SKPath();
        cross.AddRoundRect(new SKRect(22, 4, 42, 60), 6, 6);
        using var beam = new SKPath();
        beam.AddRoundRect(new SKRect(4, 22, 60, 42), 6, 6);
        using var whole = cross.Op(beam, SKPathOp.Union);
        canvas.DrawPath(whole, face);
        canvas.DrawPath(whole, rim);
        using var light = Drawing.Fill(Palette.Paper);
        for (var i = 0; i < 4; i++)
        {
            canvas.DrawPath(Pen.Corners((27, 15), (32, 9), (37, 15)), light);
            canvas.RotateDegrees(90, 32, 32);
        }
    }

    static void Finger(SKCanvas canvas, bool waves)
    {
        using var skin = Drawing.Fill(Palette.Peach);
        using var rim = Drawing.Line(Palette.Ink, 4);
        using var fold = Drawing.Line(Palette.Ink, 2.5f);
        canvas.Save();
        canvas.RotateDegrees(-18, 32, 36);
        // The outer finger is stretched; thumb and fist lie beside it.
        SKPath whole = new();
        foreach (var part in (SKRect[])[new(17, 10, 28, 46), new(17, 29, 51, 58), new(8, 34, 24, 46)])
        {
            using var piece = new SKPath();
            piece.AddRoundRect(part, 5.5f, 5.5f);
            using var before = whole;
            whole = before.Op(piece, SKPathOp.Union);
        }
        using (whole)
        {
            canvas.DrawPath(whole, skin);
            canvas.DrawPath(whole, rim);
        }
        foreach (var x in (float[])[35.5f, 43.5f]) canvas.DrawLine(x, 31, x, 39, fold);
        if (waves)
        {
            using var wave = Drawing.Line(Palette.Brick, 4);
            canvas.DrawArc(new SKRect(9, 1, 36, 28), 200, 140, false, wave);
        }
        canvas.Restore();
    }

    static void Swipe(SKCanvas canvas)
    {
        using var trail = Drawing.Line(Palette.Brick, 5);
        canvas.DrawLine(8, 14, 50, 14, trail);
        canvas.DrawLine(42, 7, 50, 14, trail);
        canvas.DrawLine(42, 21, 50, 14, trail);
        canvas.Save();
        canvas.Translate(8, 16);
        canvas.Scale(0.76f);
        Finger(canvas, waves: false);
        canvas.Restore();
    }

    /// <summary>A mouse whose right button is meant.</summary>
    static void Mouse(SKCanvas canvas, SKRect used)
    {
        using var face = Drawing.Fill(Palette.Paper);
        using var button = Drawing.Fill(Palette.Brick);
        using var rim = Drawing.Line(Palette.Ink, 4);
        using var body = new SKPath();
        body.AddRoundRect(new SKRect(15, 5, 49, 59), 17, 17);
        canvas.DrawPath(body, face);
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        canvas.DrawLine(15, 28, 49, 28, rim);
        canvas.DrawLine(32, 5, 32, 28, rim);
        canvas.DrawRect(used, button);
        canvas.Restore();
        canvas.DrawPath(body, rim);
    }

    static void Menu(SKCanvas canvas)
    {
        Paper(canvas);
        using var line = Drawing.Line(Palette.Ink, 5);
        foreach (var y in (float[])[22, 32, 42]) canvas.DrawLine(20, y, 44, y, line);
    }

    static void Pad(SKCanvas canvas)
    {
        using var face = Drawing.Fill(Palette.Slate);
        using var rim = Drawing.Line(Palette.Ink, 4);
        canvas.DrawRoundRect(4, 16, 56, 32, 16, 16, face);
        canvas.DrawRoundRect(4, 16, 56, 32, 16, 16, rim);
        using var light = Drawing.Line(Palette.Paper, 5);
        canvas.DrawLine(13, 32, 25, 32, light);
        canvas.DrawLine(19, 26, 19, 38, light);
        using var dot = Drawing.Fill(Palette.Marigold);
        canvas.DrawCircle(41, 36, 4, dot);
        canvas.DrawCircle(48, 28, 4, dot);
    }

    static void Alert(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Ink, 17);
        using var fill = Drawing.Line(Palette.Brick, 10);
        foreach (var paint in (SKPaint[])[line, fill])
        {
            canvas.DrawLine(32, 12, 32, 36, paint);
            canvas.DrawPoint(32, 53, paint);
        }
    }

    static void Chat(SKCanvas canvas)
    {
        using var paper = Drawing.Fill(Palette.Paper);
        using var rim = Drawing.Line(Palette.Ink, 4);
        using var bubble = new SKPath();
        bubble.AddRoundRect(new SKRect(4, 8, 60, 46), 14, 14);
        using var whole = bubble.Op(Pen.Corners((16, 40), (32, 44), (16, 59)), SKPathOp.Union);
        canvas.DrawPath(whole, paper);
        canvas.DrawPath(whole, rim);
        using var dot = Drawing.Fill(Palette.Brick);
        foreach (var x in (float[])[20, 32, 44]) canvas.DrawCircle(x, 27, 4, dot);
    }

    static void Mascot(SKCanvas canvas)
    {
        using var wool = Drawing.Fill(Palette.Cream);
        using var face = Drawing.Fill(Palette.Coal);
        using var rim = Drawing.Line(Palette.Ink, 4);
        using var eye = Drawing.Fill(Palette.Gold);
        foreach (var (x, y) in ((float, float)[])[(18, 20), (32, 14), (46, 20), (14, 34), (50, 34)])
        {
            canvas.DrawCircle(x, y, 10, rim);
            canvas.DrawCircle(x, y, 10, wool);
        }
        canvas.DrawOval(32, 36, 18, 17, face);
        canvas.DrawCircle(25, 33, 4, eye);
        canvas.DrawCircle(39, 33, 4, eye);
    }

    static void Circle(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Paper, 6);
        canvas.DrawCircle(32, 30, 12, line);
    }

    static void Cross(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Paper, 6);
        canvas.DrawLine(22, 20, 42, 40, line);
        canvas.DrawLine(42, 20, 22, 40, line);
    }

    static void Triangle(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Paper, 6);
        canvas.DrawPath(Pen.Corners((32, 16), (45, 38), (19, 38)), line);
    }

    static void Square(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Paper, 6);
        canvas.DrawRect(21, 19, 22, 22, line);
    }

    static void Minus(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Paper, 7);
        canvas.DrawLine(20, 30, 44, 30, line);
    }

    static void Plus(SKCanvas canvas)
    {
        Minus(canvas);
        using var line = Drawing.Line(Palette.Paper, 7);
        canvas.DrawLine(32, 18, 32, 42, line);
    }

    static void Paper(SKCanvas canvas)
    {
        using var paper = Drawing.Fill(Palette.Paper);
        using var rim = Drawing.Line(Palette.Ink, 4);
        canvas.DrawRoundRect(8, 6, 48, 52, 10, 10, paper);
        canvas.DrawRoundRect(8, 6, 48, 52, 10, 10, rim);
    }

    static void Letter(SKCanvas canvas, string letters, float size)
    {
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), size);
        using var light = Drawing.Fill(Palette.Paper);
        canvas.DrawText(letters, 32, 30 + size * 0.35f, SKTextAlign.Center, font, light);
    }

    static Color32 Darker(Color32 color) => (Color32)Color.Lerp(color, Palette.Ink, 0.4f);
}
