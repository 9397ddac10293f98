using Velmor.Desktop;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

/// <summary>The game from its very start, in a data folder that a test can prepare until it first asks for the run.</summary>
sealed class Launch : IDisposable
{
    /// <summary>Over the first notice of a first start to the second.</summary>
    public const string ToLastNotice = "until screens~Dialog 150\nwait 10\npress A\nuntil screens~AutoSaveInfo 60\nwait 10\n";

    /// <summary>The way of a first start.</summary>
    public const string ToTitle = ToLastNotice + "press A\nuntil screens~Prompt 150";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");
    GameRun? run;

    public SaveFolder Saves => new(folder.FullName);

    public List<SE> Sounds { get; } = [];

    public GameRun Run => run ??= Start();

    public void Prefer(string json) => File.WriteAllText(Path.Combine(folder.FullName, "preferences.json"), json);

    /// <summary>A file with a region and French texts.</summary>
    public void WriteSave(bool withGame) => WriteSave([withGame ? new SaveSlot() : null, null, null, null, null]);

    public void WriteSave(SaveSlot?[] slots)
    {
        var data = new SaveData
        {
            save_data_ver = SaveDataConst.SAVE_DATA_VER,
            SelectServer = RegionType.EU,
            DspLangType = LanguageType.FR,
            slot = slots,
        };
        Saves.Create();
        Assert.Equal(SaveLoadErrCode.OK, Saves.Write(data));
    }

    /// <summary>Goes to the menu with a readable file.</summary>
    public GameRun ToMenu(bool withGame)
    {
        WriteSave(withGame);
        return ToMenu();
    }

    public GameRun ToMenu()
    {
        Run.Play("until screens~Prompt 150\nwait 2\npress X\nexpect screens~TitleMenu");
        Sounds.Clear();
        return Run;
    }

    public void Dispose()
    {
        run?.Dispose();
        folder.Delete(recursive: true);
    }

    GameRun Start()
    {
        var started = new GameRun(new Options { DataFolder = folder.FullName });
        started.Do(_ => AudioManager.Instance!.Asked += Sounds.Add);
        return started;
    }
}
