/*
 * Gives the Japanese words twice over, once for a name in kana or kanji and once for a name in
 * Latin letters, each sorted by whole match, beginning and any part. A name must be brought into
 * the lists' form before it is compared: small kana made large, the long mark kept, Latin letters
 * in lower case.
 */
namespace Velmor.Game.WordFilter;

/// <summary>Improper words in Japanese: in hiragana without small kana, and in small Latin letters. Each call makes a new array.</summary>
public static class NgWordJp
{
    /// <summary>
    /// A whole match on しね doesn't reach しねよ or しねばか, so the longer forms have entries of their
    /// own.
    /// </summary>
    public static string[] matchHiragana =>
    [
        "あなる", "あほ", "えつち", "おかま", "おしり", "おなら", "かす", "かたわ", "きちがい", "くず", "くそ", "ころす", "ころすぞ", "ごみ", "しね", "しねしね", "しねばか", "しねよ",
        "ちんこ", "ちんちん", "ちんぽ", "つんぼ", "でぶ", "ぬーど", "はげ", "ばか", "ばーろー", "びつこ", "びつち", "ふえら", "ぶす", "へんたい", "ほも", "ぼけ", "まぬけ", "まんげ",
        "まんこ", "めくら", "やおい", "れいぷ", "死ね", "殺す", "気違い", "糞", "膣",
    ];

    /// <summary>
    /// Short words stand here because longer harmless ones hold them: under a search for any part,
    /// "ass" would also hit "class".
    /// </summary>
    public static string[] matchAlphabets =>
    [
        "anal", "anus", "arse", "ass", "bitch", "boob", "butt", "clit", "cock", "crap", "cum", "cunt", "dick", "fart", "moron",
        "nazi", "penis", "poo", "rape", "sex", "shit", "slut", "sm", "suck", "tits", "turd", "twat", "wank", "xxx",
    ];

    public static string[] beginHiragana =>
    [
        "あほたれ", "うざい", "きもい", "くそつたれ", "ばかやろ", "ふあつき", "ふあつく",
    ];

    /// <summary>
    /// Two of these words are also in WorldWords.begin but are written out here, so a change there
    /// doesn't reach this list.
    /// </summary>
    public static string[] beginAlphabets =>
    [
        "idiot", "nigga", "nigger", "poop",
    ];

    public static string[] containHiragana =>
    [
        "あすほーる", "あなりんぐす", "あるかいだ", "いらまちお", "うんこ", "うんち", "えろていつく", "おしつこ", "おしりのあな", "おつぱい", "おなにー", "おまんこ", "おーがずむ", "お尻",
        "きんたま", "くりとりす", "くろんぼ", "くんにりんぐす", "げいぼーい", "げしゆたぽ", "こかいん", "さでいずむ", "ざーめん", "しなじん", "しようべん", "すかとろ", "すとらつぷおん",
        "すとりつぷ劇場", "せつくす", "そどみー", "ちくび", "ちんかす", "でいるど", "でいーぷすろーと", "でーとれいぷ", "なかだし", "なちす", "にがー", "ねおなち", "ばいぶれーたー", "ぱいぱん",
        "ひとらー", "びんらでいん", "ふえらちお", "ふたなり", "ぶつかけ", "ぺにす", "ぼーいずらぶ", "ぼーるぎやぐ", "ぽるの", "まざーふあつかー", "ますたーべーしよん", "むつそりーに", "やりちん",
        "やりまん", "中出し", "乱交", "乳首", "剃毛", "勃起する", "売春", "変態", "夢精", "大陰唇", "宦官", "射精", "尿道ぷれい", "巨乳", "巨根", "幼児性愛者", "強姦犯", "後背位",
        "性交", "手こき", "正常位", "殺し方", "殺人事件", "殺人方法", "淫乱", "潮吹き女", "潮吹き男性", "獣姦", "玉なめ", "玉舐め", "生殖器", "直腸", "精液", "糞便", "糞尿愛好症",
        "緊縛", "肛門", "自己愛性", "貞操帯", "足ふえち", "輪姦", "近親相姦", "陰毛", "騎上位",
    ];

    public static string[] containAlphabets =>
    [
        .. WorldWords.contain,
        "asshole", "bastard", "blowjob", "bullshit", "cocksuck", "dimwit", "faggot", "handjob", "nitwit", "pussy", "stupid",
        "vagina", "whore",
    ];
}
