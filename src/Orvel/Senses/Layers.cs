using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Senses;

/// <summary>Pictures over the whole screen. The client keeps one only as long as it is drawn in every frame.</summary>
sealed unsafe class Layers(CoreCallbacks client)
{
    // The client takes at most this many bytes of a name.
    const int NameRoom = 64;

    readonly List<CoreLayer> shown = new(CoreLayer.All.Count);

    /// <summary>Asks for the bundle of a picture; answers the task.</summary>
    public long Load(CoreLayer picture)
    {
        var name = stackalloc byte[NameRoom];
        var load = new LoadLayerParam { layerNo = picture.Layer, nameLength = Write(picture.Bundle, name), namePtr = (nint)name };
        return client.Call(FuncLP.LoadLayer, ref load);
    }

    public void Show(CoreLayer picture)
    {
        if (!shown.Contains(picture)) shown.Add(picture);
    }

    public void Hide(CoreLayer picture) => shown.Remove(picture);

    public void Clear() => shown.Clear();

    public void Step()
    {
        const int Centred = 1, Anchored = 1;
        var name = stackalloc byte[NameRoom];
        foreach (var picture in shown)
        {
            Write(picture.Picture, name);
            var draw = new LayerData
            {
                no = picture.Layer, p = (nint)name, w = CoreLayer.Width, h = CoreLayer.Height, sx = 1, sy = 1, alpha = 255,
                flags = Centred, isUseQGUISetting = Anchored, anchorMinX = 0.5f, anchorMinY = 0.5f, anchorMaxX = 0.5f, anchorMaxY = 0.5f,
            };
            if (picture.Card > 0) PlaceCard(ref draw, picture.Card);
            client.Call(FuncVP.DrawLayer, ref draw);
        }
    }

    // Beside the sign of its lesson.
    static void PlaceCard(ref LayerData draw, int side)
    {
        const int FromTheMiddleX = -180, FromTheMiddleY = -40;
        (draw.w, draw.h) = (side, side);
        (draw.x, draw.y) = (FromTheMiddleX, FromTheMiddleY);
    }

    static int Write(string text, byte* name)
    {
        var length = Encoding.ASCII.GetBytes(text, new Span<byte>(name, NameRoom - 1));
        name[length] = 0;
        return length;
    }
}
