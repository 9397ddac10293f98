namespace Velmor.Game.WordFilter;

/// <summary>Insults that are known everywhere, and the names of mass murderers and of organisations of hatred.</summary>
static class WorldWords
{
    /// <summary>Refused as whole names only, since harmless ones begin with them: Figaro, Nazim, Cagnano.</summary>
    internal static string[] names =>
    [
        "asshole", "bitch", "cacca", "cagna", "cazzo", "chiappa", "chiappe", "cunt", "duce", "fica", "figa", "merda", "merde", "mierda",
        "mongolo", "nazi", "nazis", "negra", "negro", "pene", "penis", "piscio", "porn", "porno", "pussy", "puta", "scheisse", "sex",
        "shit", "slut", "stalin", "tette", "vagina", "whore",
    ];

    internal static string[] begin => ["nigga", "nigger"];

    internal static string[] contain =>
    [
        "alqaeda", "binladen", "daesh", "eichmann", "fuck", "gestapo", "goebbels", "goering", "himmler", "hitler", "kkk",
        "kukluxklan", "mengele", "mussolini", "neonazi", "nsdap", "siegheil",
    ];
}
