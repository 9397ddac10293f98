/*
 * Builds the list of records that a message window plays: signs, blanks and tags. Parse cuts the
 * bytes at the first zero and lets ParseElement take one element at a time from the front, until
 * nothing is left or messageEnd is set; ParseMessageUTF8 walks through a ready text instead.
 * Speed, fades, colour and size are copied into a record when it is added, so a change reaches
 * only the records that follow. Records are rented from the shared pool and stay with the message
 * until they are returned.
 */
using System.Text;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

/// <summary>Turns the core's bytes, or a ready text, into the records of one message.</summary>
public sealed partial class MessageParser
{
    const int CHAR_DEFAULT_SPEED = 1;
    const int CHAR_DEFAULT_FADEIN = 3;
    const int ReadyTextFrames = 30;
    const byte TagMark = 0xFF;
    const string STRING_EOL = "\n";
    const string Blank = " ";
    const string WideBlank = "\u3000";

    readonly MessageKind kind;
    readonly ParsedMessage message;
    int currentSpeed = CHAR_DEFAULT_SPEED;
    int currentfadeSpeed = CHAR_DEFAULT_FADEIN;
    int currentColor;
    int fontSize;
    bool messageEnd;

    MessageParser(MessageKind kind, int[] vars)
    {
        this.kind = kind;
        message = new ParsedMessage(vars);
        fontSize = kind.GetFontSize();
        currentColor = PlainColor;
    }

    int PlainColor => kind.isDiary ? MessageColor.DIARY_CONTENT_TEXT_COLOR : MessageColor.CHAR_DEFAULT_COLOR;

    /// <summary>Reads up to the first zero byte, or to a tag that ends the message.</summary>
    public static ParsedMessage Parse(ReadOnlySpan<byte> bytes, MessageKind kind, int[] vars)
    {
        var parser = new MessageParser(kind, vars);
        // The cut comes before any tag is read, so a zero byte among a tag's arguments would end
        // the message as well.
        var terminator = bytes.IndexOf((byte)0);
        var rest = terminator < 0 ? bytes : bytes[..terminator];
        while (!rest.IsEmpty && !parser.messageEnd) rest = rest[parser.ParseElement(rest)..];
        parser.CheckPlusZeroMagic();
        return parser.message;
    }

    /// <summary>A text without tags, which stands for a second and goes by itself.</summary>
    public static ParsedMessage ParseMessageUTF8(string text, MessageKind kind, int[] vars)
    {
        var parser = new MessageParser(kind, vars);
        foreach (var sign in text.EnumerateRunes())
            if (sign.Value is not (0 or '\r')) parser.AddCharacter(sign.ToString(), parser.currentColor).waitFrames = 0;
        // The letters before it wait 0 frames, so these 30 frames are the whole stay.
        parser.Add(TAG_WAIT).waitFrames = ReadyTextFrames;
        parser.Add(TAG_AUTOEND);
        parser.AddAutoEnd();
        return parser.message;
    }

    /// <summary>Answers how many bytes the element has.</summary>
    int ParseElement(ReadOnlySpan<byte> bytes)
    {
        // Asked first, because 0xFF would also pass for the first half of a Japanese pair.
        if (bytes[0] == TagMark) return ParseTag(bytes);
        if (kind.isJapanese) return ParseJapanese(bytes);
        // A byte in a false branch is still counted, only not recorded; an answer of 0 would keep
        // the loop in Parse from ending.
        if (ifState != If.IF_FALSE) ParseWestern(bytes[..1]);
        return 1;
    }

    // Conditions hide nothing here: Japanese messages are written without them.
    int ParseJapanese(ReadOnlySpan<byte> bytes)
    {
        if (bytes[0] is >= 0x80 and <= 0x9F or >= 0xE0)
        {
            // A first half at the very end has no partner, so it is converted alone instead of
            // reaching past the span.
            var length = Math.Min(2, bytes.Length);
            var sign = ConvertUtils.SJISToUnicode(bytes[..length], isNullEnd: false);
            if (sign == WideBlank) AddEmptyCharacter();
            else AddCharacter(sign == "◎" ? "©" : sign, currentColor);
            return length;
        }
        // Control bytes are consumed without a record, line feeds included.
        if (bytes[0] < ' ') return 1;
        var single = bytes[0] < 0x80 ? ConvertUtils.AsciiToMulti((char)bytes[0]).ToString() : ConvertUtils.SJISToUnicode(bytes[..1], false);
        // FormKC folds variants of width: a half-width ｱ becomes ア. Signs of two bytes skip this
        // and stay wide.
        AddCharacter(single.Normalize(NormalizationForm.FormKC), currentColor);
        return 1;
    }

    void ParseWestern(ReadOnlySpan<byte> one)
    {
        var sign = ConvertUtils.Latin2Unicode(one);
        if (sign == Blank) AddEmptyCharacter();
        // The code page has holes, which come back as control characters.
        else AddCharacter(char.IsControl(sign[0]) && sign != STRING_EOL ? Blank : sign, currentColor);
    }

    // "Fire+0!" is announced as "Fire!".
    void CheckPlusZeroMagic()
    {
        var records = message.characterList;
        // These must be the last five records, with the signs in full width. "＋１０！" stays whole,
        // because the sign before "０" is "１".
        if (records is not [.., { text: "＋" } plus, { text: "０" } zero, { text: "！" }, { tag: TAG_WAIT }, { tag: TAG_AUTOEND }]) return;
        foreach (var record in (Character[])[plus, zero])
        {
            // Goes by reference, so an equal sign earlier in the text stays. The record must leave
            // the list before the pool resets it and lends it out again.
            records.Remove(record);
            CharacterPool.Shared.Return(record);
        }
    }

    /// <summary>
    /// In Parse, messageEnd leaves the bytes behind the ending tag unread.
    /// </summary>
    void AddAutoEnd()
    {
        messageEnd = true;
        message.messageAutoEnd = true;
        message.canSkip = false;
    }

    /// <summary>
    /// The wait and the fades keep their reset value 0, so a blank costs no frame of its own.
    /// </summary>
    void AddEmptyCharacter()
    {
        var record = AddDrawable(TAG_NONE, kind.isJapanese ? WideBlank : Blank);
        record.color = MessageColor.Invisible;
        record.emptyCharacter = true;
    }

    Character AddCharacter(string sign, int color)
    {
        var record = AddDrawable(TAG_NONE, sign);
        record.waitFrames = kind.fastMessage ? 0 : currentSpeed;
        record.fadeSpeed = currentfadeSpeed;
        record.fadeOutSpeed = message.currentfadeoutSpeed;
        record.color = color;
        return record;
    }

    Character AddDrawable(MessageTags tag, string text)
    {
        var record = Add(tag);
        record.text = text;
        record.fontSize = fontSize;
        record.drawable = true;
        return record;
    }

    Character Add(MessageTags tag)
    {
        var record = CharacterPool.Shared.Rent();
        record.tag = tag;
        message.characterList.Add(record);
        return record;
    }
}
