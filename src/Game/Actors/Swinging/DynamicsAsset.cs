using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Which bones of a model swing, and how. Such a bone points along its negative x axis.</summary>
public sealed class DynamicsAsset : DataAsset
{
    [Setting] public Data[] dynamicsData { get; set; } = [];

    [Setting] public BoneReference[] boneReferences { get; set; } = [];

    public sealed class Data
    {
        /// <summary>How much of its velocity the tip moves in a frame.</summary>
        [Setting] public float strength { get; set; }

        /// <summary>How much of the velocity is left for the next frame.</summary>
        [Setting] public float damp { get; set; }

        /// <summary>The weight of the wind.</summary>
        [Setting] public float wind { get; set; }

        /// <summary>The limits toward the bone's z axis, and those toward its y axis.</summary>
        [Setting] public Range[] range { get; set; } = [new(), new()];
    }

    /// <summary>Degrees from the direction that the motion gives the bone.</summary>
    public sealed class Range
    {
        [Setting] public bool isUsing { get; set; }

        [Setting] public float minValue { get; set; }

        [Setting] public float maxValue { get; set; }
    }

    public sealed class BoneReference
    {
        [Setting] public string boneName { get; set; } = "";

        [Setting] public int dataIndex { get; set; }

        /// <summary>In units of the world.</summary>
        [Setting] public float boneLength { get; set; }
    }
}
