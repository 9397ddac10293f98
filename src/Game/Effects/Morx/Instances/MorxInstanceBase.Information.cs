/*
 * Fills an instance's descriptive properties from its effect file. LoadBinaryInformation asks
 * MorxBinaryInfo for each fact and keeps the answers until the next call. The bind points that it
 * builds are the ones SendTransforms goes through while the effect plays. Each call replaces both
 * arrays, so a Target set on an earlier point is lost.
 */
using Velmor.Boundary.Morx;
using Velmor.Engine;

namespace Velmor.Game.Effects;

// What the effect file says about itself.
partial class MorxInstanceBase
{
    [Setting] public BindPoint[] SenderAttachPoints = [];
    [Setting] public BindPoint[] ReceiverAttachPoints = [];

    public bool IsLoadedBinaryInformation { get; private set; }

    public string? CullType { get; private set; }

    public int LifeLength { get; private set; }

    public bool BinderValid { get; private set; }

    public uint TriggerValid { get; private set; }

    /// <summary>By the trigger's number; the first place is not used.</summary>
    public int[] TriggerLifeLength { get; private set; } = [];

    public string?[] TriggerName { get; private set; } = [];

    public string[] TextureLabel { get; private set; } = [];

    /// <param name="asset">Null for the stored file.</param>
    public void LoadBinaryInformation(DataFile? asset)
    {
        const int Triggers = (int)CountOf.Trigger;
        // Set before a file is looked for, so it tells that a read was tried, not that a file was
        // found.
        IsLoadedBinaryInformation = true;
        // Both arrays are replaced even without a file, while the other properties then keep their
        // earlier values.
        TriggerLifeLength = new int[Triggers + 1];
        TriggerName = new string?[Triggers + 1];
        if ((asset ?? VfxbAsset) is not { } file) return;

        CullType = MorxBinaryInfo.GetCullType(file);
        BinderValid = MorxBinaryInfo.GetBinderValid(file);
        LifeLength = MorxBinaryInfo.GetLifeLength(file);
        TriggerValid = MorxBinaryInfo.GetTriggerValid(file);
        TextureLabel = MorxBinaryInfo.GetTextureLabel(file);
        MorxBinaryInfo.GetBinderAttachPoints(file, out var senders, out var receivers);
        SenderAttachPoints = [.. senders.Select(point => new BindPoint { Name = point })];
        ReceiverAttachPoints = [.. receivers.Select(point => new BindPoint { Name = point })];
        for (var trigger = 1; trigger <= Triggers; trigger++)
        {
            TriggerLifeLength[trigger] = MorxBinaryInfo.GetTriggerLifeLength(file, trigger);
            TriggerName[trigger] = MorxBinaryInfo.GetTriggerName(file, trigger);
        }
    }

    /// <summary>A named point of the effect, and what it follows.</summary>
    public sealed class BindPoint
    {
        [Setting] public Transform? Target;

        [Setting] public string Name { get; init; } = "";

        /// <summary>
        /// Made at the first use and kept, because SendPoints needs the bytes at each late update.
        /// Name is init-only, so the kept bytes stay right.
        /// </summary>
        public byte[] NameUTF8 => field ??= GetNameUTF8(Name);
    }
}
