using System.Text.Json;
using Velmor.Boundary.Core;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>What members and the mascot call out, and the configurations that say when.</summary>
static class BattleVoices
{
    // Screens play 1, 2, 4, 8 and 9 to show a voice, and the options 75.
    enum Cry
    {
        Thanks,
        Strike,
        StrikeAgain,
        StrikeHard,
        Ready,
        Hurt,
        Falls,
        Casts = 8,
        Glad,
        Heaves,
        Tasty,
        Bland,
        Nasty,
        Sample = 75,
    }

    static (Cry Cry, string Letters, float Seconds, float[] Tune)[] Cries =>
    [
        (Cry.Thanks, "aha", 0.4f, [2, 3, 8, 6]),
        (Cry.Strike, "ha", 0.22f, [7, 7, 3]),
        (Cry.StrikeAgain, "ya", 0.22f, [5, 9, 5]),
        (Cry.StrikeHard, "heya", 0.42f, [6, 7, 11, 4]),
        (Cry.Ready, "yoho", 0.48f, [2, 3, 7, 5]),
        (Cry.Hurt, "uh", 0.22f, [9, 5, 0]),
        (Cry.Falls, "waau", 0.75f, [9, 8, 2, -4]),
        (Cry.Casts, "eluma", 0.6f, [2, 2, 5, 7, 7]),
        (Cry.Glad, "yahu", 0.55f, [5, 6, 12, 10]),
        (Cry.Heaves, "hob", 0.24f, [2, 6, 5]),
        (Cry.Tasty, "mm", 0.5f, [2, 8, 7, 1]),
        (Cry.Bland, "hm", 0.3f, [1, 1, 0]),
        (Cry.Nasty, "bleu", 0.45f, [3, 1, -4]),
        (Cry.Sample, "yoho", 0.48f, [2, 3, 7, 5]),
    ];

    /// <summary>Each with the frames that the cry comes after its beginning.</summary>
    static (string Motion, int Frame, Cry Cry)[] Motions =>
    [
        ("attack_1", 3, Cry.Strike),
        ("attack_2", 3, Cry.StrikeAgain),
        ("attack_3", 3, Cry.StrikeHard),
        ("damage", 0, Cry.Hurt),
        ("die", 0, Cry.Falls),
        ("lift", 4, Cry.Heaves),
        ("throw", 3, Cry.Strike),
    ];

    /// <summary>The items that are cast: artifacts, stones, and what joined commands make.</summary>
    static int[] Spells => [.. Enumerable.Range(422, 8), .. Enumerable.Range(439, 8), .. Joined];

    static IEnumerable<int> Joined => Enumerable.Range(1020, 55);

    /// <summary>The gathered blow, alone and with fire, frost or thunder in it.</summary>
    static int[] GatheredBlows => [1004, 1019, 1023, 1027];

    static (int[] Messages, Cry Cry)[] Meals => [([1081, 1082], Cry.Tasty), ([1083, 1084], Cry.Bland), ([1085, 1086], Cry.Nasty)];

    [Files]
    static void WriteMembers(FileMaker files)
    {
        for (var tribe = 1; tribe <= Throats.Tribes.Length; tribe++)
            for (var voice = 1; voice <= Throats.Voices; voice++)
                VoiceFolder.WriteBank(files, $"bv_c{tribe}_{voice}", BankOf(Throats.Of(tribe, voice)));
    }

    [Files]
    static void WriteMascot(FileMaker files)
    {
        VoiceFolder.WriteBank(
            files, "bv_mascot", new SoundBank().Add(0, "Post", Throats.Mascot.Say("dibidu", 0.5f, 0, 4, 2, 9), Mix.Mascot).ToBytes());
        WriteConfiguration(files, "mascot", new { ghost = new[] { new { MesMode = (int)CoreMascotMode.BringsPost, Frame = 0, No = 0 } } });
    }

    [Files]
    static void WriteMemberConfiguration(FileMaker files) => WriteConfiguration(files, "member", new
    {
        normal = Motions.Select(row => new { MotionName = row.Motion, row.Frame, No = (int)row.Cry }),
        magic = Spells.Select(item => new { MotionName = "magic", Frame = 2, No = (int)Cry.Casts, Item = item }),
        // Behind the cry of the blow itself.
        special = GatheredBlows.Select(item => new { MotionName = "attack_3", Frame = 16, No = (int)Cry.Glad, Item = item }),
        magic_pile = Joined.Select(item => new { Frame = 0, No = (int)Cry.Glad, Item = item }),
        food = Meals.Select(row => new { Message = row.Messages, Frame = 0, No = (int)row.Cry }),
    });

    static void WriteConfiguration(FileMaker files, string name, object lists) =>
        files.Write($"BattleVoiceConfig/{name}.json", JsonSerializer.SerializeToUtf8Bytes(lists));

    static byte[] BankOf(Throat throat)
    {
        var bank = new SoundBank();
        foreach (var (cry, letters, seconds, tune) in Cries)
            bank.Add((int)cry, $"{cry}", throat.Say(letters, seconds, tune), cry == Cry.Sample ? Mix.Sample : Mix.Cry);
        return bank.ToBytes();
    }
}
