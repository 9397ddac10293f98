using System.Globalization;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

// What the tags do.
partial class MessageParser
{
    const int FirstTagByte = 0xA0;
    const int TagBytes = 2;
    const int WordRange = 0x10000;

    /// <summary>The value that holds the member who is spoken to.</summary>
    const int ListenerValue = 19;

    If ifState;

    enum If
    {
        IF_NONE,
        IF_TRUE,
        IF_FALSE,
    }

    /// <summary>Answers how many bytes the tag has. One that the end of the message cuts off does nothing.</summary>
    int ParseTag(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < TagBytes) return bytes.Length;
        var tag = (MessageTags)(ushort)(bytes[1] - FirstTagByte);
        var length = TagBytes + TagTable.ArgumentBytes(tag);
        if (bytes.Length < length) return bytes.Length;

        var arguments = new Arguments(bytes[TagBytes..length]);
        if (TagTable.NameOf(tag) is not null) InsertName(tag, ref arguments);
        else if (TagTable.IsControllerButton(tag)) AddDrawable(tag, TagTable.GetButtonCharacter(tag));
        else Perform(Add(tag), ref arguments);
        return length;
    }

    void Perform(Character record, ref Arguments arguments)
    {
        switch (record.tag)
        {
            case TAG_BR:
                record.text = STRING_EOL;
                if (message.chooseOptions) message.nOptions++;
                break;
            case TAG_END or TAG_CLOSE: messageEnd = true; break;
            case TAG_AUTOEND: AddAutoEnd(); break;
            case TAG_AUTOPAGE: message.autopage = true; break;
            case TAG_CHOOSE:
                message.currentOption = arguments.GetNextByte();
                message.cancelOption = arguments.GetNextByte();
                message.chooseOptions = true;
                message.canSkip = false;
                break;

            case TAG_WAIT: record.waitFrames = arguments.GetNextByte(); break;
            case TAG_SPEED: currentSpeed = arguments.GetNextByte(); break;
            case TAG_FADE: currentfadeSpeed = arguments.GetNextByte(); break;
            case TAG_FADEOUT: message.currentfadeoutSpeed = arguments.GetNextByte(); break;
            case TAG_VARWAIT: message.varWait = arguments.GetNextByte(); break;

            case >= TAG_BLACK and <= TAG_COLOR_SCRIPT2: SetColor(record.tag); break;
            case TAG_KEYWORD: currentColor = MessageColor.Keyword; break;
            case TAG_SCALE: record.fontSize = fontSize = arguments.GetNext2Bytes() * kind.GetFontSize() / 100; break;
            case TAG_OFFSET:
                message.offsetX = Signed(arguments.GetNext2Bytes(), MessagePlacement.CoreWidth);
                message.offsetY = Signed(arguments.GetNext2Bytes(), MessagePlacement.CoreHeight);
                break;

            case TAG_SET: message.SetMessageValue(arguments.GetNextByte(), arguments.GetNext2Bytes()); break;
            case TAG_INC: message.tagIncIdx = arguments.GetNextByte(); break;
            case TAG_VAR: AddVarToMessage(NextValue(ref arguments).ToString(CultureInfo.InvariantCulture), currentColor); break;
            case TAG_VILLAGE: AddVarToMessage(MessageNames.GetVillageName(), MessageColor.CHAR_DEFAULT_COLOR); break;
            case TAG_CAP: cap = CapOf(arguments.GetNextByte()); break;
            case TAG_ELLIPSIS: AddEllipsisCharacter(); break;

            case TAG_IF_ODD: Branch(int.IsOddInteger(message.GetMessageValue(arguments.GetNextByte()))); break;
            case TAG_IF_SING: Branch(NextValue(ref arguments) == 1); break;
            case TAG_IF_SOLO: Branch(RoomManager.IsSingleMode); break;
            case TAG_IF_PCNAME_VOWEL: Branch(BeginsWithVowel(OrvelEngine.Instance?.GetCaravanMemberName(arguments.GetNextByte()))); break;
            case TAG_IF_NPCNAME_VOWEL: Branch(BeginsWithVowel(MessageNames.GetPersonName(arguments.GetNextByte()))); break;
            case TAG_IF_CAR_MALE: Branch(IsMale(NextValue(ref arguments))); break;
            case TAG_IF_MALE:
                message.playMaleVoice = IsMale(message.ValueAt(ListenerValue));
                Branch(message.playMaleVoice);
                break;
            case TAG_ELSE when ifState != If.IF_NONE: Branch(ifState == If.IF_FALSE); break;
            case TAG_ENDIF: ifState = If.IF_NONE; break;
        }
    }

    void SetColor(MessageTags tag)
    {
        overrideNameColor = true;
        if (kind.IsFestaMessage) currentColor = MessageColor.CHAR_DEFAULT_COLOR;
        else currentColor = tag == TAG_WHITE ? PlainColor : tag - TAG_BLACK;
    }

    void AddEllipsisCharacter()
    {
        foreach (var dot in "...") AddCharacter(dot.ToString(), MessageColor.CHAR_DEFAULT_COLOR);
    }

    void Branch(bool holds) => ifState = holds ? If.IF_TRUE : If.IF_FALSE;

    int NextValue(ref Arguments arguments) => message.ValueAt(arguments.GetNextByte());

    static bool IsMale(int member) => (OrvelEngine.Instance?.GetCaravanMemberGender(member) ?? 0) == 0;

    static bool BeginsWithVowel(string? name) => name is ['A' or 'I' or 'U' or 'E' or 'O' or 'Y', ..];

    static int Signed(int word, int largest) => word > largest ? word - WordRange : word;

    /// <summary>The numbers after a tag: each byte carries one hexadecimal digit in its lower half.</summary>
    ref struct Arguments(ReadOnlySpan<byte> bytes)
    {
        ReadOnlySpan<byte> rest = bytes;

        internal int GetNextByte() => Take(TagTable.ByteDigits);

        internal int GetNext2Bytes() => Take(TagTable.WordDigits);

        int Take(int digits)
        {
            var value = 0;
            foreach (var digit in rest[..digits]) value = value << 4 | digit & 0xF;
            rest = rest[digits..];
            return value;
        }
    }
}
