namespace Velmor.Engine;

/// <summary>
/// A component that works on the finished picture of the camera on the same object. Several follow one another in the
/// order of the object's components.
/// </summary>
public interface IImageStep
{
    /// <summary>False lets the picture pass by in this frame, which saves a copy of it.</summary>
    bool HasWork => true;

    /// <summary>True provides the distances of all solid things as "_CameraDepthTexture", in frames in which the step works.</summary>
    bool ReadsDepth => false;

    /// <summary>True when the step only draws over the picture: source and target may then be the same, which saves a copy.</summary>
    bool WorksInPlace => false;

    /// <summary>Fills <paramref name="target"/> from what the camera, or the step before, has drawn.</summary>
    void Process(DrawingSystem drawing, RenderTexture source, RenderTexture target);
}
