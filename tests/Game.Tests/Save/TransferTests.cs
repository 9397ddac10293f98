/*
 * Moves whole saves out of and into the game: GetSaveData hands out encoded bytes, and SaveByte
 * takes them in through the Import helper. An accepted import replaces both the file and the
 * account identity, while a refused one must leave both as they were. Names in the data pass
 * through a filter, which the last test drives directly with NameMasking and a filter of its own.
 */
using System.Collections;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Web;
using static Velmor.Game.Web.VyxResponseError;

namespace Velmor.Game.Tests.Save;

public class TransferTests : SaveRun
{
    [Theory]
    [InlineData(RegionType.EU, "EU")]
    [InlineData(RegionType.JP, "")]
    public void An_export_needs_a_saved_game_and_takes_the_auto_save_too(RegionType server, string region)
    {
        byte[]? bytes = null;
        Application.SetSelectServer(server);
        // With no slot filled there is nothing to export, so bytes stays null; the same call gives
        // data once an auto-save exists.
        Complete(Store.GetSaveData(exported => bytes = exported));
        Assert.Null(bytes);

        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        Complete(Store.GetSaveData(exported => bytes = exported));
        var sent = SaveFormat.Decode(bytes)!;
        Assert.Equal(region, sent.Region);
        Assert.Equal([false, false, false, false, true], sent.slot!.Select(slot => slot != null));
    }

    [Theory]
    [InlineData("US", "token")]
    [InlineData(null, null)]
    public void An_import_replaces_the_file_and_the_identity(string? region, string? token)
    {
        // The import has to manage without a file to replace, and it meets a signed-in former
        // account whose token, id and session must not survive it.
        File.Delete(Folder.GetSaveFilePath());
        ApiController.Instance!.AccountRegister("former");
        ApiController.Instance.SetConnection("session", "1");
        var sent = new SaveData { save_data_ver = 7, Region = region, AccountToken = token, user_id = "42", user_name = "poopy" };
        sent.DspLangType = LanguageType.US;
        sent.Vyx_FriendCode = "x";
        sent.slot = [new SaveSlot { game = new GameDat() }];

        Assert.Equal(VyxErrorCode.OK, Import(new SaveManager(SaveLoadMode.Normal), SaveFormat.Encode(sent)));

        Assert.Equal((token, "42", false), (NetworkManager.AccountToken, NetworkManager.UserId, NetworkManager.WebApi!.IsLogined));
        // Without a token there is no account to go on with, so neither the saved mark nor the
        // login sequencer may appear.
        Assert.Equal(token != null, NetworkManager.Sequencer!.AccountSaved);
        Assert.Equal(token != null, World.FindFirst<ApplicationLoginSequencer>() != null);
        var stored = Folder.Read().Data!;
        // Read from the disk again: the name has gone through the filter, and the friend code of
        // the sent data is dropped.
        Assert.Equal(("****y", null, 1), (stored.user_name, stored.Vyx_FriendCode, stored.slot![0]!.game!.CrossPlatformPlay));
    }

    [Theory]
    [InlineData("other region", VyxErrorCode.REGION_ERROR)]
    [InlineData("cut", VyxErrorCode.FAILED_LOAD_SAVE)]
    [InlineData("no slots", VyxErrorCode.FAILED_LOAD_SAVE)]
    [InlineData("full disk", VyxErrorCode.FAILED_WRITE_SAVE)]
    public void A_refused_import_keeps_file_and_identity(string fault, VyxErrorCode expected)
    {
        var (held, file) = (Store.data, File.ReadAllBytes(Folder.GetSaveFilePath()));
        var sent = new SaveData { user_id = "42", Region = fault == "other region" ? "EU" : "US" };
        // Left out for "no slots", while [null] is a list with one empty slot and passes this
        // check, so that the other rows fail for their own fault.
        if (fault != "no slots") sent.slot = [null];
        var bytes = SaveFormat.Encode(sent);
        if (fault == "full disk") Folder.Disk = BreakingDisk.Full;

        // Cutting the last byte is enough to make the data unreadable.
        Assert.Equal(expected, Import(Store, fault == "cut" ? bytes[..^1] : bytes));

        Assert.Equal(file, File.ReadAllBytes(Folder.GetSaveFilePath()));
        Assert.Null(NetworkManager.UserId);
        // Region and content are checked before the manager takes the data over, so those refusals
        // keep the very same object. The full disk shows up only at writing, when Store.data has
        // already been exchanged.
        Assert.Equal(fault != "full disk", held == Store.data);
    }

    [Theory]
    [InlineData(LanguageType.JP, "わるい")]
    [InlineData(LanguageType.FR, "âne")]
    public void Names_are_masked_in_the_encoding_of_their_own_data(LanguageType language, string word)
    {
        // Builds a name as the core stores it: a table of 17 bytes in the encoding of the
        // language, with zeros after the text.
        byte[] Name(string text)
        {
            var bytes = new byte[17];
            _ = language == LanguageType.JP ? ConvertUtils.UnicodeToSJIS(text, bytes) : ConvertUtils.UnicodeToLatin(text, bytes);
            return bytes;
        }
        IEnumerator Filter(string text, Action<string, bool, bool> answer)
        {
            // Answers a frame late, so the masking has to wait for the callback instead of reading
            // a result at once.
            yield return null;
            answer(text == word ? "***" : text, text == word, text == word);
        }
        // The 7 behind the end of the text would be lost if an unchanged name were encoded anew.
        // It must come back, so a name that the filter leaves alone may not be written at all.
        byte[] clean = [0x41, 0xB1, 0x41, 0, 7];
        // The second member has the same bad word but no Use mark and keeps it; the null member
        // and the null slot have to be passed over.
        CaravanDat?[] members = [new() { Use = 1, Name = Name(word) }, new() { Name = Name(word) }, new() { Use = 1, Name = clean }, null];
        var slot = new SaveSlot { game = new GameDat { Village = Name(word) }, caravan = members };
        var data = new SaveData { DspLangType = language, user_name = word, slot = [null, slot] };

        var masking = new NameMasking(data, Filter);
        Complete(masking.MaskAll());

        Assert.Equal((true, "***"), (masking.HasMasked, data.user_name));
        Assert.Equal(Name("***"), slot.game.Village);
        Assert.Equal([Name("***"), Name(word), [0x41, 0xB1, 0x41, 0, 7]], members[..3].Select(member => member!.Name));
    }

    VyxErrorCode Import(SaveManager store, byte[] bytes)
    {
        var answers = new List<VyxErrorCode>();
        Complete(store.SaveByte(bytes, (code, _) => answers.Add(code)));
        // Fails on no answer as well as on a second one, so each import above also proves that its
        // callback is called exactly once.
        return Assert.Single(answers);
    }
}
