using System.Numerics;

namespace Velmor.Engine;

/// <summary>Draws nothing.</summary>
public sealed class HeadlessDevice : IDrawingDevice
{
    public DrawingDeviceKind Kind => DrawingDeviceKind.None;

    public bool IsSoftware => false;

    public bool SmoothsEdges { get; set; }

    public int PixelsAPart { get; set; }

    public nint TargetHandle => 0;

    public void BeginFrame(PropertyBlock globals) { }

    public void SetTarget(RenderTexture target, Rect area) { }

    public void Clear(Color? color) { }

    public void SetView(in ViewConstants view) { }

    public void AddPoses(int start, ReadOnlySpan<Matrix4x4> bones) { }

    public void Draw(in MeshDraw draw) { }

    public void Draw(in CanvasDraw draw) { }

    public void Copy(Texture source, RenderTexture target, ShaderPass pass, Material? material) { }

    public void CopyDepth(RenderTexture source, RenderTexture target) { }

    public Picture Read(RenderTexture source) => new(source.Width, source.Height);

    public bool Prepare(DrawingAsset asset) => true;

    public void Prepare(ShaderPass pass, bool hasBones) { }

    public void ReleaseMemory() { }

    public nint HandleOf(Texture texture) => 0;

    public unsafe void RaisePluginEvent(nint callback, int id) => ((delegate* unmanaged<int, void>)callback)(id);

    public void Show(RenderTexture picture) { }

    public void Dispose() { }
}
