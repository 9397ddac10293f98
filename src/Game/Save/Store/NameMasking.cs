using System.Collections;
using Velmor.Game.Text;
using Velmor.Game.Web;

namespace Velmor.Game.Save;

/// <summary>Passes the names in save data through a word filter. A name that the filter leaves alone keeps its bytes.</summary>
sealed class NameMasking(SaveData saved, Func<string, Action<string, bool, bool>, IEnumerator> wordFilter)
{
    public bool HasMasked { get; private set; }

    public IEnumerator MaskAll()
    {
        yield return Mask(saved.user_name, masked => saved.user_name = masked);
        foreach (var slot in saved.slot?.OfType<SaveSlot>() ?? [])
        {
            if (slot.game is { } game) yield return Mask(game.Village, masked => game.Village = masked);
            foreach (var member in slot.caravan?.OfType<CaravanDat>().Where(member => member.Use != 0) ?? [])
                yield return Mask(member.Name, masked => member.Name = masked);
        }
    }

    IEnumerator Mask(byte[]? name, Action<byte[]> replace) =>
        Mask(CoreNames.Read(name), masked => replace(CoreNames.WriteLike(name, masked)));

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
}
