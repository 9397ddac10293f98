using System.Collections;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.Save;

/// <summary>Passes the names in save data through a word filter. A name that the filter leaves alone keeps its bytes.</summary>
sealed class NameMasking(SaveData saved, Func<string, Action<string, bool, bool>, IEnumerator> wordFilter)
{
    public bool HasMasked { get; private set; }

    /// <summary>The names were typed on the device that the data come from.</summary>
    bool IsJapanese => saved.DspLangType == LanguageType.JP;

    public IEnumerator MaskAll()
    {
        yield return Mask(saved.user_name, masked => saved.user_name = masked);
        foreach (var slot in saved.slot?.OfType<SaveSlot>() ?? [])
        {
            if (slot.game is { } game)
                yield return Mask(Decode(game.Village), masked => game.Village = Encode(masked, SaveDataConst.VILLAGE_NAME_LEN));
            foreach (var member in slot.caravan?.OfType<CaravanDat>().Where(member => member.Use != 0) ?? [])
                yield return Mask(Decode(member.Name), masked => member.Name = Encode(masked, SaveDataConst.CHAR_NAME_LEN));
        }
    }

    IEnumerator Mask(string? name, Action<string> replace)
    {
        if (string.IsNullOrEmpty(name)) yield break;
        var service = ServiceManager.Instance;
        service.SetWordFilter(wordFilter);
        service.SetOnFinishFilterHandler((text, changed, _) =>
        {
            if (!changed) return;
            replace(text);
            HasMasked = true;
        });
        yield return service.FilterText(name);
    }

    string Decode(ReadOnlySpan<byte> bytes)
    {
        if (bytes.IndexOf((byte)0) is >= 0 and var end) bytes = bytes[..end];
        return IsJapanese ? ConvertUtils.SJISStringToUnicode(bytes) : ConvertUtils.Latin2Unicode(bytes);
    }

    byte[] Encode(string name, int size)
    {
        var bytes = new byte[size];
        if (IsJapanese) ConvertUtils.UnicodeToSJIS(name, bytes);
        else ConvertUtils.UnicodeToLatin(name, bytes);
        return bytes;
    }
}
