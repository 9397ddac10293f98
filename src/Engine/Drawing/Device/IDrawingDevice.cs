using System.Numerics;

namespace Velmor.Engine;

public enum DrawingDeviceKind
{
    /// <summary>Nothing is drawn.</summary>
    None,
    OpenGl,
}

/// <summary>
/// What carries out the drawing. Everything above it works the same with the headless form, which draws nothing.
/// Copies of assets are made on first use; broken ones are reported once in the log and left out.
/// </summary>
public interface IDrawingDevice : IDisposable
{
    DrawingDeviceKind Kind { get; }

    /// <summary>True when the processor does the work of a graphics card.</summary>
    bool IsSoftware { get; }

    /// <summary>False leaves all edges rough that are drawn from now on: without a graphics card that saves nearly half the time.</summary>
    bool SmoothsEdges { get; set; }

    /// <summary>How many pixels of a picture are copied at once while it is prepared, though never less than a row.</summary>
    int PixelsAPart { get; set; }

    /// <summary>Gives back to the system what forgotten assets have held. It takes longer than a frame may.</summary>
    void ReleaseMemory();

    /// <summary>The name by which a native plug-in knows the target that is set; 0 where nothing is drawn.</summary>
    nint TargetHandle { get; }

    /// <summary>Begins a frame: the values that all shaders see are read from <paramref name="globals"/> until the next one.</summary>
    void BeginFrame(PropertyBlock globals);

    /// <summary>Lets everything that follows go into an area of a texture, given in pixels from its lower left corner.</summary>
    void SetTarget(RenderTexture target, Rect area);

    /// <summary>Wipes the area: with a colour, or only the distances when there is none.</summary>
    void Clear(Color? color);

    /// <summary>Sets what all shaders know of the camera and its lights.</summary>
    void SetView(in ViewConstants view);

    /// <summary>Adds bone matrices behind those already there in this frame; a draw names the place of its first.</summary>
    void AddPoses(int start, ReadOnlySpan<Matrix4x4> bones);

    void Draw(in MeshDraw draw);

    void Draw(in CanvasDraw draw);

    /// <summary>Fills a texture with what a pass makes of another one, which it reads as "_MainTex".</summary>
    void Copy(Texture source, RenderTexture target, ShaderPass pass, Material? material);

    /// <summary>Copies the distances that one texture holds into another of the same size.</summary>
    void CopyDepth(RenderTexture source, RenderTexture target);

    /// <summary>What a texture holds now.</summary>
    Picture Read(RenderTexture source);

    /// <summary>
    /// Does a part of what it takes to make the device's copy of an asset, so that its first use needs no time; true when all is
    /// done.
    /// </summary>
    bool Prepare(DrawingAsset asset);

    /// <summary>Makes a pass, as it is without keywords, ahead of its first use.</summary>
    void Prepare(ShaderPass pass, bool hasBones = false);

    /// <summary>The name by which a native plug-in knows a texture; 0 where nothing is drawn. The target must be set anew.</summary>
    nint HandleOf(Texture texture);

    /// <summary>Calls a native plug-in's function with an event's number. It may draw into the target that is set.</summary>
    void RaisePluginEvent(nint callback, int id);

    /// <summary>Shows a texture in the window.</summary>
    void Show(RenderTexture picture);
}

/// <summary>One part of a mesh, drawn with one pass.</summary>
public readonly ref struct MeshDraw
{
    public required Mesh Mesh { get; init; }

    public required int Submesh { get; init; }

    public required ShaderPass Pass { get; init; }

    public required Material Material { get; init; }

    /// <summary>Values that override the material's.</summary>
    public PropertyBlock? Properties { get; init; }

    /// <summary>
    /// From the mesh's space to the world's, with positions counted from the eye. For a skinned mesh, whose pose holds the rest,
    /// only a shift.
    /// </summary>
    public required Matrix4x4 Placement { get; init; }

    /// <summary>The place of the mesh's first bone among the frame's poses; -1 for a mesh without bones.</summary>
    public int Pose { get; init; }

    /// <summary>The object is mirrored, so its triangles run the other way round.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>One bit for each light of the view that reaches the object.</summary>
    public int Lights { get; init; }

    public bool ReceivesShadows { get; init; }
}

/// <summary>One batch of a canvas, drawn with one pass.</summary>
public readonly ref struct CanvasDraw
{
    public required CanvasGeometry Geometry { get; init; }

    public required CanvasBatch Batch { get; init; }

    public required ShaderPass Pass { get; init; }

    /// <summary>It lies over everything, so distances don't count.</summary>
    public bool IsOverlay { get; init; }

    /// <summary>From the canvas's units to the world's, with positions counted from the eye.</summary>
    public required Matrix4x4 Placement { get; init; }
}
