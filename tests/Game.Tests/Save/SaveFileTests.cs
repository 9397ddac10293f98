using System.Security.Cryptography;
using Velmor.Game.Save;
using Velmor.Game.Web;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Tests.Save;

public class SaveFileTests : SaveRun
{
    string SaveFile => Folder.GetSaveFilePath();

    [Fact]
    public void The_file_is_length_payload_marker_and_digest_and_only_its_owner_reads_it()
    {
        Assert.EndsWith(Path.Combine("GameSave", "QARN_SaveData.bytes"), SaveFile);
        var bytes = File.ReadAllBytes(SaveFile);
        var payload = bytes[4..^24];
        Assert.Equal([0xDC, 0x00, 0x10], payload[..3]);
        Assert.Equal([.. BitConverter.GetBytes(bytes.Length - 4), .. payload, 0xFF, 0xFF, 0xFF, 0xFF, .. SHA1.HashData(payload)], bytes);
        if (OperatingSystem.IsWindows()) return;
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(SaveFile));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(Folder.m_SavePATH));
    }

    [Fact]
    public void Any_changed_byte_of_the_body_is_damage()
    {
        var bytes = File.ReadAllBytes(SaveFile);
        for (var at = 4; at < bytes.Length; at++)
        {
            File.WriteAllBytes(SaveFile, [.. bytes[..at], (byte)(bytes[at] ^ 1), .. bytes[(at + 1)..]]);
            Assert.Equal(SaveDataError, Read());
            Assert.False(Store.CheckSaveDataEnable(true));
        }
    }

    [Theory]
    [InlineData(15_728_640, OK)]
    [InlineData(15_728_641, SaveDataError)]
    [InlineData(23, DataReadError)]
    public void The_length_of_the_body_has_limits(int length, SaveLoadErrCode expected)
    {
        // A whole record, padded; only the length can be wrong.
        var payload = SaveFormat.Encode(Store.data!);
        Array.Resize(ref payload, Math.Max(length - SaveFormat.TrailerSize, 0));
        File.WriteAllBytes(SaveFile, [.. BitConverter.GetBytes(length), .. SaveFormat.AppendChecksum(payload)]);
        Assert.Equal(expected, Read());
    }

    [Fact]
    public void A_backup_that_holds_the_file_for_a_moment_does_not_make_it_unreadable()
    {
        var held = File.Open(SaveFile, FileMode.Open, FileAccess.Read, FileShare.None);
        _ = Task.Delay(200).ContinueWith(_ => held.Dispose());
        Assert.Equal(OK, Read());
    }

    [Theory]
    [InlineData("CreateFile", true, "old")]
    [InlineData("Flush", true, "old")]
    [InlineData("Replace", true, "old")]
    [InlineData("Delete", true, "new")]
    [InlineData("Flush", false, null)]
    [InlineData("Replace", false, "new")]
    public void A_sudden_stop_at_any_step_leaves_the_old_or_the_new_save(string step, bool hadFile, string? survivor)
    {
        Folder.Write(new SaveData { user_name = "old" });
        if (!hadFile) File.Delete(SaveFile);
        File.WriteAllText(Folder.GetRandomSaveFilePath(), "a broken leftover");
        var ownCopy = Folder.GetSaveFilePath("_backup");
        File.WriteAllText(ownCopy, "the player's");

        // Nothing in the folder catches this, so nothing is tidied up, as when the process ends.
        Folder.Disk = new BreakingDisk(step, new OperationCanceledException());
        Assert.Throws<OperationCanceledException>(() => Folder.Write(new SaveData { user_name = "new" }));
        Folder.Disk = new SaveDisk();

        Assert.Equal(survivor is null ? SaveDataNoFile : OK, Read());
        Assert.Equal(survivor, Store.data?.user_name);
        Complete(Store.CreateSaveFile());
        Assert.Equal([SaveFile, ownCopy], Directory.GetFiles(Folder.m_SavePATH).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("full", SaveSpaceError)]
    [InlineData("half taken", SaveSpaceError)]
    [InlineData("CreateFile", DataWriteError)]
    [InlineData("Replace", DataWriteError)]
    [InlineData("too long", DataWriteError)]
    public void A_failed_save_changes_neither_the_file_nor_the_held_data(string fault, SaveLoadErrCode expected)
    {
        var before = File.ReadAllBytes(SaveFile);
        Folder.Disk = fault switch
        {
            "full" => BreakingDisk.Full,
            "half taken" => new BreakingDisk("Flush", null),
            _ => new BreakingDisk(fault, new UnauthorizedAccessException()),
        };
        if (fault == "too long") Store.data!.PSNHash = new string('x', SaveDataConst.SAVE_DATA_MAX);
        Application.Set_LocalOptTextLanguage(LanguageType.FR);

        Complete(Store.Save(1));

        Assert.Equal(expected, Code);
        Assert.Equal([SaveFile], Directory.GetFiles(Folder.m_SavePATH));
        Assert.Equal(before, File.ReadAllBytes(SaveFile));
        Assert.Equal((false, LanguageType.US), (Store.IsSaveDataSlot(1), Store.GetDspLanguageType()));
        Assert.Empty(Store.data!.FixedFormChat_TBL!);
        Assert.Equal(-1, SaveManager.GetLastSlot());
    }

    [Fact]
    public void The_system_s_own_full_disk_is_recognised()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a device that is always full.");
        Assert.True(SaveDisk.IsFull(Assert.ThrowsAny<IOException>(() => File.WriteAllBytes("/dev/full", [1]))));
    }

    [Fact]
    public void A_read_ends_with_a_code_when_the_file_system_throws()
    {
        using (File.Open(SaveFile, FileMode.Open, FileAccess.Write, FileShare.None))
            Assert.Equal(DataReadError, Read());
        Folder.Disk = new BreakingDisk("CreateFolder", new IOException());
        Assert.Equal(SaveDirCreateError, Read());
    }

    [Fact]
    public void A_deleted_save_does_not_come_back_from_a_leftover()
    {
        File.Copy(SaveFile, Folder.GetRandomSaveFilePath());
        Complete(Store.DeleteSaveFile());
        Assert.Equal(SaveDataNoFile, Read());
    }

    [Fact]
    public void The_next_user_waits_for_the_store_in_use_and_for_its_write()
    {
        Store.Finish();
        Assert.True(World.Routines.Start(SaveManager.SaveManagerAliveCheckAndWait()).IsDone);

        var next = Open();
        Store.Finish();
        Assert.True(SaveManager.IsSaveManagerAlive());

        World.Routines.Stop(World.Routines.Start(next.Save(0)));
        next.Finish();
        Assert.True(SaveManager.IsSaveManagerAlive());
        Complete(SaveManager.SaveManagerAliveCheckAndWait());
        Assert.True(Open().IsSaveDataSlot(0));
    }

    [Theory]
    [InlineData(7, "token", "token", true)]
    [InlineData(7, "", null, false)]
    [InlineData(6, "token", null, false)]
    public void A_read_hands_the_account_over(int version, string token, string? registered, bool isAccountSaved)
    {
        ServiceManager.SetUUID_Vyx("known");
        var stored = new SaveData { save_data_ver = version, AccountToken = token, user_id = "42", UUID = "stored" };
        stored.Vyx_FriendCode = "code";
        stored.slot = [new SaveSlot(), new SaveSlot { game = new GameDat() }];
        Folder.Write(stored);

        Assert.Equal(OK, Read());

        Assert.Equal((registered, isAccountSaved), (NetworkManager.AccountToken, NetworkManager.Sequencer!.AccountSaved));
        Assert.Equal(isAccountSaved, World.FindFirst<ApplicationLoginSequencer>() != null);
        var handed = (NetworkManager.UserId, ServiceManager.GetFriendCode_Vyx(), Store.data!.slot![1]!.game!.AreaUnlockFlag?.Length);
        Assert.Equal(version == 7 ? ("42", "code", 9) : default((string?, string?, int?)), handed);
        Assert.Equal("known", ServiceManager.GetUUID_Vyx());
    }

    [Fact]
    public void A_token_that_has_never_signed_in_stays_the_account()
    {
        Folder.Write(new SaveData { save_data_ver = 7, AccountToken = "token", slot = [new SaveSlot()] });
        Assert.Equal((OK, "token"), (Read(), NetworkManager.AccountToken));
    }

    SaveLoadErrCode Read()
    {
        Complete(Store.InitSaveManager(false));
        return Code;
    }
}
