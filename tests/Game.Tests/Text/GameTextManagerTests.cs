/*
 * Checks the text tables from raw bytes to the finished string: reading records, putting in names
 * and values, and switching languages. Short tests place a one-record table with SetText, while
 * the language tests pack small bundles and run the real loading coroutine. PackLanguages must
 * come before Load, since loading takes its tables from those bundles.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.Tests.Text;

public sealed class GameTextManagerTests : TextRun
{
    /// <summary>
    /// A record is an id (0E00 is 14), a length in letters and UTF-16 text. A later record with the
    /// same id wins, even an empty one, but a record whose length does not match the bytes left is
    /// ignored and the earlier text stays.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("0E00 0300 4100 0000 0000", "A")]
    [InlineData("0E00 0100 4100 0E00 0100 4200", "B")]
    [InlineData("0E00 0100 4100 0E00 0000", "")]
    [InlineData("0E00 0100 4100 0E00 FEFF 4200", "A")]
    [InlineData("0E00 0100 4100 0E00 0200 4200", "A")]
    [InlineData("0E00 0100 4100 0E00 01", "A")]
    public void A_table_is_read_as_far_as_its_records_are_whole(string bytes, string expected)
    {
        GameTextManager.SetText(GameTextType.Menu, new DataFile(Convert.FromHexString(bytes.Replace(" ", ""))));
        Assert.Equal(expected, GameTextManager.GetText(MenuText.Yes));
    }

    /// <summary>
    /// U+E000 marks a name and the letter after it says whose: U+0300 asks for player 3. A mark
    /// without such a letter shows nothing.
    /// </summary>
    [Theory]
    [InlineData("{0} coins", null, "{0} coins")]
    [InlineData("{0,3} coins", 7, "  7 coins")]
    [InlineData("Hi \uE000\u0300!", null, "Hi a{b!")]
    [InlineData("\uE000\u0300 has {0}", 7, "a{b has 7")]
    [InlineData("\uE000\uE000\u0300 \uE000", null, "a{b ")]
    public void Names_and_values_are_put_in(string text, object? value, string expected)
    {
        // The brace would break the formatting if the name were put in before the values.
        NameIs("a{b");
        SetYes(text);
        Assert.Equal(expected, value is null ? GameTextManager.GetText(MenuText.Yes) : GameTextManager.GetText(MenuText.Yes, value));
        // Rows without a name pass here because nothing was asked.
        Assert.All(Asked, asked => Assert.Equal((OrvelEngine.NameType.PlayerName, 3), asked));
    }

    [Fact]
    public void What_a_player_wrote_never_becomes_a_tag()
    {
        NameIs("<b>");
        SetYes("\uE000\u0300 <i>{0}</i>");
        // Only the opening bracket of the name and of the value is replaced, which is enough to
        // stop a tag. The text's own tags stay.
        Assert.Equal("‹b> <i>‹size=99999>Big</i>", GameTextManager.GetText(MenuText.Yes, "<size=99999>Big"));
    }

    [Theory]
    [InlineData("{0 coins")]
    [InlineData("{9} coins")]
    [InlineData("{0:Q} coins")]
    [InlineData("{0,999999} coins")]
    public void A_damaged_place_for_a_value_is_told_and_shown_as_it_stands(string text)
    {
        SetYes(text);
        Assert.Equal(text, GameTextManager.GetText(MenuText.Yes, 7));
        Assert.Single(Complaints, complaint => complaint.Contains(text));
    }

    [Fact]
    public void Tables_are_loaded_once_for_a_language_and_labels_follow_a_switch()
    {
        PackLanguages();
        Assert.True(Load(LanguageType.UK));
        // British and American English share one set of tables, so nothing is loaded and the
        // answer is false.
        Assert.False(Load(LanguageType.US));
        var label = AddLabel();
        label.Owner.Add<GameTextChanger>();
        label.SetGameText(MenuText.Yes, 3);
        Frames(1);
        Assert.Equal("Yes 3", label.Text);

        // A hidden label must follow the switch too.
        label.Owner.Active = false;
        Assert.True(Load(LanguageType.FR));
        Assert.Equal("Oui 3", label.Text);
        // The French table has no such record, and the English "No" must not shine through.
        Assert.Equal("", GameTextManager.GetText(MenuText.No));
    }

    [Fact]
    public void A_switch_that_was_stopped_does_not_leave_the_old_language_without_texts()
    {
        PackLanguages();
        Load(LanguageType.US);
        Application.Set_OptTextLanguage(LanguageType.FR);
        // One step starts the French load, which is then dropped. The next load must not take the
        // American tables for still present.
        GameTextManager.LoadAllText().MoveNext();

        Assert.True(Load(LanguageType.US));
        Assert.Equal("No", GameTextManager.GetText(MenuText.No));
    }

    /// <summary>
    /// Units are rounded down, so 90 minutes give one hour, and days stop at 999.
    /// </summary>
    [Theory]
    [InlineData(59, "59 min")]
    [InlineData(90, "1 h")]
    [InlineData(1500 * 24 * 60, "999 d")]
    public void The_last_login_is_told_in_the_largest_unit(int minutesAgo, string expected)
    {
        GameTextManager.SetText(GameTextType.Friend, Table((15, "{0} d"), (16, "{0} h"), (17, "{0} min")));
        // The quoted colons stay colons in every culture.
        var login = NetworkManager.ServerTime.AddMinutes(-minutesAgo).ToString("yyyy-MM-dd HH':'mm':'ss");
        Assert.Equal(expected, UtilGameText.GetLastLoginTime(Row(login)));
        Assert.Equal("", UtilGameText.GetLastLoginTime(Row("yesterday")));
        Assert.Equal("", UtilGameText.GetLastLoginTime(Row(login, isOffline: false)));

        static FriendUiData Row(string login, bool isOffline = true) =>
            new(new UserProfileData { last_login_date = login }, FriendUiData.FriendStatus.None) { IsOffline = isOffline };
    }

    void PackLanguages()
    {
        Pack("ui/common_data.us", ("menuText", Table((14, "Yes {0}"), (15, "No"))));
        Pack("ui/common_data.fr", ("menuText", Table((14, "Oui {0}"))));
        AssetBundleManager.Initialize();
    }

    bool Load(LanguageType language)
    {
        bool? loaded = null;
        Application.Set_OptTextLanguage(language);
        Application.StartYieldo(GameTextManager.LoadAllText(answer => loaded = answer));
        // Loading may answer at once or after some frames. Without an answer in 200 frames the
        // value below is null and the test fails.
        for (var frame = 0; frame < 200 && loaded is null; frame++) Frames(1);
        return loaded!.Value;
    }
}
