/*
 * Draws the button hints of each guide into one sprite sheet per language, in versions for a pad,
 * for keys and for the pointer, with another for typing where text is entered. Draw walks through
 * the table of guides, builds Rows that differ in their icons, and adds their pictures under names
 * made from the guide's number. A Row settles its font size and length when it is built; its Draw
 * then returns the action that paints it. The pad and key versions share one width, while the
 * pointer version has its own.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures that ui/guide/Guides.data names, each for a pad, for keys and for the pointer.</summary>
static class GuidePictures
{
    /// <summary>
    /// Limits the hints alone. Width adds the margins, so a picture can be 1020 + 2 * 4 = 1028
    /// wide.
    /// </summary>
    const int MostWidth = 1020;
    const int Height = 56;
    const int Margin = 4;
    const int IconSize = 64;
    const float IconWidth = 50;
    const float WordGap = 7;
    const float HintGap = 26;
    const float LargestFont = 28;

    /// <summary>
    /// The words of each Hint follow this order: the place at which a bundle's variant is found
    /// picks the word. A language added here needs a word at the same place in each hint.
    /// </summary>
    static readonly string[] Languages = ["jp", "us", "fr", "gr", "it", "sp"];

    static readonly Hint Move = new(["STICK_L"], ["スワイプ"], ["移動", "Move", "Marcher", "Laufen", "Muovi", "Andar"]);
    static readonly Hint Use = new(
        ["A"], ["タップ", "右ボタン"], ["コマンド", "Command", "Commande", "Befehl", "Comando", "Orden"]);
    static readonly Hint Talk =
        new(["A"], ["タップ"], [
            "近くで話す・調べる", "Up close: talk, look", "De près : parler, examiner", "Aus der Nähe: reden, ansehen",
            "Da vicino: parla, esamina", "De cerca: hablar, mirar",
        ]);
    static readonly Hint Lift = new(["B"], ["手"], ["持つ", "Lift", "Porter", "Heben", "Solleva", "Levantar"]);
    static readonly Hint PutDown = new(
        ["B"], ["タップ", "右ボタン"], ["置く", "Put down", "Poser", "Abstellen", "Posa", "Dejar"]);
    static readonly Hint Choose = new(["L", "R"], null, ["切り替え", "Switch", "Changer", "Wechseln", "Cambia", "Cambiar"]);
    /// <summary>
    /// A copy must stand below the hint it is made from: static fields are set from top to bottom,
    /// so a with on a later field would meet null.
    /// </summary>
    static readonly Hint Command = Choose with { Touch = ["ホイール"] };
    static readonly Hint Call = new(["X"], ["ジブ"], ["ジッボ", "Zibbo", "Zibbo", "Zibbo", "Zibbo", "Zibbo"]);
    static readonly Hint Chat = Call with { Touch = null, Words = ["チャット", "Chat", "Discuter", "Chat", "Chat", "Chat"] };
    static readonly Hint Menu = new(["Y"], ["メニュー"], ["メニュー", "Menu", "Menu", "Menü", "Menu", "Menú"]);
    static readonly Hint Enter = new(["A"], ["タップ"], ["入る", "Enter", "Entrer", "Betreten", "Entra", "Entrar"]);
    static readonly Hint Travel = Move with { Touch = ["タップ"] };
    static readonly Hint WorldMenu = Menu with { Buttons = ["B"], Touch = null };
    static readonly Hint Chart = new(["X"], null, ["地図", "Map", "Carte", "Karte", "Mappa", "Mapa"]);
    static readonly Hint Turn = new(["STICK_L"], ["スワイプ"], ["回す", "Turn", "Tourner", "Drehen", "Gira", "Girar"]);
    static readonly Hint Pick = new(["A"], ["タップ"], ["決定", "Choose", "Choisir", "Wählen", "Scegli", "Elegir"]);
    static readonly Hint Back = new(["B"], null, ["戻る", "Back", "Retour", "Zurück", "Indietro", "Volver"]);
    static readonly Hint GoOn = new(["A"], ["タップ"], ["次へ", "Next", "Suite", "Weiter", "Avanti", "Siguiente"]);
    static readonly Hint Browse = new(["ARROW"], null, ["見る", "Look", "Regarder", "Ansehen", "Guarda", "Mirar"]);
    static readonly Hint Steer = new(["STICK_L"], null, ["選ぶ", "Select", "Sélection", "Auswahl", "Seleziona", "Seleccionar"]);
    static readonly Hint Help = new(["PLUS_OR_OPTION"], null, ["説明", "Help", "Aide", "Hilfe", "Aiuto", "Ayuda"]);
    static readonly Hint Gender = new(["L", "R"], null, ["性別", "Gender", "Genre", "Geschlecht", "Genere", "Género"]);
    static readonly Hint Listen = new(["X"], null, ["聞く", "Listen", "Écouter", "Anhören", "Ascolta", "Escuchar"]);
    static readonly Hint Erase = new(["Y"], null, ["消す", "Delete", "Effacer", "Löschen", "Cancella", "Borrar"]);
    static readonly Hint Hold = new(["A"], ["タップ"], ["押し続ける", "Hold", "Maintenir", "Halten", "Tieni premuto", "Mantener"]);
    static readonly Hint Leaf = new(["L", "R"], null, ["めくる", "Turn the page", "Feuilleter", "Blättern", "Sfoglia", "Hojear"]);
    static readonly Hint Pages = Leaf with { Buttons = ["ARROW"] };
    static readonly Hint TenPages = new(
        ["L", "R"], null, ["10ページ", "Ten pages", "Dix pages", "Zehn Seiten", "Dieci pagine", "Diez páginas"]);
    static readonly Hint Recall = new(["X"], null, ["思い出す", "Remember", "Revivre", "Erinnern", "Rivivi", "Revivir"]);
    static readonly Hint Shut = new(["B"], ["戻る"], ["閉じる", "Close", "Fermer", "Schließen", "Chiudi", "Cerrar"]);
    static readonly Hint Answer = new(["A"], null, ["返事", "Reply", "Répondre", "Antworten", "Rispondi", "Responder"]);
    static readonly Hint Take = new(["X"], null, ["受け取る", "Take the gift", "Prendre", "Nehmen", "Prendi", "Tomar"]);
    static readonly Hint Dye = new(["A"], ["スワイプ"], ["塗る", "Paint", "Peindre", "Malen", "Dipingi", "Pintar"]);
    static readonly Hint Rinse = Dye with { Words = ["洗う", "Wash", "Laver", "Waschen", "Lava", "Lavar"] };
    static readonly Hint Shear = Dye with { Words = ["切る", "Cut", "Couper", "Schneiden", "Taglia", "Cortar"] };
    static readonly Hint Aim = Steer with { Words = ["動かす", "Aim", "Viser", "Zielen", "Mira", "Apuntar"] };

    /// <summary>By their numbers, from 1.</summary>
    static readonly Hint[][] Guides =
    [
        [Move, Use, Lift, Command, Call, Menu],
        [Move, Use, Lift, Command, Menu],
        [Move, Talk, Menu],
        [Move, Lift, Menu],
        [Travel, Enter, WorldMenu, Chart],
        [Turn, Pick, Back],
        [Turn, Pick],
        [GoOn],
        [Browse, Pick, Back],
        [Steer, Pick, Back],
        [Steer, Pick, Back, Help],
        [Steer, Gender, Pick, Back],
        [Steer, Listen, Pick, Back],
        [Steer, Pick, Erase, Choose, Back],
        [Hold, Back],
        [Steer, Pick, Choose, Back, Help],
        [Steer, Pick, Choose, Back, Help],
        [Steer, Pick, Leaf, Back],
        [Pages, TenPages, Recall, Shut],
        [Pages, TenPages, Shut],
        [Recall, Shut],
        [Shut],
        [Answer, Take, Shut],
        [Answer, Shut],
        [Take, Shut],
        [Steer, Pick, Choose, Back],
        [Pick, Back],
        [Aim, Dye, Choose, Back],
        [Aim, Rinse, Choose, Back],
        [Aim, Shear, Choose, Back],
        [Move, Use, Lift, Command, Chat, Menu],
        [Move, PutDown, Menu],
        [Move, PutDown, Chat, Menu],
    ];

    /// <summary>The numbers of those that stand below a keyboard or a keypad.</summary>
    static readonly int[] GuidesOfEntries = [10, 14];

    /// <summary>
    /// Makes the language that the bundle's variant names. A variant missing from Languages gives
    /// -1, and the first lookup of a word then throws.
    /// </summary>
    [Bundle("ui/padhelpfastmobile_tex.{language}")]
    static void Draw(BundleMaker bundle)
    {
        var language = Array.IndexOf(Languages, bundle.Variant);
        var sheet = new SpriteSheet();
        // The box is 70 high with corners of 35, so its ends are half circles. They reach 3 + 35 =
        // 38 pixels inward, within the border of 40, which leaves 16 of the 96 pixels between the
        // two borders.
        sheet.Add("help_base", 96, 76, new Vector4(40, 0, 40, 0), c => c.Inked(Box(3, 3, 93, 73, 35), Palette.Parchment, 3));
        foreach (var (index, hints) in Guides.Index())
        {
            // Index 0 becomes help_guide_mobile01. The name hangs on the place in the table, so a
            // guide put in the middle renames those after it.
            var name = $"help_guide_mobile{index + 1:00}";
            // Each guide in the table has a hint for the pointer, so Pick steps in only for a new
            // one without. An empty row would have a length of -26 and a width of (-26 + 8) / 2 *
            // 2 = -18.
            Hint[] touched = [.. hints.Where(hint => hint.Touch is not null).DefaultIfEmpty(Pick)];
            var pad = new Row(hints, language, hint => [.. hint.Buttons.Select(PadIcons.Named)]);
            var keys = new Row(hints, language, hint => [.. hint.Buttons.Select(KeyCaps.For)]);
            var typing = new Row(hints, language, hint => [.. hint.Buttons.Select(KeyCaps.WhileTyping)]);
            var pointer = new Row(touched, language, hint => [.. hint.Touch!.Select(PadIcons.Named)]);

            // These take one another's place in the same rectangle.
            var width = Math.Max(pad.Width, Math.Max(keys.Width, typing.Width));
            sheet.Add(name, width, Height, 0, pad.Draw(width));
            sheet.AddKeyCap(name, width, Height, keys.Draw(width));
            if (GuidesOfEntries.Contains(index + 1)) sheet.AddTypingKeyCap(name, width, Height, typing.Draw(width));
            sheet.Add($"{name}_touch", pointer.Width, Height, 0, pointer.Draw(pointer.Width));
        }
        bundle.Add("PadHelpFastmobile", sheet.Make());
    }

    /// <summary>Hints side by side, in letters as large as there is room for.</summary>
    sealed class Row
    {
        readonly Hint[] hints;
        readonly int language;
        /// <summary>
        /// Called both to measure and to draw, so it must give the same number of icons each time,
        /// or the row would miss its middle.
        /// </summary>
        readonly Func<Hint, Action<SKCanvas>[]> iconsOf;
        readonly float fontSize = LargestFont;
        readonly float length;

        /// <summary>
        /// Starts with the largest font and takes off 1 until the row fits. Icons and gaps don't
        /// shrink: the first guide has 7 icons and 6 hints, which take 7 * 50 + 6 * (7 + 26) - 26 =
        /// 522, so 498 remain for its words.
        /// </summary>
        internal Row(Hint[] hints, int language, Func<Hint, Action<SKCanvas>[]> iconsOf)
        {
            (this.hints, this.language, this.iconsOf) = (hints, language, iconsOf);
            using var font = Font();
            // The test also stores the length, so length and fontSize belong together once the
            // loop ends. The font needs the new size in the same step, or the next measurement
            // would repeat the last one.
            while ((length = hints.Sum(hint => iconsOf(hint).Length * IconWidth + WordLength(hint, font)) - HintGap) > MostWidth)
                font.Size = --fontSize;
        }

        /// <summary>Always even, so that the middle doesn't fall between two pixels.</summary>
        internal int Width => ((int)length + 2 * Margin) / 2 * 2;

        /// <summary>Draws the hints around the middle of a picture of this width.</summary>
        internal Action<SKCanvas> Draw(int width) => canvas =>
        {
            using var font = Font();
            using var ink = Drawing.Fill(Palette.Ink);
            // The origin moves along with the hints from here on, so each piece is drawn near x =
            // 0. A length of 301.7 gives a width of 308 and a start at 3.15.
            canvas.Translate((width - length) / 2, 0);
            foreach (var hint in hints)
            {
                foreach (var icon in iconsOf(hint))
                {
                    canvas.Place(0, (Height - IconWidth) / 2, IconWidth / IconSize, icon);
                    canvas.Translate(IconWidth, 0);
                }
                // The baseline lies 0.36 of the font size below the middle, so that smaller
                // letters stay centred: at 28 it is 28 + 10.08 = 38.08.
                canvas.DrawText(hint.Words[language], WordGap, Height / 2f + font.Size * 0.36f, SKTextAlign.Left, font, ink);
                canvas.Translate(WordLength(hint, font), 0);
            }
        };

        SKFont Font() => new(InstalledFonts.Find("ExtraBold"), fontSize);

        float WordLength(Hint hint, SKFont font) => WordGap + font.MeasureText(hint.Words[language]) + HintGap;
    }

    /// <param name="Touch">The pictures for the pointer; null leaves the hint out there.</param>
    sealed record Hint(string[] Buttons, string[]? Touch, string[] Words);
}
