using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Text.MessageWindow;

namespace Velmor.Game.Text;

/// <summary>Lets the signs of one page appear and vanish. The label is laid out once; after that only alphas change.</summary>
/// <param name="easesIn">Each sign begins to appear slowly.</param>
sealed class PageFader(Label label, List<Character> records, MessagePage page, bool easesIn)
{
    /// <summary>Writes the page into the label, with nothing of it to be seen yet.</summary>
    internal void Lay()
    {
        label.Text = page.Markup;
        SetAll(0);
    }

    internal void DisplayAllTextMesh() => SetAll(1);

    /// <summary>Walks through the records at the pace of their waits; each sign that has been reached fades in by itself.</summary>
    /// <param name="charTo">What lies behind this record appears when the walk has ended.</param>
    /// <param name="isHurried">Asked in every frame; true shows the whole page.</param>
    internal IEnumerator SetTextMeshFadeInCo(int charTo, Func<bool> isHurried)
    {
        var (current, wait) = (page.Start, 0);
        var hasWaited = false;
        while (!isHurried())
        {
            if (wait == 0 && FindWaiting(current, charTo) is { } waiting)
            {
                current = waiting;
                wait = records[waiting].waitFrames;
                hasWaited = true;
            }
            if (wait > 0)
            {
                wait--;
                yield return null;
            }
            var hasChanged = Brighten(hasWaited ? Math.Min(current + 1, charTo) : charTo);
            if (wait > 0) continue;
            if (current < charTo - 1) records[++current].fadeSpeedElapsed++;
            else if (!hasChanged) break;
        }
        DisplayAllTextMesh();
    }

    internal IEnumerator TextMeshFadeOutCo(int frames)
    {
        for (var left = frames - 1; left >= 0; left--)
        {
            SetAll((float)left / frames);
            yield return null;
        }
    }

    int? FindWaiting(int from, int to)
    {
        for (var i = from; i < to; i++)
            if (records[i].waitFrames > 0) return i;
        return null;
    }

    bool Brighten(int to)
    {
        var hasChanged = false;
        for (var i = page.Start; i < to; i++)
        {
            var record = records[i];
            if (!record.drawable || record.emptyCharacter || record.displayAlpha >= 1) continue;
            Set(record, Math.Min(1, record.displayAlpha + NextStep(record)));
            hasChanged = true;
        }
        return hasChanged;
    }

    float NextStep(Character record)
    {
        if (record.fadeSpeed == 0) return 1;
        var step = (float)record.fadeSpeedElapsed / record.fadeSpeed;
        if (!easesIn) return step;
        record.fadeSpeedNow = Math.Min(record.fadeSpeedNow + 1, record.fadeSpeed);
        return step * record.fadeSpeedNow / record.fadeSpeed;
    }

    void SetAll(float opacity)
    {
        for (var i = page.Start; i < page.End; i++) Set(records[i], opacity);
    }

    void Set(Character record, float opacity)
    {
        record.displayAlpha = opacity;
        SetTextMeshTextAlpha(record.textMeshIndex, (byte)(opacity * byte.MaxValue));
    }

    void SetTextMeshTextAlpha(int charIndex, byte alpha)
    {
        if (charIndex < 0) return;
        var length = label.Characters.Length;
        if (charIndex < length) label.SetAlpha(charIndex, alpha);
        else Current.Log.Warning($"SetTextMeshTextAlpha: character index is out of range.\ncharIndex: {charIndex}, text length: {length}");
    }
}
