/*
 * Passes the core's plain numbers on to MiniMapFactory, and does nothing, or answers 0, while that
 * has no instance.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.Hud;

/// <summary>The core's calls to the minimap.</summary>
public static unsafe class MiniMapProxy
{
    public static void SetMiniMapMarkPos(nint record)
    {
        // The record is read in place and its fields go on by value, so the queued request doesn't
        // need it later.
        var mark = (SetMiniMapMarkPosParam*)record;
        MiniMapFactory.Instance?.AddGimmick(mark->id, mark->x1, mark->z1, mark->x2, mark->z2, mark->type);
    }

    public static void SetMiniMapMark(int id, int bDisp) => MiniMapFactory.Instance?.ToggleGimmick(id, bDisp);

    public static void SetMiniMapShopMarker(float x, float z) => MiniMapFactory.Instance?.AddShop(x, z);

    public static void SetMiniMapCloakRoomMarker(float x, float z) => MiniMapFactory.Instance?.AddCloakRoom(x, z);

    public static int IsMiniMapMarkExist(int id) => MiniMapFactory.Instance?.IsMiniMapMarkExist(id) == true ? 1 : 0;
}
