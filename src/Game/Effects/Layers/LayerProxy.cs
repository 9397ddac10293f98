using System.Text;
using Velmor.Boundary.Core;

namespace Velmor.Game.Effects;

/// <summary>The core's orders for pictures over the screen.</summary>
public static unsafe class LayerProxy
{
    /// <summary>Only the middle and the standstill count; every picture is blended alike.</summary>
    [Flags]
    public enum LayerFlag
    {
        DRAW_LAYER_FLAG_ALPHA = 0,
        DRAW_LAYER_FLAG_CENTER = 1,
        DRAW_LAYER_FLAG_ADD = 2,
        DRAW_LAYER_FLAG_SUB = 4,
        DRAW_LAYER_FLAG_MUL = 6,
        DRAW_LAYER_FLAG_NO_MOVE = 16,
    }

    public static long LoadLayer(nint ptr)
    {
        var param = *(LoadLayerParam*)ptr;
        var bundle = Encoding.ASCII.GetString((byte*)param.namePtr, param.nameLength);
        return LayerFactory.Instance?.LoadLayer(bundle, param.layerNo) ?? 0;
    }

    public static void DrawLayer(nint ptr) => LayerFactory.Instance?.DrawLayer(*(LayerData*)ptr);
}
