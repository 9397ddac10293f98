using System.Runtime.InteropServices;
using Velmor.Engine;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>Lets a picture fade towards its pivot: it is clear there, and whole one width to the left.</summary>
public sealed class SaveLoadSlotUIGradient : BaseMeshEffect
{
    public override void ModifyMesh(List<CanvasVertex> vertices)
    {
        var width = Rect.Size.X;
        if (!IsRunning || width <= 0) return;
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
            vertex.Color = (Color32)(vertex.Color * Color.White.WithAlpha(Math.Clamp(-vertex.Position.X / width, 0, 1)));
    }
}
