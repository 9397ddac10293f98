/*
 * Checks the texts and states that the driver hands out on request, against a fake core that notes
 * in Asked which name it was asked for. NameIs sets the raw bytes of the next answer, the driver
 * turns them into text, and the tests compare both the text and the question.
 */
using Velmor.Game.Save;
using Velmor.Game.Tests.Text;
using static Velmor.Game.CoreBridge.OrvelEngine;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class QueryTests : TextRun
{
    // The fake core has none of these entries but the names': a call would throw.
    [Fact]
    public void Before_the_first_script_the_core_is_not_asked()
    {
        Driver.isInitialized = false;
        Driver.UseItem(1, calcStatus: true);
        Assert.Equal("", Driver.GetName(NameType.ItemName, 5) + Driver.GetLetter(0) + Driver.GetVillageName());
        Assert.Empty(Driver.GetLetterReplies(0));
        Assert.Equal(new int[8], Driver.GetBossArtifact(1, 1));
        Assert.Empty(Asked);
    }

    /// <summary>
    /// Item names turn 9F A0, FF A0 and a lone A0 into one line break each, while a monster name
    /// keeps its A0. In Japanese A0 can also be the second byte of a letter, as in あ (82 A0), so
    /// only the pair FF A0 may break there. The index 1746 replaces 5 for item kinds only.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.US, NameType.ItemName, "a\x9F\u00A0b\xFF\u00A0c\u00A0d", 1746, "A\nb\nc\nd")]
    [InlineData(LanguageType.US, NameType.MonsterName, "a\u00A0b", 5, "A\u00A0b")]
    [InlineData(LanguageType.JP, NameType.ShortItemName, "\x82\xA0\xFF\xA0\x82\xA2 ", 1746, "あ\nい")]
    [InlineData(LanguageType.JP, NameType.ItemName, "", 1746, "")]
    public void Only_item_names_come_in_lines(LanguageType language, NameType kind, string bytes, int index, string expected)
    {
        Application.Set_OptTextLanguage(language);
        NameIs(bytes);
        Assert.Equal(expected, Driver.GetName(kind, 5, bMobileName: true));
        Assert.Equal([(kind, index)], Asked);
    }

    /// <summary>
    /// The same text runs through each screen. Inventory, for example, turns the line feed into a
    /// space and |exbr| into a line feed but leaves |exbr2| standing, while Result drops |exbr2|
    /// and keeps the rest.
    /// </summary>
    [Theory]
    [InlineData(HelpType.CommandList, NameType.ItemHelp2, "a\nb|exbr2|c")]
    [InlineData(HelpType.Inventory, NameType.ItemHelp2, " a \nb|exbr2|c")]
    [InlineData(HelpType.Artifact, NameType.ItemHelp, " a |exbr|b\nc")]
    [InlineData(HelpType.Result, NameType.ItemHelp, " a\n|exbr|bc")]
    [InlineData(HelpType.Shop, NameType.ItemHelp2, " a\nb|exbr2|c")]
    public void Each_screen_breaks_a_help_text_in_its_own_way(HelpType screen, NameType kind, string expected)
    {
        NameIs(" a\n|exbr|b|exbr2|c");
        Assert.Equal(expected, Driver.GetHelpText(screen, 5));
        Assert.Equal([(kind, 5)], Asked);
    }

    [Fact]
    public void A_new_request_for_idle_motions_counts_its_frames_anew()
    {
        var flag = Driver.CannSyncIdleMotion;
        Assert.False(flag.CurrentValue);
        // The second request comes with one frame left. Two frames later the flag must still be
        // set, and after a third it must be clear, so the requests neither run on nor add up.
        for (var request = 0; request < 2; request++)
        {
            Driver.SyncIdleMotion(3);
            Frames(2);
            Assert.True(flag.CurrentValue);
        }
        Frames(1);
        Assert.False(flag.CurrentValue);
    }
}
