using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>A model's blend table: how long it takes to leave a clip, by the frame at which it is left.</summary>
public sealed class AciAsset : DataAsset
{
    [Setting] public AnimationInterpData[] dict { get; set; } = [];

    public sealed class AnimationInterpData
    {
        /// <summary>The clip that is left.</summary>
        [Setting] public string animeName { get; set; } = "";

        /// <summary>Each entry holds until the next; the first from the beginning, the last to the end.</summary>
        [Setting] public InterpFrameData[] data { get; set; } = [];

        /// <summary>Frames of the blend; null without entries.</summary>
        internal int? InterpAt(int frame)
        {
            for (var i = 0; i < data.Length; i++)
                if (i + 1 == data.Length || frame < data[i + 1].frame) return data[i].interp;
            return null;
        }
    }

    public sealed class InterpFrameData
    {
        [Setting] public ushort frame { get; set; }

        [Setting] public ushort interp { get; set; }
    }
}
