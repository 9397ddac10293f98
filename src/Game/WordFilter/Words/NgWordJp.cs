namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Japanese: in hiragana without small kana, and in small Latin letters. Each call makes a new array.</summary>
public static class NgWordJp
{
    public static string[] matchHiragana => ["あほ", "ばか", "くず", "ぶす", "でぶ", "はげ", "まぬけ", "ぼけ", "おなら", "おしつこ", "ばーろー"];

    public static string[] matchAlphabets => ["arse", "crap", "fart", "turd"];

    public static string[] beginHiragana => ["ばかやろ", "あほたれ", "くそつたれ", "きもい"];

    public static string[] beginAlphabets => ["idiot", "moron", "poop"];

    public static string[] containHiragana => ["うんこ", "うんち"];

    public static string[] containAlphabets => ["dimwit", "nitwit", "stupid"];
}
