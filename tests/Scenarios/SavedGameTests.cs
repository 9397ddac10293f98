using System.Collections;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Save;

namespace Velmor.Scenarios;

/// <summary>Several starts of the game in one data folder.</summary>
public sealed class SavedGameTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");

    static ApplicationController Application => ApplicationController.Instance!;

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void The_game_starts_in_the_device_s_language_until_another_is_saved()
    {
        File.WriteAllText(Path.Combine(folder.FullName, "preferences.json"), """{"device.language": "de"}""");
        using (var game = Start())
        {
            game.Do(_ => Application.Set_LocalOptTextLanguage(LanguageType.FR));
            game.Do(_ => Application.SetSelectServer(RegionType.EU));
            game.Complete(() => SaveTo(0));
            game.Do(_ => Assert.Equal(LanguageType.GR, Application.CurrentGameTextLanguage));
        }
        using (var game = Start())
        {
            game.Do(_ => Assert.Equal(LanguageType.FR, Application.CurrentGameTextLanguage));
            game.Do(_ => Assert.Equal(RegionType.EU, Application.GetSelectServer()));
        }
        using (var game = Start(LanguageType.IT))
            game.Do(_ => Assert.Equal(LanguageType.IT, Application.CurrentGameTextLanguage));
    }

    [Fact]
    public void Looks_and_drawing_quality_come_back_with_their_slot()
    {
        using (var game = Start())
        {
            game.Do(_ => Application.SetImitationOpenFlg(34, true));
            game.Do(_ => ApplicationController.SetQualitySettings(0));
            game.Complete(() => SaveTo(0));
            game.Do(_ => ApplicationController.SetQualitySettings(1));
            game.Complete(() => SaveTo(1));
        }
        using var next = Start();
        foreach (var (slot, level, isHigh) in new[] { (0, 3, true), (1, 4, false) })
        {
            next.Complete(() => LoadFrom(slot));
            next.Do(world => Assert.Equal((level, isHigh), (DrawingSystem.Of(world).QualityLevel, MorxQualityChange.IsHigh)));
        }
        next.Do(_ => Assert.Equal([34], Enumerable.Range(0, 35).Where(Application.GetImitationOpenFlg)));
    }

    static IEnumerator SaveTo(int slot)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        if (!save.CheckSaveDataEnable(true)) yield return save.CreateSaveFile();
        yield return save.Save(slot);
        Assert.Equal(0, save.GetLastErrorCode());
        save.Finish();
    }

    static IEnumerator LoadFrom(int slot)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        Assert.Equal(0, save.Load(slot));
        save.Finish();
    }

    GameRun Start(LanguageType? language = null)
    {
        var game = new GameRun(new Options { DataFolder = folder.FullName, Language = language });
        game.Play("wait 60");
        return game;
    }
}
