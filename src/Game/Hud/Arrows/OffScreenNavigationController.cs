/*
 * Puts an arrow at the edge of the area for each connected member who is out of view. AddNavigator
 * or CheckZib gives a slot its object and face, SetConnected opens it, and OnFrame needs both
 * before Point works out a place. One slot number indexes players, playerConnected and navigators
 * alike. Arrows shown earlier in a frame are handed to the later ones, which move aside for them.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

/// <summary>Points to the members who are off the screen, and in single play to the mascot.</summary>
public sealed class OffScreenNavigationController : FocusObject
{
    const int MAX_PLAYERS = 4;
    const int ZIB_FACE = 101;
    const int ZibSlot = 1;

    static readonly Vector3 PLAYER_HEIGHT_OFFSET = new(0, 5, 0);

    readonly ObjectAdapter?[] players = new ObjectAdapter?[MAX_PLAYERS];
    readonly bool[] playerConnected = new bool[MAX_PLAYERS];

    /// <summary>By seat.</summary>
    [Setting] OffScreenArrow[] navigators = [];

    [Setting] UiRect area = null!;

    /// <summary>What the battle command takes of the area's lower left corner, with half an arrow around it.</summary>
    [Setting] Vector2 commandCorner;

    /// <summary>
    /// Switching on leaves hidden arrows hidden; only Point, called from OnFrame, shows them again.
    /// </summary>
    public void ActivateNavigators(bool display)
    {
        if (!display)
            foreach (var arrow in navigators) arrow.Owner.Active = false;
        Owner.Active = display;
    }

    public void AddNavigator(int playerId, ObjectAdapter adapter) => Follow(playerId, adapter, PlayersUI.FaceOf(adapter));

    public void DeleteNavigator(int playerId)
    {
        if (Seats.IsNumber(playerId)) players[playerId] = null;
    }

    public void SetConnected(int playerId, bool connected)
    {
        if (Seats.IsNumber(playerId)) playerConnected[playerId] = connected;
    }

    protected override void OnCreated()
    {
        UIController.OffScreenNavigation = this;
        ActivateNavigators(false);
    }

    protected override void OnFrame()
    {
        // The mascot may come later than the member.
        if (RoomManager.IsSingleMode && !players[ZibSlot].Exists()) CheckZib();
        // Without a PlayersUI the comparison with false fails as well, so camera is null and all
        // arrows go off.
        var camera = PlayersUI.Instance?.IsPlayerStandByMode() == false ? Current.MainCamera : null;
        Span<ArrowPlacement> shown = stackalloc ArrowPlacement[MAX_PLAYERS];
        var count = 0;
        for (var slot = 0; slot < MAX_PLAYERS; slot++)
        {
            if (camera is null || !playerConnected[slot] || players[slot].OrNull() is not { } member) navigators[slot].Owner.Active = false;
            else if (Point(navigators[slot], member, camera, shown[..count]) is { } placement) shown[count++] = placement;
        }
    }

    protected override void OnDestroyed()
    {
        UIController.Leave(this);
        base.OnDestroyed();
    }

    /// <summary>
    /// The slot must be 0 to 3; it isn't checked here, and another one throws.
    /// </summary>
    void Follow(int slot, ObjectAdapter adapter, Sprite? face)
    {
        players[slot] = adapter;
        navigators[slot].SetFace(face);
    }

    void CheckZib()
    {
        // An object that already has a player is passed over, and OnFrame tries again in the next
        // frame.
        if (NativeObjDatabase.Instance.Find(OrvelObjectType.PUBLIC_PARTYOBJ, ObjUID.GetUniqueId(0, ZibSlot)) is not { player: null } mascot)
            return;
        Follow(ZibSlot, mascot, UICommonResourceLoader.Instance.GetFaceSprite(ZIB_FACE));
        playerConnected[ZibSlot] = true;
    }

    /// <summary>Shows where a member is, unless he is seen; null then.</summary>
    ArrowPlacement? Point(OffScreenArrow arrow, ObjectAdapter member, Camera camera, ReadOnlySpan<ArrowPlacement> others)
    {
        var place = member.Transform.Position + PLAYER_HEIGHT_OFFSET;
        var viewport = camera.WorldToViewport(place).AsVector2();
        // The camera's own space looks along -z.
        var fromCamera = Vector3.Transform(place, camera.View) * new Vector3(1, 1, -1);
        if (ArrowPlacement.IsOnScreen(viewport, fromCamera))
        {
            arrow.Owner.Active = false;
            return null;
        }
        // Straight behind the camera there is no direction to point in; the arrow stays as the
        // last frame left it.
        if (ArrowPlacement.Find(viewport, fromCamera, area.Size) is not { } found) return null;
        // The corner comes first, so that Beside measures from the place really taken. In an area
        // of 1920 by 1080, two arrows that both land at (873.6, 200) collide: the later one goes
        // down by 110 to y = 90.
        var placement = found.OutOfCorner(commandCorner, area.Size).Beside(others, area.Size);
        arrow.Show(placement);
        return placement;
    }
}
