namespace Velmor.Game.Save;

/// <summary>The languages of texts.</summary>
public enum LanguageType
{
    NONE = 0,
    JP = 1,
    US = 2,
    UK = 3,
    FR = 4,
    GR = 5,
    IT = 6,
    SP = 7,
    MAX = 8,
    DEFAULT_TYPE = US,
}

/// <summary>The languages of voices.</summary>
public enum VoiceType
{
    ja = 0,
    en = 1,
    MAX = 2,
    DEFAULT_TYPE = en,
}

/// <summary>The regions whose servers can be chosen.</summary>
public enum RegionType
{
    Dummy = 0,
    US = 1,
    EU = 2,
    JP = 3,
    Default = US,
}
