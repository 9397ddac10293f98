using Velmor.Game.Save;
using static Velmor.Game.CoreBridge.OrvelEngine;
using static Velmor.Game.Text.MessageWindow;
using static Velmor.Game.Text.MessageWindow.MessageTags;

namespace Velmor.Game.Text;

// Names and numbers between the letters. A name tag tells which of the message's values holds the id.
partial class MessageParser
{
    const int NoCount = -1;

    /// <summary>The diary page on which places have their colour whatever a colour tag has said.</summary>
    const int DiaryOfPlaces = 28;

    /// <summary>A colour tag has been met: names take its colour.</summary>
    bool overrideNameColor;

    Cap cap;

    enum Cap
    {
        CAP_NONE,
        CAP_CAP,
        CAP_Cap,
        CAP_cap,
    }

    static Cap CapOf(int mode) => mode switch
    {
        0 or 250 => Cap.CAP_cap,
        1 => Cap.CAP_CAP,
        _ => Cap.CAP_Cap,
    };

    void InsertName(MessageTags tag, ref Arguments arguments)
    {
        var setColor = tag != TAG_T_NAME && arguments.GetNextByte() != 0;
        var index = arguments.GetNextByte();
        if (TagTable.IsCountedName(tag))
        {
            AddNameToMessage(index, tag, setColor, arguments.GetNextByte());
            overrideNameColor &= !setColor;
            return;
        }
        if (tag == TAG_W_NAME && kind is { isDiary: true, messageTag: DiaryOfPlaces }) overrideNameColor = false;
        var overrode = overrideNameColor;
        overrideNameColor &= !setColor;
        AddNameToMessage(index, tag, setColor, NoCount);
        overrideNameColor = overrode;
    }

    void AddNameToMessage(int index, MessageTags tag, bool setColor, int num)
    {
        var (table, color) = TagTable.NameOf(tag)!.Value;
        if (!setColor || tag == TAG_W_NAME && index == 0) color = MessageColor.CHAR_DEFAULT_COLOR;
        var id = message.ValueAt(index);
        // The members of the room's other players come behind those of the caravan, by seat.
        var isGuest = id >= SaveDataConst.CARAVAN_MAX;
        var byAccount = table == NameType.PlayerName && (isGuest || kind.IsNaeviQuestionWait)
            && ApplicationController.Instance?.Get_OptBattleName() == 0;
        var name = byAccount
            ? MessageNames.GetPlayerName(isGuest ? id - SaveDataConst.CARAVAN_MAX : id)
            : MessageNames.GetName(id, table, num);
        AddVarToMessage(CheckCapitalization(name), color);
    }

    string CheckCapitalization(string name)
    {
        if (kind.isJapanese) return name;
        var wanted = cap;
        cap = Cap.CAP_NONE;
        return wanted switch
        {
            Cap.CAP_cap => name.ToLowerInvariant(),
            Cap.CAP_CAP => name.ToUpperInvariant(),
            Cap.CAP_Cap => ConvertUtils.CapitalizeFirstLetter(name),
            _ => name,
        };
    }

    void AddVarToMessage(string written, int color)
    {
        if (overrideNameColor && color != MessageColor.Person) color = currentColor;
        foreach (var sign in written.EnumerateRunes())
        {
            if (sign.Value == 0) return;
            if (sign.Value is ' ' or '\r') AddEmptyCharacter();
            else AddCharacter(sign.ToString(), color);
        }
    }
}
