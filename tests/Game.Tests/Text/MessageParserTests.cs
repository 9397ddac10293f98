/*
 * Checks the parser that turns the core's message bytes into records with text, colour and waiting
 * time. A tag is 0xFF followed by 0xA0 plus its number, and its argument bytes come next. Tests
 * write tags as numbers in braces, Bytes turns them into that form, and Parse runs them with the
 * shared variables. The constructor fakes the core calls that tags may make, so that any tag can
 * be parsed.
 */
using System.Text;
using System.Text.RegularExpressions;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Text;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Tests.Text;

public sealed class MessageParserTests : TextRun
{
    /// <summary>
    /// All zero unless a test or a tag sets one.
    /// </summary>
    readonly int[] vars = new int[MessageFactory.VAR_MAX];

    public MessageParserTests()
    {
        Core.On<Text>("Orvel_GetCaravanMemberName", (_, _) => 0);
        // Odd and even members differ, so both genders occur.
        Core.On<Number>("Orvel_GetCaravanMemberGender", member => member % 2);
        Core.On<Address>("Orvel_GetCaravanWorkPtr", _ => 0);
        Core.On<Length>("Orvel_GetVillageName", _ => 0);
    }

    delegate int Text(int index, nint buffer);

    delegate int Number(int index);

    delegate nint Address(int index);

    delegate int Length(nint buffer);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_tag_takes_its_argument_bytes_and_reads_nothing_behind_the_end(bool isJapanese)
    {
        // The bytes after each tag, ten tags a line.
        const string argumentBytes =
            "0002000444" + "6200000000" + "0000000000" + "0000000222" + "0044442028"
            + "0224244244" + "4228444444" + "6666220020" + "0000000000" + "00000";
        // Each digit above is the number of bytes that the tag takes. A "!" left in the output
        // means too few were taken, and a missing "#" too many.
        var kind = new MessageKind { isJapanese = isJapanese };
        for (var tag = 0; tag < (int)TAG_MAX; tag++)
        {
            // These tags end the text, so the "#" would never be reached.
            if ((MessageTags)tag is TAG_END or TAG_CLOSE or TAG_AUTOEND) continue;
            // The "{80}" added after this closes the branch that some tags open, which could
            // otherwise hide the "#".
            var head = $"{{{tag}}}" + new string('!', argumentBytes[tag] - '0');
            var shown = Shown(Parse(head + "{80}#", kind));
            Assert.True(shown.EndsWith('#') && !shown.Contains('!'), $"{(MessageTags)tag} gives {shown}");
            // With the last byte cut off, the parser must stop at the zero and not take it, or the
            // "#" behind it, for an argument.
            Assert.Empty(MessageParser.Parse([.. Bytes(head)[..^1], 0, (byte)'#'], kind, vars).characterList);
        }
    }

    [Fact]
    public void Arguments_are_the_lower_halves_of_their_bytes()
    {
        // 0xA3 is tag 3, and 05 0A give 5 * 16 + 10 = 90 frames. 0xDF is tag 63: the digits 0123
        // give 0x0123 = 291, and 4567 give 17767, less 65536 = -47769.
        var message = MessageParser.Parse([0xFF, 0xA3, 0x05, 0x0A, 0xFF, 0xDF, .. "01234567"u8, 0], new MessageKind(), vars);
        Assert.Equal((TAG_WAIT, 90), (message.characterList[0].tag, message.characterList[0].waitFrames));
        Assert.Equal((291, -47_769), (message.offsetX, message.offsetY));
    }

