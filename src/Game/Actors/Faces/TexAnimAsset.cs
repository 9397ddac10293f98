using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>The expressions of a model, for each texture that holds a sheet of them.</summary>
public sealed class TexAnimAsset : DataAsset
{
    [Setting] public AnimeGroup[] groups { get; set; } = [];

    public sealed class AnimeGroup
    {
        [Setting] public string textureName { get; set; } = "";

        /// <summary>The first plays until another is asked for.</summary>
        [Setting] public Animation[] animations { get; set; } = [];
    }

    public sealed class Animation
    {
        [Setting] public string name { get; set; } = "";

        /// <summary>The frames of one round.</summary>
        [Setting] public short maxFrame { get; set; }

        /// <summary>It blends from key to key, on the models that allow it.</summary>
        [Setting] public bool isInterp { get; set; }

        /// <summary>It turns the chin too, and runs a quarter faster.</summary>
        [Setting] public bool isChin { get; set; }

        /// <summary>Its frame 1, the blink, is only shown now and then.</summary>
        [Setting] public bool isEye1 { get; set; }

        /// <summary>Sorted, the first at frame 0.</summary>
        [Setting] public KeyFrame[] keyframe { get; set; } = [];
    }

    public sealed class KeyFrame
    {
        [Setting] public short frame { get; set; }

        /// <summary>The texture's offset from the left and from the top, and the chin's degrees.</summary>
        [Setting] public Vector3 value { get; set; }
    }
}
