using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>What the minimap shows of a zone beside those who live there. A mark comes and goes with its placement.</summary>
readonly struct MapMarks(CoreCallbacks client)
{
    const int Shop = 1, Storage = 2;

    public void Show(Placement place)
    {
        switch (place.Mark)
        {
            case 0: break;
            case Shop: client.Call(FuncVFF.SetMiniMapShopMarker, place.Position.X, place.Position.Z); break;
            case Storage: client.Call(FuncVFF.SetMiniMapCloakRoomMarker, place.Position.X, place.Position.Z); break;
            default: ShowWay(place); break;
        }
    }

    public void Hide(Placement place)
    {
        if (place.Mark > Storage) client.Call(FuncVII.SetMiniMapMark, place.Index, 0);
    }

    void ShowWay(Placement place)
    {
        // The client draws a run of icons along a line. This one has room for one, in its middle.
        const float HalfIcon = 7;
        var mark = new SetMiniMapMarkPosParam
        {
            id = place.Index, type = place.Mark, x1 = place.Position.X - HalfIcon, z1 = place.Position.Z,
            x2 = place.Position.X + HalfIcon, z2 = place.Position.Z,
        };
        if (client.Call(FuncII.IsMiniMapMarkExist, place.Index) == 0) client.Call(FuncVP.SetMiniMapMarkPos, ref mark);
        client.Call(FuncVII.SetMiniMapMark, place.Index, 1);
    }
}