    /// <summary>
    /// Tag 79 starts the other branch and 80 ends it, so Latin text shows "ac" where Japanese text
    /// keeps both parts. Tag 10 writes a variable: with 3 in variable 0, tag 57 picks "odd" and tag
    /// 48 prints the 3. Tag 74 changes the case of the next name only.
    /// </summary>
    [Theory]
    [InlineData(false, "\u0080\u00B1\u0081\u00E9", "€— é")]
    [InlineData(false, "a{1}b", "a")]
    [InlineData(false, "{76}a{79}b{80}c", "ac")]
    [InlineData(false, "{79}a", "a")]
    [InlineData(false, "{10}000003{57}00odd{79}even{80}{48}00", "odd3")]
    [InlineData(false, "{75}99one{79}many{80}{48}99", "many0")]
    [InlineData(false, "{10}130001{77}he{79}she", "she")]
    [InlineData(false, "{62}01an{79}a", "a")]
    [InlineData(false, "{75}00x{9}0000", "old key")]
    [InlineData(false, "{74}01{9}0000 {9}0000 {74}02{9}0000", "OLD KEY old key Old key")]
    [InlineData(false, "{8}0000{47}{93}", "MaelisLurrow...")]
    [InlineData(true, "{76}a{79}b{80}", "ab")]
    [InlineData(true, "\u0082\u00A0\u0081\u009DA'\u00B1", "あ©A’ア")]
    [InlineData(true, "A\u0081\u007B\u0082O\u0081I{3}11{41}", "A！")]
    public void Bytes_become_text(bool isJapanese, string written, string expected)
    {
        NameIs("old key");
        Assert.Equal(expected, Shown(Parse(written, new MessageKind { isJapanese = isJapanese })));
    }

    /// <summary>
    /// Colour 7 is the plain one. Tag 14 switches to 2, which the second name keeps because its
    /// first argument is 00, while 01 gives the name its own colour 5.
    /// </summary>
    [Theory]
    [InlineData("{9}0101x", "", false, 5, 7)]
    [InlineData("{42}0101x", "", false, 0, 7)]
    [InlineData("{43}0101x", "", false, 6, 7)]
    [InlineData("{44}0101{44}0100", "", false, 4, 7)]
    [InlineData("{14}{9}0101{9}0001", "", false, 5, 2)]
    [InlineData("{14}{72}010103{9}0001", "", false, 2, 7)]
    [InlineData("{14}x{19}x", "", true, 2, 11)]
    [InlineData("{14}x{50}x", "festa_0", false, 7, 9)]
    public void Names_and_letters_take_their_colours(string written, string script, bool isDiary, int first, int second)
    {
        // A name of one letter gives one drawable record, so each row yields just two colours.
        NameIs("n");
        var message = Parse(written, new MessageKind { Script = script, isDiary = isDiary });
        Assert.Equal([first, second], message.characterList.Where(r => r.drawable).Select(r => r.color));
    }

    [Fact]
    public void A_name_tag_looks_up_the_value_that_it_points_at()
    {
        Application.Set_OptTextLanguage(LanguageType.FR);
        NameIs("le_");
        // The argument 02 is a place in the variables, so the core is asked for item 77 and not
        // for 2.
        vars[2] = 77;
        Assert.Equal("le ", Shown(Parse("{58}0102", new MessageKind())));
        Assert.Equal([(OrvelEngine.NameType.ItemArt, 77)], Asked);
    }

    [Fact]
    public void In_a_room_the_other_branch_is_read()
    {
        // Outside a room the same tag 76 reads its first branch.
        FakeRoom.Join(Controller, seat: 1);
        Assert.Equal("we", Shown(Parse("{76}I{79}we{80}", new MessageKind())));
    }

    /// <summary>"{3}" stands for the two bytes of tag 3.</summary>
    static byte[] Bytes(string written) =>
        Encoding.Latin1.GetBytes(Regex.Replace(written, @"\{(\d+)\}", tag => $"\u00FF{(char)(0xA0 + int.Parse(tag.Groups[1].Value))}"));

    static string Shown(ParsedMessage message) => string.Concat(message.characterList.Select(record => record.text));

    ParsedMessage Parse(string written, MessageKind kind) => MessageParser.Parse(Bytes(written), kind, vars);
}
