using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.World;

/// <summary>What the minimap shows of a zone beside those who live there. The marks go with each map, so they are set anew.</summary>
readonly struct MapMarks(CoreCallbacks client)
{
    public void Set(Zone zone)
    {
        const int Shop = 1, Storage = 2;
        for (var id = 0; id < zone.Placements.Count; id++)
        {
            var place = zone.Placements[id];
            switch (place.Mark)
            {
                case 0: break;
                case Shop: client.Call(FuncVFF.SetMiniMapShopMarker, place.Position.X, place.Position.Z); break;
                case Storage: client.Call(FuncVFF.SetMiniMapCloakRoomMarker, place.Position.X, place.Position.Z); break;
                default: MarkWay(id, place); break;
            }
        }
    }

    void MarkWay(int id, Placement place)
    {
        var mark = new SetMiniMapMarkPosParam
        {
            id = id, type = place.Mark, x1 = place.Position.X - place.Radius, z1 = place.Position.Z,
            x2 = place.Position.X + place.Radius, z2 = place.Position.Z,
        };
        client.Call(FuncVP.SetMiniMapMarkPos, ref mark);
        client.Call(FuncVII.SetMiniMapMark, id, 1);
    }
}
