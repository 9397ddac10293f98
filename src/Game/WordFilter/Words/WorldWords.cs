namespace Velmor.Game.WordFilter;

/// <summary>Insults that are known everywhere, and the names of mass murderers and of organisations of hatred.</summary>
static class WorldWords
{
    internal static string[] begin => ["nazi", "nigga", "nigger"];

    internal static string[] contain =>
    [
        "alqaeda", "binladen", "daesh", "eichmann", "fuck", "gestapo", "goebbels", "goering", "himmler", "hitler", "kkk",
        "kukluxklan", "mengele", "mussolini", "neonazi", "nsdap", "siegheil",
    ];
}
