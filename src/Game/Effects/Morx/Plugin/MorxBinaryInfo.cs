/*
 * Looks up single facts in an effect file by the tags of its chunks. Each method walks the chunks
 * from the start with its own ChunkReader and nothing is kept between calls, so reading many facts
 * means as many passes. Lists hold each match in file order; for a single value the last match
 * wins.
 */
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Reads from an effect file the few facts that the client needs. What is cut off counts as not there.</summary>
public static class MorxBinaryInfo
{
    const string Unknown = "------";

    /// <summary>
    /// The number in the file is the index here, so the order must not change.
    /// </summary>
    static readonly string[] CullTypes = ["未設定 / None", "設定済み / Enable", "設定不可 / Disable"];

    public static void GetBinderAttachPoints(DataFile? asset, out string[] sender, out string[] receiver)
    {
        sender = Texts(asset, Chunk.SenderPoint);
        receiver = Texts(asset, Chunk.ReceiverPoint);
    }

    public static string[] GetTextureLabel(DataFile? asset) => Texts(asset, Chunk.TextureLabel);

    public static string[] GetTextureList(DataFile? asset) => Texts(asset, Chunk.TextureName);

    public static uint GetTriggerValid(DataFile? asset) => (uint)Numbers(asset, Chunk.Triggers).LastOrDefault();

    /// <summary>
    /// A number outside the table gives null and is passed over: 1 followed by 7 still gives the
    /// second text. With no usable number the result is Unknown.
    /// </summary>
    public static string GetCullType(DataFile? asset) =>
        Numbers(asset, Chunk.Culling).Select(CullTypes.ElementAtOrDefault).LastOrDefault(text => text is not null) ?? Unknown;

    /// <summary>
    /// The presence of the chunk is the answer; its content is not read.
    /// </summary>
    public static bool GetBinderValid(DataFile? asset)
    {
        for (var chunks = new ChunkReader(asset?.Bytes); chunks.MoveNext();)
            if (chunks.Tag == Chunk.Binder) return true;
        return false;
    }

    public static int GetLifeLength(DataFile? asset) => Numbers(asset, Chunk.Life).LastOrDefault();

    /// <summary>
    /// The range is checked before a tag is built from the number. Zero stands both for a bad
    /// number and for a missing chunk.
    /// </summary>
    public static int GetTriggerLifeLength(DataFile? asset, int trigger) =>
        IsTrigger(trigger) ? Numbers(asset, Chunk.TriggerLife(trigger)).LastOrDefault() : 0;

    public static string GetTriggerName(DataFile? asset, int trigger) =>
        IsTrigger(trigger) ? Texts(asset, Chunk.TriggerName(trigger)).LastOrDefault(Unknown) : Unknown;

    static bool IsTrigger(int trigger) => trigger is >= 1 and <= (int)CountOf.Trigger;

    static string[] Texts(DataFile? asset, uint tag)
    {
        var texts = new List<string>();
        // A chunk with the right tag but no readable text is left out, so positions in the result
        // can differ from those in the file.
        for (var chunks = new ChunkReader(asset?.Bytes); chunks.MoveNext();)
            if (chunks.Tag == tag && chunks.Text is { } text) texts.Add(text);
        return [.. texts];
    }

    static List<int> Numbers(DataFile? asset, uint tag)
    {
        var numbers = new List<int>();
        for (var chunks = new ChunkReader(asset?.Bytes); chunks.MoveNext();)
            if (chunks.Tag == tag && chunks.Number is { } number) numbers.Add(number);
        return numbers;
    }
}
